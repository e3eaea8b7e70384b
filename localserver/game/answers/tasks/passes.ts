import { rowsOf } from '../../../tables';
import { challengesOf } from '../../tasks/challenges';
import type { Challenge } from '../../tasks/challenges';
import { reward } from '../../goods';
import { permitChallenges, permitPlayer, permitRows, takePermit, takeToken, tokenPlayer, tokenRows } from '../../tasks/passes';
import type { Handlers } from '../../requests';

const tokens = challengesOf(rowsOf<Challenge>('taskToken'));

export const answers: Handlers = {
  CmdTaskTokenRewardInfoReqMsg: (_, { store }) => ({
    tlCmdTaskTokenReward: tokenRows(store),
    cmdTaskPlayerToken: tokenPlayer(store),
  }),

  CmdTaskTokenRewardTakeRewardReqMsg({ tlCmdTaskTokenTake }, { store }) {
    const goods = reward(store, takeToken(store, tlCmdTaskTokenTake));
    const ids = new Set(tlCmdTaskTokenTake.map(({ refId }) => refId));
    return { ...goods, cmdTaskTokenReward: tokenRows(store).filter(({ refId }) => ids.has(refId)) };
  },

  CmdTaskTokenInfoReqMsg: (_, { store }) => ({ tlCmdTaskToken: tokens.rows(store) }),

  CmdTaskTokenTakeRewardReqMsg({ refId }, { store }) {
    const goods = reward(store, tokens.claim(store, refId));
    return { ...goods, cmdTaskToken: tokens.row(store, refId), tlCmdTaskToken: [] };
  },

  CmdTaskPermitRewardInfoReqMsg: (_, { store }) => ({
    tlCmdTaskPermitReward: permitRows(store),
    cmdTaskPlayerPermit: permitPlayer(store),
  }),

  CmdTaskPermitRewardTakeRewardReqMsg({ tlCmdTaskPermitTake }, { store }) {
    const goods = reward(store, takePermit(store, tlCmdTaskPermitTake));
    const ids = new Set(tlCmdTaskPermitTake.map(({ refId }) => refId));
    return { ...goods, cmdTaskPermitReward: permitRows(store).filter(({ refId }) => ids.has(refId)) };
  },

  CmdTaskPermitInfoReqMsg: (_, { store }) => ({ tlCmdTaskPermit: permitChallenges.rows(store) }),

  CmdTaskPermitTakeRewardReqMsg({ refId }, { store }) {
    const goods = reward(store, permitChallenges.claim(store, refId));
    return { ...goods, cmdTaskPermit: permitChallenges.row(store, refId), tlCmdTaskPermit: [] };
  },
};
