import type { Handlers } from '../../requests';
import { counter, shop, signIns } from './trade';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

/** New Year. Clients find the rows of their pages by themselves. */
export const answers: Handlers = {
  ...signInAnswers('CmdActivityNewYear2021SignInfoReqMsg', 'CmdActivityNewYear2021RewardDailyReqMsg', signIns),

  CmdActivityNewYear2021RechargeInfoReqMsg: (_, { store }) => shop.state(store),

  ...exchangeAnswers('CmdActivityNewYear2021ExchangeInfoReqMsg', 'CmdActivityNewYear2021ExchangeReqMsg', counter),
};
