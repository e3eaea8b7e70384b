import type { Person } from '../people/persons';
import { settle } from '../people/settling';
import { isServerWar } from './serverWar';

/** Made-up players who defend a fort. */
const GUARDS = 5;

const bests = new Map<number, readonly Person[]>();

/** The strongest of a server, a few for each of its forts. */
export function fortGuards(server: number, fort: number): readonly Person[] {
  if (!server || !isServerWar()) return [];
  const best = bests.get(server) ?? settle(server).toSorted((a, b) => b.power - a.power);
  bests.set(server, best);
  const first = (fort % 2) * GUARDS;
  return best.slice(first, first + GUARDS);
}
