import { compare, mergeOn, openSite, putOn, takeOff } from '../../player/soldierParts';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdSoldierCompomentOpenReqMsg({ id }, { store }) {
    openSite(store, id);
    return {};
  },

  CmdSoldierCompomentUpReqMsg({ id, refId }, { store }) {
    putOn(store, id, refId);
    return {};
  },

  CmdSoldierCompomentDownReqMsg({ id }, { store }) {
    takeOff(store, id);
    return {};
  },

  CmdSoldierCompomentLevelUpReqMsg({ id, num }, { store }) {
    for (let i = 0; i < Math.max(1, num); i++) mergeOn(store, id);
    return {};
  },

  CmdSoldierCompomentChangeInfoReqMsg: ({ newRefId, oldRefId, soldierRefId }) => ({
    tlCmdSoldierCompomentAttributeChange: compare(soldierRefId, oldRefId, newRefId),
  }),
};
