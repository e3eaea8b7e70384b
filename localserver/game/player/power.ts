import { CmdSoldierStatus, EnumCacheOperaterType } from '../../../src/netProto/CmdInterface';
import type { CmdSoldier } from '../../../src/netProto/messages';
import type { ConductTalentLevel } from '../../../src/script/ref/rows/technology';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { soldiers } from '../city/buildings';
import { captainsNamed } from '../fights/captains';
import type { Captain } from '../fights/captains';
import { powerWith } from '../fights/fighters';
import { countKinds } from '../fights/forces';
import { heroes } from '../heroes';
import type { Store } from '../Store';
import { standingHelp } from './support';

const { CacheOperaterType_Delete: REMOVED, CacheOperaterType_Update: WRITTEN } = EnumCacheOperaterType;

/** Developers may have put parts of rows there, and soldiers whom nobody knows. */
const ownHeroes = (store: Store): number[] =>
  store
    .rows('CmdHero')
    .filter((hero) => heroes.has(hero.refId) && 'tlCmdHeroSkill' in hero && 'tlCmdHeroAttribute' in hero)
    .map(({ refId }) => refId);

const lessons = new Map(
  rowsOf<ConductTalentLevel>('conductTalentLevel').map(({ fightPower, id, level }) => [`${id} ${level}`, fightPower]),
);
/** What talents of the college promise beside their effects. */
const learned = (store: Store): number =>
  store.rows('CmdConductTalent').reduce((sum, { level, refId }) => sum + (lessons.get(`${refId} ${level}`) ?? 0), 0);

/** What all soldiers of a player are worth behind the two heroes who help them most, and what he has learned. */
function powerOfAll(store: Store): number {
  const isReady = ({ refId, status }: CmdSoldier): boolean => soldiers.has(refId) && status !== CmdSoldierStatus.building;
  const kinds = countKinds(store.rows('CmdSoldier').filter(isReady));
  const help = standingHelp(store);
  const behind = (captains: readonly Captain[]): number =>
    kinds.reduce((sum, { number, soldierRefId }) => sum + number * powerWith(soldierRefId, [...captains, ...help]), 0);
  const best = captainsNamed(store, ownHeroes(store))
    .map((hero) => ({ hero, power: behind([hero]) }))
    .sort((a, b) => b.power - a.power)
    .slice(0, 2);
  return Math.round(behind(best.map(({ hero }) => hero)) + learned(store));
}

const since = (store: Store) => store.note('power', () => ({ time: 0 }));

/** Since when a player has been as strong as he is, in seconds. */
export const strongSince = (store: Store): number => since(store).time;

export function notePower(store: Store): void {
  const fightPower = String(powerOfAll(store));
  if (fightPower !== store.get('CmdPlayer')!.fightPower) since(store).time = now();
  store.put('CmdPlayer', { fightPower });
}

/** The same if the running work has changed what it comes from. */
export function followPower(store: Store): void {
  const isChanged = (['CmdSoldier', 'CmdHero', 'CmdTech', 'CmdConductTalent', 'CmdSoldierCompomentSite'] as const).some((cache) =>
    [WRITTEN, REMOVED].some((kind) => store.countChanges(cache, kind)),
  );
  if (isChanged) notePower(store);
}
