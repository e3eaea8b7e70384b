import { finishLesson, hurry, study, takeJob } from '../../player/college';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdConductJobSelectReqMsg({ jobId }, { store }) {
    takeJob(store, jobId);
    return {};
  },

  CmdConductTalentLevelUpReqMsg({ talentRefId, useDiamond }, { store }) {
    study(store, talentRefId, useDiamond);
    return {};
  },

  CmdConductTalentLevelUpSpeedReqMsg({ num, refId, talentRefId }, { store }) {
    hurry(store, talentRefId, refId, num);
    return {};
  },

  /** Clients tell when a talent that they saw rising must have its next level. */
  CmdConductTalentLevelUpOverReqMsg(_, { store }) {
    if (!finishLesson(store)) throw new Refusal('');
    return {};
  },
};
