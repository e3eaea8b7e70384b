import type { CmdBasePlayer, CmdFormation, CmdMarchFormation } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import type { Role } from '../../people';
import { soldiers } from '../city/buildings';
import { basePlayerOf } from '../people/speakers';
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
}

/** On which soldiers stand, counted from 1. */
export const SITES = 9;

/** The infantry of each level, weakest first. */
const infantry = [...soldiers.values()].filter(({ level, type }) => type === 1 && level > 0).sort((a, b) => a.level - b.level);

/** The strongest in front, as many on each site as there must be. */
export function lineUp(recruits: readonly Recruit[], sites = SITES): Wave['sites'] {
  const power = ({ refId }: Recruit): number => soldiers.get(refId)!.fightPower;
  const sorted = recruits.toSorted((a, b) => power(b) - power(a));
  const depth = Math.max(1, Math.ceil(sorted.length / sites));
  const count = Math.ceil(sorted.length / depth);
  return new Map(Array.from({ length: count }, (_, i) => [i + 1, sorted.slice(i * depth, (i + 1) * depth)]));
}

/** What a player sends or leaves at home: the soldiers and heroes that he has named. */
export function forceOf(role: Role, formations: readonly CmdMarchFormation[] | CmdFormation['tlCmdFormationBatch']): Force {
  const { store } = role;
  const waves = formations.map((formation) => {
    const sites = 'tlCmdMarchFormationSite' in formation ? formation.tlCmdMarchFormationSite : formation.tlCmdFormationSite;
    return {
      sites: new Map(sites.map(({ site, tlSoldierId }) => [site, recruitsOf(store, tlSoldierId)])),
      captains: captainsOf(store, formation),
    };
  });
  return { player: basePlayerOf(role), waves };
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

/** As many of the strongest infantry as have about so much power, three at least if they aren't recruits. */
export function recruitsWorth(power: number): Recruit[] {
  const { fightPower, id: refId } = infantry.findLast((kind) => kind.fightPower * 3 <= power) ?? infantry[0]!;
  return Array.from({ length: Math.max(1, Math.round(power / fightPower)) }, () => ({ id: 0, refId }));
}
