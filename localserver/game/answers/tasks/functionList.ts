import { settingsIn } from '../../../tables';
import { findBuilding } from '../../city/buildings';
import { limits, shaken } from '../../city/taxes';
import { timesOf } from '../../contests/trials';
import { towerOf } from '../../contests/climb';
import type { Handlers } from '../../requests';
import { doneToday, TASKS } from '../../tasks/captain';
import { helpsToday } from '../../world/helping';
import { BEHEMOTH, CAMP } from '../../world/things';

const { reliveTimes: RELIVES } = settingsIn<{ reliveTimes: number }>('towerConfig');

/** Whether the tree has something for free, or only for diamonds. */
const [FREE, PAID] = [1, 2];

export const answers: Handlers = {
  /** What players have left of all that begins anew with the day. */
  CmdFunctionListReqMsg(_, { store }) {
    const { hasFreeShakedTimes, hasShakedTimes } = shaken(store);
    const free = limits.freeTimesLimit - hasFreeShakedTimes;
    return {
      cmdFunctionBaseMoneyTreeInfo: free
        ? { status: FREE, todayTimes: free, totalTimes: limits.freeTimesLimit }
        : { status: PAID, todayTimes: limits.shakeLimit - hasShakedTimes, totalTimes: limits.shakeLimit },
      cmdFunctionRefugee: { todayTimes: helpsToday(store).get(CAMP) ?? 0 },
      cmdFunctionPrimitiveMonster: { todayTimes: helpsToday(store).get(BEHEMOTH) ?? 0 },
      cmdFunctionTaskCaptain: { todayTimes: doneToday(store), allTimes: TASKS },
      // Newcomers have none yet
      cmdFunctionTower: findBuilding(store, 'tongtianta') ? { reliveTimes: RELIVES - towerOf(store).reliveTimes } : null,
      cmdFunctionTrail: timesOf(store),
    };
  },
};
