import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter, shop, taskBook } from './trade';
import { melonsOf, pick, tend } from './melons';
import { worldOf } from '../../world/World';
import { exchangeAnswers, taskAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...taskAnswers('CmdActivityCoolSummerTaskInfoReqMsg', 'CmdActivityCoolSummerTaskRewardReqMsg', taskBook),

  ...exchangeAnswers('CmdActivityCoolSummerExchangeInfoReqMsg', 'CmdActivityCoolSummerExchangeReqMsg', counter),

  CmdActivityCoolSummerRechargeInfoReqMsg: (_, { store }) => shop.state(store),

  CmdActivityWatermelonInfoReqMsg: (_, { game, role }) => ({ tlCmdActivityWatermelon: melonsOf(worldOf(game), role!) }),
  CmdActivityWatermelonSpeedReqMsg(cell, { game, role }) {
    tend(worldOf(game), role!, cell);
    return {};
  },
  CmdActivityWatermelonHarvestReqMsg: (cell, { game, role, store }) => reward(store, pick(worldOf(game), role!, cell)),
};
