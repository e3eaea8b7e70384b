import type { CmdBasePlayer, CmdFormation, CmdHeroFormation } from '../../../src/netProto/messages';
import { CAPACITY } from '../../../src/script/ref/armySize';
import type { Captain } from '../fights/captains';
import type { Force, Wave } from '../fights/forces';
import { worthOf } from '../fights/troops';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { randomFrom } from '../world/random';

/** How many of each kind an exercise lends to everybody who fights in it. */
export type Roster = Readonly<Record<number, number>>;

/** On which they can stand. */
const SITES = 5;

/** They get ids, since whoever has none is gone when he falls. */
const unitsOf = (site: number, refId: number, number: number) =>
  Array.from({ length: number }, (_, i) => ({ id: site * CAPACITY + i, refId }));

/** Where they can stand, and what they are worth behind these heroes. */
export const lentTroops = (store: Store, roster: Roster, heroes: CmdHeroFormation | null, captains: readonly Captain[]) => ({
  cmdMarchFormation: {
    tlCmdMarchFormationSite: Array.from({ length: SITES }, (_, i) => ({ site: i + 1, number: CAPACITY })),
    cmdHeroFormation: { index: heroes?.index ?? 1, tlHeroRefId: heroes?.tlHeroRefId ?? [] },
  },
  cmdSoldierAttribute: worthOf(store, captains, undefined, Object.keys(roster).map(Number)),
});

/** Where a player has put them. Nobody gets more than there are. */
export function lentSites(formation: CmdFormation | null, roster: Roster): Wave['sites'] {
  const [batch, ...more] = formation?.tlCmdFormationBatch ?? [];
  const sites = batch?.tlCmdFormationSite ?? [];
  const left: Record<number, number> = { ...roster };
  for (const { number, site, soldierRefId } of sites) {
    left[soldierRefId] = (left[soldierRefId] ?? 0) - number;
    if (number < 1 || number > CAPACITY || site < 1 || site > SITES || left[soldierRefId] < 0)
      throw new Refusal(keyed('no_such'));
  }
  if (more.length || new Set(sites.map(({ site }) => site)).size < sites.length) throw new Refusal(keyed('no_such'));
  return new Map(sites.map(({ number, site, soldierRefId }) => [site, unitsOf(site, soldierRefId, number)]));
}

/** How somebody made up sets them up: `share` of those whom the sites take, the same way each time. */
export function drill(player: CmdBasePlayer, roster: Roster, share: number, captains: readonly Captain[]): Force {
  const random = randomFrom(Number(player.id));
  const number = Math.min(CAPACITY, Math.max(1, Math.round(CAPACITY * share)));
  const kinds = Object.entries(roster).flatMap(([refId, count]) =>
    Array.from({ length: Math.floor(count / CAPACITY) }, () => ({ refId: Number(refId), order: random() })),
  );
  const chosen = kinds.sort((a, b) => a.order - b.order).slice(0, SITES);
  return { player, waves: [{ sites: new Map(chosen.map(({ refId }, i) => [i + 1, unitsOf(i + 1, refId, number)])), captains }] };
}
