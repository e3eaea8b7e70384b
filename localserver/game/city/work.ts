import { CmdBaseBuildingStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding, CmdBaseDwellings } from '../../../src/netProto/messages';
import { assignWork, fetchGold, goldOfPeriod, periodOf, stopped } from '../../../src/script/model/city/work';
import { now } from '../../protocol';
import { Refusal } from '../requests';
import { settingOf } from '../settings';
import type { Store } from '../Store';
import { buildingOf, findBuilding, infoOf, keyOf, levelOf, setInfo } from './buildings';
import { capacityOf, chargeOf } from './infos';

/** Seconds in which a dwelling yields what its level holds. */
const PERIOD = 60;

/** A dwelling that isn't in ruins. One with a present for the player goes on, too. */
const isHabitable = (row: CmdBaseBuilding | undefined): row is CmdBaseBuilding =>
  !!row && keyOf(row) === 'minju' && row.status !== CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;

/** In a period. */
export const goldOf = (store: Store, { refId, level }: Pick<CmdBaseBuilding, 'refId' | 'level'>): number =>
  goldOfPeriod(levelOf(refId, level)?.totalProduct ?? 0, store.get('CmdEffect')?.baseGoldAdd ?? 0);

/** Gold that all dwellings at work yield in a minute. */
export const goldAMinute = (store: Store): number =>
  (store.get('CmdBase')?.tlCmdBaseDwellings ?? [])
    .map(({ baseBuildingId }) => store.get('CmdBaseBuilding', String(baseBuildingId)))
    .reduce((sum, dwelling) => sum + (isHabitable(dwelling) ? goldOf(store, dwelling) : 0), 0);

/** Brings what dwellings have yielded meanwhile into the harvester. */
export function harvest(store: Store): void {
  endCharge(store);
  gather(store, now());
}

/** What came in while the harvester's drive ran stays, even if it is more than usual. */
function endCharge(store: Store): void {
  const charge = chargeOf(store);
  const { endTime } = charge;
  if (!endTime || endTime > now()) return;
  gather(store, endTime);
  charge.endTime = 0;
  gather(store, now());
}

/** It holds more from a new level on, and less once its drive has stopped. */
export function renewHarvester(store: Store): void {
  const harvester = findBuilding(store, 'zidongshougeji');
  if (harvester && infoOf(store, harvester, 'zidongshougeji').maxNum !== capacityOf(store)) harvest(store);
}

/** The harvester has held until now what its player was told. */
function gather(store: Store, time: number): void {
  const harvester = findBuilding(store, 'zidongshougeji');
  const { num, maxNum } = harvester ? infoOf(store, harvester, 'zidongshougeji') : { num: '0', maxNum: '0' };
  const room = Number(maxNum) - Number(num);
  const yieldOf = ({ baseBuildingId }: CmdBaseDwellings): number | undefined => {
    const dwelling = store.get('CmdBaseBuilding', String(baseBuildingId));
    return isHabitable(dwelling) ? goldOf(store, dwelling) : undefined;
  };
  const former = store.get('CmdBase')?.tlCmdBaseDwellings ?? [];
  const { gold, places: visited } = fetchGold(former, yieldOf, room, time);
  const places = gold >= room ? stopped(visited, time) : visited;
  if (places.some((place, i) => place !== former[i])) store.put('CmdBase', { tlCmdBaseDwellings: [...places] });
  const capacity = capacityOf(store);
  if (harvester && (gold || maxNum !== capacity))
    setInfo(store, harvester, 'zidongshougeji', { num: String(Number(num) + gold), maxNum: capacity });
}

/** Takes what the harvester holds; at its level it is sometimes doubled. */
export function emptyHarvester(store: Store, row: CmdBaseBuilding): { gold: number; isDouble: boolean } {
  harvest(store);
  // The harvest has put another row in place of this one
  const harvester = buildingOf(store, row.id);
  const num = Number(infoOf(store, harvester, 'zidongshougeji').num);
  if (!num) throw new Refusal('');
  setInfo(store, harvester, 'zidongshougeji', { num: '0' });
  const rates = settingOf('harvesterLevelDoubleRate');
  const isDouble = Math.random() * 100 < rates[Math.min(row.level, rates.length) - 1]!;
  return { gold: isDouble ? 2 * num : num, isDouble };
}

/** Takes the gold of one dwelling, whose next period begins. */
export function emptyDwelling(store: Store, row: CmdBaseBuilding): number {
  harvest(store);
  const places = store.get('CmdBase')!.tlCmdBaseDwellings;
  const own = places.find(({ baseBuildingId }) => baseBuildingId === Number(row.id));
  const startTime = now();
  if (!own || own.endTime > startTime) throw new Refusal('');
  const renewed = { ...own, startTime, endTime: startTime + PERIOD };
  store.put('CmdBase', { tlCmdBaseDwellings: places.map((place) => (place === own ? renewed : place)) });
  return goldOf(store, row);
}

/** Lets these dwellings work, in this order. Their times are the server's: what a client says of them is not looked at. */
export function employ(store: Store, wanted: readonly Pick<CmdBaseDwellings, 'index' | 'baseBuildingId'>[]): void {
  const ids = [...wanted].sort((a, b) => a.index - b.index).map(({ baseBuildingId }) => baseBuildingId);
  const areDwellings = ids.every((id) => isHabitable(store.get('CmdBaseBuilding', String(id))));
  if (!areDwellings || new Set(ids).size < ids.length || ids.length > settingOf('validHouseBuild')) throw new Refusal('');
  harvest(store);
  const startTime = now();
  const former = store.get('CmdBase')?.tlCmdBaseDwellings ?? [];
  const places = assignWork(ids, former, startTime, () => undefined).map((place) => ({
    ...place,
    ...(periodOf(place) ?? { startTime, endTime: startTime + PERIOD }),
  }));
  store.put('CmdBase', { tlCmdBaseDwellings: places, needReCal: false });
}

/** The best dwellings work. */
export function employBest(store: Store): void {
  const dwellings = store.rows('CmdBaseBuilding').filter(isHabitable);
  const best = dwellings.sort((a, b) => b.level - a.level).slice(0, settingOf('validHouseBuild'));
  employ(
    store,
    best.map(({ id }, i) => ({ index: i + 1, baseBuildingId: Number(id) })),
  );
}

/** The gold of all dwellings at work waits at once: the first tasks ask for it. */
export function ripen(store: Store): void {
  const places = store.get('CmdBase')!.tlCmdBaseDwellings;
  const tlCmdBaseDwellings = places.map(({ startTime, endTime, ...place }) => ({
    ...place,
    startTime: startTime - PERIOD,
    endTime: endTime - PERIOD,
  }));
  store.put('CmdBase', { tlCmdBaseDwellings });
}
