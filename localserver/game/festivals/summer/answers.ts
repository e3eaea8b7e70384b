import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter, shop, taskBook } from './beach';
import { melonsOf, pick, tend } from './melons';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  CmdActivityCoolSummerTaskInfoReqMsg: (_, { store }) => ({ tlCmdActivityTask: taskBook.rows(store) }),
  CmdActivityCoolSummerTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, taskBook.claim(store, refId)),
    cmdActivityTask: taskBook.row(store, refId),
  }),

  CmdActivityCoolSummerExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityCoolSummerExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  },

  CmdActivityCoolSummerRechargeInfoReqMsg: (_, { store }) => shop.state(store),

  CmdActivityWatermelonInfoReqMsg: (_, { game, role }) => ({ tlCmdActivityWatermelon: melonsOf(worldOf(game), role!) }),
  CmdActivityWatermelonSpeedReqMsg(cell, { game, role }) {
    tend(worldOf(game), role!, cell);
    return {};
  },
  CmdActivityWatermelonHarvestReqMsg: (cell, { game, role, store }) => reward(store, pick(worldOf(game), role!, cell)),
};
