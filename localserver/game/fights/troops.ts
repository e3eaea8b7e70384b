import { CmdHeroStateEnum, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type {
  CmdFormation,
  CmdFormationBatch,
  CmdHeroFormation,
  CmdMarchFormation,
  CmdSoldierAttribute,
} from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { soldiers } from '../city/buildings';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { carries, paceAt } from '../world/strength';
import type { Thing } from '../world/things';
import { ATTACK, captain, LIFE } from './captains';
import type { Captain, Helper } from './captains';
import type { Force } from './forces';

/** Soldiers that a site takes. */
export const CAPACITY = 5;

// An army has some sites at first, and one more for every few levels of the player
const SITES = 3;
const MOST_SITES = 9;
const LEVELS = 4;
const FIRST_LEVEL = 5;

const MOST_HEROES = 2;
const WHOLE = 1000;

/** Sites of defenders are numbered from here on. */
const DEFENCE = 1000;

// Ids of attributes
const LIVES = 2;
const POWER = 6;
const SPEEDS = [12, 13, 14];
const LOADS = [15, 16, 17];

/** Attributes that raise the pace at which gold, food and oil are gathered, by what that is. */
export const gathering = new Map([
  [12, 1012],
  [13, 1013],
  [14, 1014],
]);

const sitesFor = (level: number): number => Math.min(MOST_SITES, SITES + Math.max(0, Math.floor((level - FIRST_LEVEL) / LEVELS)));

/** An army of so many sites, all alike. */
export const capacitiesOf = (store: Store): number[] =>
  Array.from({ length: sitesFor(store.get('CmdPlayer')!.level) }, () => CAPACITY);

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
  return heroes.map(captain);
}

export const helpOf = (captains: readonly Helper[], attribute: number): number =>
  1 + captains.reduce((sum, { helps }) => sum + (helps.get(attribute) ?? 0), 0) / WHOLE;

/** Kinds of soldiers that the player has. */
const ownKinds = (store: Store): number[] => [...new Set(store.rows('CmdSoldier').map(({ refId }) => refId))];

/** What each kind of soldiers is worth behind these heroes; at a field also how it gathers. */
export function worthOf(
  store: Store,
  captains: readonly Helper[],
  field?: Thing,
  kinds = ownKinds(store),
): Sent<CmdSoldierAttribute> {
  const [attack, life] = [helpOf(captains, ATTACK), helpOf(captains, LIFE)];
  return {
    tlCmdSoldierAttributeValueList: kinds.map((refId) => {
      const kind = soldiers.get(refId)!;
      const values = new Map([
        [LIVES, kind.life * life],
        [POWER, (kind.fightPower * (attack + life)) / 2],
        ...LOADS.map((id, i) => [id, carries(kind.level)[i]!] as const),
        ...SPEEDS.map((id, i) => [id, field ? paceAt(field)[i]! * helpOf(captains, [...gathering.values()][i]!) : 0] as const),
      ]);
      return { refId, tlCmdSoldierAttributeValue: [...values].map(([id, value]) => attributeOf(id, Math.round(value))) };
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
  cmdSoldierAttribute: worthOf(store, [...leadersOf(store, heroes, isPlan), ...helpers], field),
});

const attributeOf = (attributeRefId: number, value: number) => ({
  attributeRefId,
  value: BigInt(value),
  valueStr: String(value),
});

/** Whoever waits, as players see them before they fight. */
export function lineUpOf({ waves: [wave] }: Force): Sent<CmdFormation> {
  const { captains, sites } = wave!;
  const life = helpOf(captains, LIFE);
  return {
    formationSiteNum: Math.max(0, ...sites.keys()),
    tlCmdFormationBatch: [
      {
        tlCmdFormationSite: [...sites].map(([site, recruits]) => ({
          site: DEFENCE + site,
          soldierRefId: recruits[0]!.refId,
          number: recruits.length,
          soldierLife: String(recruits.reduce((sum, { refId }) => sum + Math.round(soldiers.get(refId)!.life * life), 0)),
        })),
      },
    ],
  };
}

export const powerOf = ({ waves }: Force): number =>
  waves.reduce((all, { captains, sites }) => {
    const help = (helpOf(captains, ATTACK) + helpOf(captains, LIFE)) / 2;
    return all + help * [...sites.values()].flat().reduce((sum, { refId }) => sum + soldiers.get(refId)!.fightPower, 0);
  }, 0);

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
