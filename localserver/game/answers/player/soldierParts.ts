/*
 * Passes requests about the parts of soldiers on to the functions that change or compare them, and
 * answers the changes with an empty object.
 */
import { compare, mergeOn, openSite, putOn, takeOff } from '../../player/soldierParts';
import { keyed, Refusal } from '../../requests';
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
    // The number isn't handed on to mergeOn, so any other than 1 is refused instead of being
    // ignored.
    if (num !== 1) throw new Refusal(keyed('no_such'));
    mergeOn(store, id);
    return {};
  },

  CmdSoldierCompomentChangeInfoReqMsg: ({ newRefId, oldRefId, soldierRefId }, { store }) => ({
    tlCmdSoldierCompomentAttributeChange: compare(store, soldierRefId, oldRefId, newRefId),
  }),
};
