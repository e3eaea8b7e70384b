import { CmdHeroStateEnum, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type {
  CmdFormation,
  CmdFormationBatch,
  CmdHeroFormation,
  CmdMarchFormation,
  CmdSoldierAttribute,
} from '../../../src/netProto/messages';
import { DEFENCE } from '../../../src/script/model/battle/report';
import { CAPACITY, sitesFor } from '../../../src/script/ref/armySize';
import type { Sent } from '../../../src/script/net/messages';
import { soldiers } from '../city/buildings';
import { effectOf, standingHelp } from '../player/support';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { carries, fieldFor, paceAt } from '../world/strength';
import type { Thing } from '../world/things';
import { captainsNamed } from './captains';
import type { Captain, Helper } from './captains';
import { fighterOf, helpOf, powerWith } from './fighters';
import { countKinds } from './forces';
import type { Force, Wave } from './forces';

const MOST_HEROES = 2;

// Ids of attributes
const LIVES = 2;
const POWER = 6;
const SPEEDS = [12, 13, 14];
const LOADS = [15, 16, 17];
/** By which the ids of what raises an attribute are ahead. */
const SHARES = 1000;

/** Attributes that raise the pace at which gold, food and oil are gathered, by what that is. */
export const gathering = new Map([
  [12, 1012],
  [13, 1013],
  [14, 1014],
]);

/** What each site of an army takes. Those whom research adds are spread over the sites, from the first on. */
export function capacitiesOf(store: Store): number[] {
  const sites = sitesFor(store.get('CmdPlayer')!.level);
  const more = effectOf(store, 3, 1);
  return Array.from({ length: sites }, (_, i) => CAPACITY + Math.ceil((more - i) / sites));
}

/** The heroes whom the player wants to lead his army, who must be at home unless that is only a plan. */
export function leadersOf(
  store: Store,
  formation: Pick<CmdHeroFormation, 'tlHeroRefId'> | null | undefined,
  isPlan = false,
): Captain[] {
  const ids = formation?.tlHeroRefId ?? [];
  const heroes = ids.flatMap((id) => store.get('CmdHero', String(id)) ?? []);
  const isFree = isPlan || heroes.every(({ cmdHeroStateEnum }) => cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle);
  if (ids.length > MOST_HEROES || new Set(ids).size < ids.length || heroes.length < ids.length || !isFree)
    throw new Refusal(keyed('busy'));
  return captainsNamed(store, ids);
}

const ownKinds = (store: Store): number[] => [...new Set(store.rows('CmdSoldier').map(({ refId }) => refId))];

/** That a soldier of a kind carries with such help: gold, food and oil. */
export const loadsOf = (refId: number, helpers: readonly Helper[]): number[] => {
  const { level, type } = soldiers.get(refId)!;
  return carries(level).map((load, i) => load * helpOf(helpers, LOADS[i]! + SHARES, type));
};

/** That an army gathers with such help at a field of its player's: gold in a minute, food and oil in a second. */
export const pacesAt = (field: Thing, helpers: readonly Helper[]): number[] =>
  paceAt(field).map((pace, i) => pace * helpOf(helpers, SPEEDS[i]! + SHARES));

/** What each kind of soldiers is worth behind these heroes; at a field also how it gathers. */
export function worthOf(
  store: Store,
  captains: readonly Helper[],
  field?: Thing,
  kinds = ownKinds(store),
): Sent<CmdSoldierAttribute> {
  const paces = field ? pacesAt(fieldFor(store, field), captains) : [];
  return {
    tlCmdSoldierAttributeValueList: kinds.map((refId) => {
      const loads = loadsOf(refId, captains);
      const values = new Map([
        [LIVES, fighterOf(refId, captains).life],
        [POWER, powerWith(refId, captains)],
        ...LOADS.map((id, i) => [id, loads[i]!] as const),
        ...SPEEDS.map((id, i) => [id, paces[i] ?? 0] as const),
      ]);
      return { refId, tlCmdSoldierAttributeValue: [...values].map(([id, value]) => attributeOf(id, value)) };
    }),
  };
}

/** Where soldiers of the player can stand, and what they are worth behind these heroes, with whatever else helps them. */
export const troopsOf = (
  store: Store,
  heroes: CmdHeroFormation | null,
  { field, helpers = [], isPlan }: { field?: Thing | undefined; helpers?: readonly Helper[]; isPlan?: boolean } = {},
) => ({
  cmdMarchFormation: {
    tlCmdMarchFormationSite: capacitiesOf(store).map((number, i) => ({ site: i + 1, number })),
    cmdHeroFormation: { index: heroes?.index ?? 1, tlHeroRefId: heroes?.tlHeroRefId ?? [] },
  },
  cmdSoldierAttribute: worthOf(store, [...leadersOf(store, heroes, isPlan), ...standingHelp(store), ...helpers], field),
});

/** Of loads and paces clients make sums, which end as ours do. */
const EXACT: readonly number[] = [...LOADS, ...SPEEDS];

const attributeOf = (attributeRefId: number, value: number) => ({
  attributeRefId,
  value: BigInt(Math.round(value)),
  valueStr: String(EXACT.includes(attributeRefId) ? value : Number(value.toFixed(attributeRefId === POWER ? 2 : 0))),
});

/** Whoever waits, as players see them before they fight. */
export function lineUpOf({ waves: [wave] }: Force): Sent<CmdFormation> {
  const { captains, helpers = [], sites } = wave!;
  return {
    formationSiteNum: Math.max(0, ...sites.keys()),
    tlCmdFormationBatch: [
      {
        tlCmdFormationSite: [...sites].map(([site, recruits]) => ({
          site: DEFENCE + site,
          soldierRefId: recruits[0]!.refId,
          number: recruits.length,
          // Of each
          soldierLife: String(Math.round(fighterOf(recruits[0]!.refId, [...captains, ...helpers]).life)),
        })),
      },
    ],
  };
}

/** What a wave is worth behind its heroes. */
function powerOfWave({ captains, helpers = [], sites }: Wave): number {
  const kinds = countKinds([...sites.values()].flat());
  return kinds.reduce((sum, { number, soldierRefId }) => sum + number * powerWith(soldierRefId, [...captains, ...helpers]), 0);
}

/** Whoever comes later can't help those before him: two equal waves are worth 1.4 times one of them. */
export const powerOf = ({ waves }: Force): number => Math.hypot(...waves.map(powerOfWave));

/** Soldiers of a player who set out. They must be idle, and of one kind on each site, which holds so many. */
export function armyOf(store: Store, { tlCmdFormationBatch }: CmdFormation, capacities: readonly number[]): CmdMarchFormation[] {
  const [batch, ...more] = tlCmdFormationBatch;
  const sites = batch?.tlCmdFormationSite.filter(({ tlSoldierId }) => tlSoldierId.length) ?? [];
  const ids = sites.flatMap(({ tlSoldierId }) => tlSoldierId);
  const isOpen = sites.every(({ site, tlSoldierId }) => tlSoldierId.length <= (capacities[site - 1] ?? 0));
  const isReady = ids.every((id) => store.get('CmdSoldier', String(id))?.status === CmdSoldierStatus.remaining);
  const isOnce = new Set(ids).size === ids.length && new Set(sites.map(({ site }) => site)).size === sites.length;
  const isAlike = sites.every(({ tlSoldierId }) => new Set(tlSoldierId.map((id) => kindOf(store, id))).size === 1);
  if (!ids.length || more.length || !isOpen || !isReady || !isOnce || !isAlike) throw new Refusal(keyed('busy'));
  leadersOf(store, batch!.cmdHeroFormation);
  return [marching(store, batch!, sites)];
}

const kindOf = (store: Store, id: number): number => store.get('CmdSoldier', String(id))?.refId ?? 0;

const marching = (
  store: Store,
  { cmdHeroFormation, cmdTrapFormation }: CmdFormationBatch,
  sites: CmdFormationBatch['tlCmdFormationSite'],
) => ({
  cmdHeroFormation,
  cmdTrapFormation,
  tlCmdMarchFormationSite: sites.map(({ site, tlSoldierId }) => ({
    site,
    tlSoldierId,
    soldierRefId: kindOf(store, tlSoldierId[0]!),
    number: tlSoldierId.length,
    siteNum: tlSoldierId.length,
  })),
});
