import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { harvest } from '../city/work';
import { leagueOf } from '../people/leagues';
import { notePower } from '../player/power';
import { effectOf, setSupport, supportFrom } from '../player/support';
import type { Support } from '../player/support';
import { remind } from '../reminders';
import { noteResearch } from './giving';
import { holdingsOf } from './holdings';
import type { Holdings } from './holdings';
import { LEARNED, welcomeGifts } from './presents';
import { settle, strengthOf } from './research';
import { giveToAll } from './sharing';

const SOURCE = 'league';
const NONE: Support = { effects: [] };

// Effects that clients reckon with
const GOLD = [1, 1] as const;
const CHEAPER_RESEARCH = [4, 1] as const;

/** What a league has in common, with all that it has learned meanwhile. Each new level brings members a present. */
export function upToDate(game: GameServer, league: bigint): Holdings {
  const holdings = holdingsOf(game, league);
  for (const key of settle(holdings)) giveToAll(game, league, LEARNED, JSON.stringify({ fileName: 'leagueTech', key }));
  return holdings;
}

const supportFor = (game: GameServer, { store }: Role): Support =>
  leagueOf(store) ? strengthOf(holdingsOf(game, leagueOf(store))) : NONE;

/** A member has what his league has researched, and nobody else does. Tells him nothing of it. */
export function support(game: GameServer, role: Role): void {
  const { store } = role;
  // Until now, dwellings have yielded something else
  harvest(store);
  setSupport(store, SOURCE, supportFor(game, role));
  if (leagueOf(store)) welcomeGifts(game, store);
  store.put('CmdEffect', { baseGoldAdd: effectOf(store, ...GOLD) });
  store.put('CmdTechConsume', { techConsumeadd: effectOf(store, ...CHEAPER_RESEARCH) });
  notePower(store);
  remind(store);
}

/** The same once something has changed, as members see it. */
export function supportMember(game: GameServer, role: Role): void {
  const league = leagueOf(role.store);
  if (league) noteResearch(role.store, upToDate(game, league));
  if (supportFor(game, role) !== (supportFrom(role.store, SOURCE) ?? NONE)) game.change(role, () => support(game, role));
}
