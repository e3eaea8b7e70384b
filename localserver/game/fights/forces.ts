import type { CmdBasePlayer, CmdFormation, CmdMarchFormation } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { sortBy } from '../../../src/script/utils/sortBy';
import type { Role } from '../../accounts';
import { soldiers } from '../city/buildings';
import { basePlayerOf } from '../people/speakers';
import { standingHelp } from '../player/support';
import type { Store } from '../Store';
import { captainsNamed } from './captains';
import type { Captain, Helper } from './captains';

export interface Recruit {
  readonly refId: number;
  /** That he has in his city; 0 for those of nobody who plays here. */
  readonly id: number;
}

/** Those who fight at the same time. */
export interface Wave {
  /** Soldiers by the site on which they stand, from 1 to 9. */
  readonly sites: ReadonlyMap<number, readonly Recruit[]>;
  readonly captains: readonly Captain[];
  /** What strengthens them besides. */
  readonly helpers?: readonly Helper[];
}

/** All whom one player brings. */
export interface Force {
  readonly player: CmdBasePlayer;
  readonly waves: readonly Wave[];
  /** Of somebody who plays here. */
  readonly store?: Store;
}

/** On which soldiers stand, counted from 1. */
const SITES = 9;

/** Soldiers of a type by their levels, from 1 on. */
export const kindAt = (type: number): readonly number[] => kindsByType.get(type)!;
const kindsByType = new Map(
  [1, 2, 3].map((type) => [
    type,
    [...soldiers.values()]
      .filter((kind) => kind.type === type && kind.level)
      .sort((a, b) => a.level - b.level)
      .map(({ id }) => id),
  ]),
);

const inSteps = <T>(all: readonly T[], size: number): T[][] =>
  Array.from({ length: Math.ceil(all.length / size) }, (_, i) => all.slice(i * size, (i + 1) * size));

/** The strongest in front, as many on each site as there must be: of one kind, unless there are more kinds than sites. */
export function lineUp(recruits: readonly Recruit[], sites = SITES): Wave['sites'] {
  const sorted = sortBy([...recruits], ({ refId }) => [-soldiers.get(refId)!.fightPower, refId]);
  const kinds = [...new Set(sorted.map(({ refId }) => refId))].map((kind) => sorted.filter(({ refId }) => refId === kind));
  const groups = kinds.length > sites ? [sorted] : kinds;
  let depth = 1;
  while (groups.reduce((sum, { length }) => sum + Math.ceil(length / depth), 0) > sites) depth++;
  return new Map(groups.flatMap((group) => inSteps(group, depth)).map((group, i) => [i + 1, group]));
}

/** What a player sends or leaves at home: the soldiers and heroes that he has named. */
export function forceOf(role: Role, formations: readonly CmdMarchFormation[] | CmdFormation['tlCmdFormationBatch']): Force {
  const { store } = role;
  const helpers = standingHelp(store);
  const waves = formations.map((formation) => {
    const sites = 'tlCmdMarchFormationSite' in formation ? formation.tlCmdMarchFormationSite : formation.tlCmdFormationSite;
    return {
      sites: new Map(sites.map(({ site, tlSoldierId }) => [site, recruitsOf(store, tlSoldierId)])),
      captains: captainsOf(store, formation),
      helpers,
    };
  });
  return { player: basePlayerOf(role), waves, store };
}

/** The heroes who lead some soldiers of a player. */
export const captainsOf = (store: Store, { cmdHeroFormation }: Pick<CmdMarchFormation, 'cmdHeroFormation'>): Captain[] =>
  captainsNamed(store, cmdHeroFormation?.tlHeroRefId ?? []);

export const recruitsOf = (store: Store, ids: readonly number[]): Recruit[] =>
  ids.flatMap((id) => {
    const { refId } = store.get('CmdSoldier', String(id)) ?? {};
    return refId ? [{ id, refId }] : [];
  });

/** How many there are of each kind. */
export const countKinds = (recruits: readonly Pick<Recruit, 'refId'>[]): { soldierRefId: number; number: number }[] =>
  sumOf(recruits.map(({ refId }) => ({ refId, number: 1 }))).map(({ number, refId: soldierRefId }) => ({ soldierRefId, number }));

/** Those of a table. */
export const recruitsFrom = (goods: readonly Goods[]): Recruit[] =>
  goods.flatMap(({ number, refId }) => Array.from({ length: number }, () => ({ id: 0, refId })));
