import { CmdChatSubType, CmdEnumChatRoom } from '../../../src/netProto/CmdInterface';
import type { GameServer } from '../GameServer';
import { keyed } from '../requests';
import { say, wordsOf } from './chat';
import type { League } from './leagues';
import type { Person } from './persons';

const { ChatRoom_UNION: LEAGUE } = CmdEnumChatRoom;

/** What members of any league say while somebody plays in it. */
export const TALK = [
  'Who needs help? I have a free hand, and a second one.',
  'I gave a little to the league. My purse is lighter, and I am a little taller.',
  'There is soup in my castle. #23#',
  'My scouts have found a beast. It has found them, too.',
  'Who wants blueprints? I have two to spare.',
  'Back from the fields with full carts!',
  'Our flag looks good on the map.',
  'Has somebody borrowed my ladder again?',
  "Let's rally together tonight!",
  'I am off to bed. Wake me if the wall falls.',
  'The beast has taken my hat. It suits the beast.',
  'Our fort has a draught. I have asked it to stay outside.',
  'Who counted the spoons? There is one too many.',
  'Small gifts build big forts. Mine was very small.',
  'Ready for a rally in ten minutes. My boots are still wet.',
  'Thanks for all the help! My walls grow faster than my hedge.',
];

export const chat = (game: GameServer, league: Pick<League, 'id'>, speaker: Person, turn: number): void =>
  reply(game, league, speaker, TALK[turn % TALK.length]!);

export const reply = (game: GameServer, { id }: Pick<League, 'id'>, speaker: Person, words: string): void =>
  say(game, LEAGUE, String(id), wordsOf(speaker, words));

/** Tells all members in their chat what has happened, by the key of a text. It comes after the answer that is under way. */
export function tellMembers(
  game: GameServer,
  { id }: Pick<League, 'id'>,
  key: string,
  ...values: readonly (string | number)[]
): void {
  const cmdChatContent = { content: keyed(key, ...values), cmdChatSubType: CmdChatSubType.chatroom_common };
  setImmediate(() => say(game, LEAGUE, String(id), { playerId: -1n, cmdChatPlayerInfo: null, cmdChatContent }));
}
