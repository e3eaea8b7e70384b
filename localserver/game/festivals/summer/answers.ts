/*
 * Answers the messages of the summer festival. Tasks and exchanges use handler builders shared
 * between festivals, while the melon messages turn game and role into the world and owner that
 * melons.ts works with. Asking for the fields also moves them on: melonsOf lets those that are due
 * reach their next stage before it lists them.
 */
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter, shop, taskBook } from './trade';
import { SUMMER } from './goods';
import { melonsOf, pick, seedsLeft, tend } from './melons';
import { isRunning } from '../../running';
import { worldOf } from '../../world/World';
import { exchangeAnswers, taskAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...taskAnswers('CmdActivityCoolSummerTaskInfoReqMsg', 'CmdActivityCoolSummerTaskRewardReqMsg', taskBook),

  ...exchangeAnswers('CmdActivityCoolSummerExchangeInfoReqMsg', 'CmdActivityCoolSummerExchangeReqMsg', counter),

  CmdActivityCoolSummerRechargeInfoReqMsg: (_, { store }) => shop.state(store),

  CmdActivityWatermelonInfoReqMsg(_, { game, role, store }) {
    // Clients find there how many seeds monsters still have for the player today
    const left = store.extend('CmdMailBattleTeamMateRewardTimeExtend', { times: seedsLeft(store) });
    if (isRunning(store, SUMMER)) store.put('CmdActivitySimple', left, SUMMER);
    return { tlCmdActivityWatermelon: melonsOf(worldOf(game), role!) };
  },
  CmdActivityWatermelonSpeedReqMsg(cell, { game, role }) {
    tend(worldOf(game), role!, cell);
    return {};
  },
  // pick runs before reward and throws for a field that is missing or unripe, so a refused harvest
  // grants nothing.
  CmdActivityWatermelonHarvestReqMsg: (cell, { game, role, store }) => reward(store, pick(worldOf(game), role!, cell)),
};
