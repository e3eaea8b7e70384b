import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdActivityLaunchTownReward } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { lastTowerWar } from './towerRuns';

const rewards = rowsOf<{ id: number; point: number; reward: GoodsList }>('launchTownReward');

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

/** What a player has done in one war for the launch towers. */
export interface TowerRecord {
  readonly startTime: number;
  points: number;
  /** Rewards for points. */
  readonly taken: number[];
  /** He has had what the place of his league was worth. */
  isPaid: boolean;
}

/** Of the last war. What it has brought can be claimed until the next one begins. */
export function towerRecord(store: Store): TowerRecord {
  const { startTime } = lastTowerWar();
  const note = store.note('tower war', (): { last?: TowerRecord } => ({}));
  if (note.last?.startTime === startTime) return note.last;
  return (note.last = { startTime, points: 0, taken: [], isPaid: false });
}

export function towerRewards(store: Store): CmdActivityLaunchTownReward[] {
  const { points, taken } = towerRecord(store);
  return rewards.map(({ id: refId, point }) => ({
    refId,
    cmdTaskStatusEnum: taken.includes(refId) ? REWARDED : points >= point ? REACHED : OPEN,
  }));
}

export const hasTowerReward = (store: Store): boolean =>
  towerRewards(store).some(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum === REACHED);

export function claimTowerReward(store: Store, refId: number): GoodsList {
  const row = towerRewards(store).find((each) => each.refId === refId);
  if (row?.cmdTaskStatusEnum !== REACHED) throw new Refusal(keyed('no_such'));
  towerRecord(store).taken.push(refId);
  return rewards.find(({ id }) => id === refId)!.reward;
}
