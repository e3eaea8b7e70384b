import { reward } from '../../goods';
import { claimStep, hangUp, lanternState } from './lanterns';
import { clearRubbish } from './rubbish';
import { counter, sales, signIns } from './trade';
import type { Handlers } from '../../requests';
import { worldOf } from '../../world/World';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityHalloweenSignInfoReqMsg', 'CmdActivityHalloweenRewardDailyReqMsg', signIns),

  CmdActivityHalloweenRechargeInfoReqMsg: (_, { store }) => sales.state(store),

  ...exchangeAnswers('CmdActivityHalloweenExchangeInfoReqMsg', 'CmdActivityHalloweenExchangeReqMsg', counter),

  CmdActivityHalloweenClearRubbishReqMsg(_, { store }) {
    clearRubbish(store);
    return {};
  },

  CmdActivityHalloweenLampInfoReqMsg: (_, { game, store }) => lanternState(game, store),
  CmdActivityHalloweenLampDonateReqMsg({ num }, { game, store }) {
    hangUp(game, store, num);
    worldOf(game).forts.step();
    return lanternState(game, store);
  },
  CmdActivityHalloweenLampRewardReqMsg: ({ refId }, { game, store }) => ({
    ...reward(store, claimStep(game, store, refId)),
    tlRewardDailyId: lanternState(game, store).tlPointRewardId,
  }),
};
