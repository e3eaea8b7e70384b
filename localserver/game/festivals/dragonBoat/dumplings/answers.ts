import { counter, shop, signIns, steam } from './trade';
import { reward } from '../../../goods';
import type { Handlers } from '../../../requests';
import { exchangeAnswers, signInAnswers } from '../../usualAnswers';

/** The Dragon Boat Festival, without its race. */
export const answers: Handlers = {
  ...signInAnswers('CmdActivityDragonBoatSignInfoReqMsg', 'CmdActivityDragonBoatSignRewardReqMsg', signIns),

  CmdActivityDragonBoatDumplingsReqMsg: ({ num, refId }, { store }) => reward(store, steam(store, refId, num)),

  ...exchangeAnswers('CmdActivityDragonBoatExchangeInfoReqMsg', 'CmdActivityDragonBoatExchangeReqMsg', counter),

  CmdActivityDragonBoatHappyReqMsg: (_, { store }) => ({
    tlCmdActivityDragonBoatRecharge: shop.state(store).tlCmdActivityGoods.map(({ buyTimes: num, refId }) => ({ refId, num })),
  }),
};
