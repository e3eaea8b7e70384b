import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { login, thanks } from '../../trade/presents';

/** Gifts for days on which players log in, or buy something. */
export const answers: Handlers = {
  CmdPresentSignInfoReqMsg: (_, { store }) => login.infoOf(store),
  CmdPresentSignRewardReqMsg: (_, { store }) => reward(store, login.takeToday(store)),
  CmdPresentSignTotalRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, login.takeChest(store, refId)),
    tlTotalReward: login.infoOf(store).tlTotalReward,
  }),

  CmdPresentRechargeInfoReqMsg: (_, { store }) => thanks.infoOf(store),
  CmdPresentRechargeRewardReqMsg: (_, { store }) => reward(store, thanks.takeToday(store)),
  CmdPresentRechargeTotalRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, thanks.takeChest(store, refId)),
    tlTotalReward: thanks.infoOf(store).tlTotalReward,
  }),
};
