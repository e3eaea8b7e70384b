import { now } from '../../protocol';
import { mondayOf } from '../calendar';
import { today } from '../daily';
import type { GameServer } from '../GameServer';
import { randomFrom } from '../world/random';
import type { Person } from './persons';
import { registerOf } from './register';
import { Resident } from './Resident';

/** What somebody has done for the league that he is in. */
interface Earned {
  readonly league: bigint;
  readonly daily: number;
  readonly weekly: number;
  readonly total: number;
  /** Of the last contribution: its day, and its time in seconds. */
  readonly day: number;
  readonly time: number;
}

const books = new WeakMap<GameServer, Map<bigint, Earned>>();

/** Shares of all that a made-up member has done which he has done this week at most, and of that today. */
const [THIS_WEEK, TODAY] = [0.1, 0.3];

/** Made-up members have done something before the server began. */
function begin(person: Person): Earned {
  const { league, player } = person;
  const total = league?.leagueContribution ?? 0;
  const random = randomFrom(Number(player.id) + 31 * today());
  const weekly = person instanceof Resident ? Math.round(total * THIS_WEEK * random()) : 0;
  return {
    league: league?.leagueId ?? 0n,
    daily: Math.round(weekly * TODAY * random()),
    weekly,
    total,
    day: today(),
    time: now(),
  };
}

const bookOf = (game: GameServer): Map<bigint, Earned> => {
  const book = books.get(game) ?? new Map<bigint, Earned>();
  books.set(game, book);
  return book;
};

/** What a member has done today, this week and altogether. In another league he begins anew. */
export function earnedBy(game: GameServer, person: Person): Earned {
  const known = bookOf(game).get(person.player.id);
  const league = person.league?.leagueId ?? 0n;
  if (!known) return begin(person);
  if (known.league !== league) return { ...begin(person), daily: 0, weekly: 0, total: 0 };
  const day = today();
  if (known.day === day) return known;
  return { ...known, day, daily: 0, weekly: mondayOf(known.day) === mondayOf(day) ? known.weekly : 0 };
}

/** Somebody has done something for his league. He can spend it there. */
export function contribute(game: GameServer, playerId: bigint, amount: number): void {
  const person = registerOf(game).find(playerId);
  if (!person?.league || amount <= 0) return;
  const { daily, total, weekly, ...known } = earnedBy(game, person);
  const earned = { ...known, daily: daily + amount, weekly: weekly + amount, total: total + amount, time: now() };
  bookOf(game).set(playerId, earned);
  const leagueContribution = person.league.leagueContribution + amount;
  const role = game.roles.find(({ id }) => id === playerId);
  const resident = registerOf(game).residents.find(({ player }) => player.id === playerId);
  if (role) game.change(role, () => role.store.put('CmdPlayerLeagueInfo', { leagueContribution }));
  else if (resident) resident.league = { ...person.league, leagueContribution };
}
