import type { AdvertType } from '../../../src/script/ref/rows/activities';
import { rowsOf } from '../../tables';
import { daily } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** What videos earn, by its counter in the player's row. */
const COUNTERS = {
  reward_diamond: 'useRewardDiamond',
  reward_gold: 'useRewardGold',
  charge_harvester: 'useChargeHarvester',
} as const;

const rewards = new Map(rowsOf<AdvertType>('advertType').map((row) => [row.key, row]));

const videosToday = daily(() => ({ useRewardDiamond: 0, useRewardGold: 0, useChargeHarvester: 0 }));

export const tellVideos = (store: Store): void => void store.put('CmdAdvert', { ...videosToday(store) });

/** Counts one that the player has watched, unless he has had all of the day. */
export function countVideo(store: Store, key: keyof typeof COUNTERS): AdvertType {
  const today = videosToday(store);
  const reward = rewards.get(key)!;
  const most = reward.times[0]![0]!;
  if (most > 0 && today[COUNTERS[key]] >= most) throw new Refusal(keyed('limit_today'));
  today[COUNTERS[key]]++;
  tellVideos(store);
  return reward;
}
