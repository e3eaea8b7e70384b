import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { MajorCityType } from '../../../src/script/ref/rows/world';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf, mondayOf } from '../calendar';
import type { Store } from '../Store';
import { zones } from './land';
import type { World } from './World';

const kinds = rowsOf<MajorCityType>('majorCityTypeNew');
const { maxAidRewardTimes: mostShares, shareRewardTimes: limit } = settingsIn<{
  shareRewardTimes: number;
  maxAidRewardTimes: number;
}>('majorCityNewConfig');

/** What the stronghold of a zone is like, if it has one. */
export function strongholdOf(zone: number): MajorCityType | undefined {
  const { majorCityType, majorTypeLevel } = zones.get(zone) ?? {};
  return kinds.find(({ level, type }) => type === majorCityType && level === majorTypeLevel);
}

/** The week for which each player's rewards are counted. */
const weeks = new WeakMap<Store, number>();

/** Counts them anew once a week has begun. */
export function renewShares(world: World, role: Role): void {
  const { store } = role;
  const week = mondayOf(dayOf(now()));
  const former = weeks.get(store) ?? week;
  weeks.set(store, week);
  if (former === week || !store.get('CmdMajorCityPlayer')) return;
  world.game.change(role, () =>
    store.put('CmdMajorCityPlayer', { shareTimes: 0, aidRewardTimes: 0, tlCmdMajorCityPlayerAttackInfo: [] }),
  );
}

/** Notes that a player doesn't hold a stronghold any more. Whoever has held out is rewarded, some times a week. */
export function endHolding(store: Store, worldZoneId: number, giveUp: boolean): GoodsList {
  const { shareTimes = 0, tlCmdMajorCityPlayerAttackInfo: attacks = [] } = store.get('CmdMajorCityPlayer') ?? {};
  const others = attacks.filter((attack) => attack.worldZoneId !== worldZoneId);
  store.put('CmdMajorCityPlayer', {
    playerId: store.get('CmdPlayer')!.id,
    shareTimes: Math.min(limit, shareTimes + 1),
    tlCmdMajorCityPlayerAttackInfo: [...others, { worldZoneId, giveUp }],
  });
  return giveUp || shareTimes >= limit ? [] : (strongholdOf(worldZoneId)?.rewards ?? []);
}

/** What whoever has helped somebody to take or to hold a stronghold gets for it, some times a week. */
export function shareOf(store: Store, worldZoneId: number): GoodsList {
  const { aidRewardTimes = 0 } = store.get('CmdMajorCityPlayer') ?? {};
  if (aidRewardTimes >= mostShares) return [];
  store.put('CmdMajorCityPlayer', { playerId: store.get('CmdPlayer')!.id, aidRewardTimes: aidRewardTimes + 1 });
  return strongholdOf(worldZoneId)?.aidRewards ?? [];
}
