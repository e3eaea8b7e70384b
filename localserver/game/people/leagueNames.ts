import { CmdLeagueCheckField } from '../../../src/netProto/CmdInterface';
import { isTold, namesOf } from '../../interpreter';
import { rowsOf, settingsIn } from '../../tables';
import type { GameServer } from '../GameServer';
import { keyed, Refusal } from '../requests';
import { leaguesOf } from './LeagueBook';
import type { League } from './leagues';
import { areAlike, nameFrom } from './names';

const { codeLength, nameCharacterRange } = settingsIn<{ codeLength: number; nameCharacterRange: readonly [number, number] }>(
  'leagueConfig',
);
const badges = new Set(rowsOf<{ icon: string }>('leagueBadge').map(({ icon }) => icon));
const colors = new Set(rowsOf<{ id: number }>('leagueColor').map(({ id }) => id));

const CODE = new RegExp(`^[a-z0-9]{${codeLength}}$`, 'i');

type Word = 'name' | 'code';

const fitted = (kind: Word, text: string): string | undefined => {
  const [least, most] = nameCharacterRange;
  if (kind === 'name') return nameFrom(text, most, least);
  return CODE.test(text.trim()) ? text.trim() : undefined;
};

/** What players can't tell apart is the same. `own` may keep its words. */
function isTaken(game: GameServer, kind: Word, word: string, own?: League): boolean {
  if (own && namesOf(own[kind]).includes(word)) return false;
  const others = leaguesOf(game).all.filter(({ id }) => id !== own?.id);
  return isTold(word) || others.flatMap((league) => namesOf(league[kind])).some((each) => areAlike(each, word));
}

/** 1 for a word that a league can take, 0 for one that none can, and -1 where another one has it. */
export function check(game: GameServer, field: number, text: string, own?: League): 1 | 0 | -1 {
  const kind = field === CmdLeagueCheckField.CmdLeagueCheckField_code ? 'code' : 'name';
  const word = fitted(kind, text);
  if (!word) return 0;
  return isTaken(game, kind, word, own) ? -1 : 1;
}

export interface Wanted {
  readonly name: string;
  readonly code: string;
  readonly icon: string;
  readonly color: number;
  readonly levelLimit: number;
}

/** By what others are to know a league, as it can be. Refuses what can't. */
export function fit<W extends Wanted>(game: GameServer, wanted: W, own?: League): W {
  const name = own?.name === wanted.name ? wanted.name : fitted('name', wanted.name);
  const code = own?.code === wanted.code ? wanted.code : fitted('code', wanted.code);
  if (!name) throw new Refusal(keyed('name_bad'));
  if (!code) throw new Refusal(keyed('league_code_bad'));
  if (isTaken(game, 'name', name, own) || isTaken(game, 'code', code, own)) throw new Refusal(keyed('name_taken'));
  const isKnown = badges.has(wanted.icon) && colors.has(wanted.color);
  if (!isKnown || !(wanted.levelLimit >= 1)) throw new Refusal(keyed('no_such'));
  return { ...wanted, name, code };
}
