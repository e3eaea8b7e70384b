/*
 * Checks that made-up people's names and lines reach each player in his language, while what
 * players write stays untouched. The first test goes through the word lists, the second through
 * the choice of a language, and the third plays a game against the server, switching the player
 * from English to Chinese halfway.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../tests/kit/game';
import { CmdChatSubType, CmdEnumChatRoom } from '../src/netProto/CmdInterface';
import { GameCacheMgr } from '../src/framework/cache/GameCacheMgr';
import { Game } from '../src/script/Game';
import { linesOf } from './game/people/chat';
import { LEAGUES } from './game/people/leagues';
import { TALK } from './game/people/leagueTalk';
import { registerOf } from './game/people/register';
import { REPLIES } from './game/people/replies';
import { LEAGUE, SMALL_TALK, WAR, WORLD } from './game/people/talk';
import { CALLINGS } from './game/people/callings';
import { languageFor, speech, tellIn, typed } from './interpreter';
import { NAMES, PHRASES, WRITINGS } from './phrasebook';

const CHINESE = /\p{Script=Han}/u;

it('has all that made-up people say in Chinese, and a name for each that nobody else has', () => {
  // Lines listed as the third part of a phrase are excused from having Chinese.
  const foreign = PHRASES.flatMap(([, , other]) => other ?? []);
  const talk = [WORLD, SMALL_TALK, WAR, LEAGUE].flat().map(([, words]) => words);
  const letters = LEAGUES.flatMap((league) => [league.name, league.externalAnnoucement, league.internalAnnoucement]);
  // Lines without a Latin letter, such as a lone face, have nothing to translate.
  const said = [...talk, ...TALK, ...Object.values(REPLIES).flat(), ...letters].filter((words) => /[a-z]/i.test(words));
  const untold = said.filter((words) => !foreign.includes(words) && !CHINESE.test(tellIn('zh', speech(words)).content));
  expect(untold).toEqual([]);
  // The interpreter keeps these pairs in maps, and one from Chinese back to English. A word
  // occurring twice would overwrite an entry there, and a name could lead back to the wrong
  // person.
  const known = [...NAMES, ...CALLINGS, ...PHRASES, ...WRITINGS].flatMap(([en, zh]) => [en, zh]);
  expect(new Set(known).size).toBe(known.length);
});

// The address goes before the browser, and of the browser's list only the beginning counts:
// `de-DE,zh;q=0.9` gives English although Chinese is in it.
it.each([
  ['', 'zh-TW,zh;q=0.9,en;q=0.8', 'zh'],
  ['', 'de-DE,zh;q=0.9', 'en'],
  ['?as=veteran&lang=en-US', 'zh-CN', 'en'],
  ['?lang=zh-CN', 'en-US', 'zh'],
])('speaks to a page "%s" in a browser for %s in %s', (address, wanted, language) => {
  const headers = { referer: `http://local.test/${address}`, 'accept-language': wanted };
  expect(languageFor({ headers, query: new URLSearchParams() })).toBe(language);
});

it('shows the same person to each player by a name that he can read, finds him by both, and leaves alone what players write', async () => {
  const { player, server } = await enterGame();
  const [bram] = registerOf(server).hosts;
  const { id } = bram!.player;
  const nameNow = async () => (await Game.AppNetwork.send('CmdPlayerBaseInfoReqMsg', { playerId: id }))!.cmdBasePlayer!.name;
  const find = async (searchCondition: string) =>
    (await Game.AppNetwork.send('CmdFriendSearchReqMsg', { searchCondition }))!.tlCmdFriendRecommendInfo?.basePlayer.id;
  expect([await nameNow(), await find('布拉姆'), await find('bram')]).toEqual(['Bram', id, id]);
  // From here on the same requests are answered in Chinese, yet the search still finds the person
  // by either name.
  player.language = player.store.language = 'zh';
  expect([await nameNow(), await find('布拉姆'), await find('bram')]).toEqual(['布拉姆', id, id]);
  // All would be told in another language
  const taken = ['布拉姆', 'Tonight', 'Ivo, Bram'];
  // None of these may be free for a player to take. In "Ivo, Bram" one known name is enough, as
  // the interpreter splits lists at the comma.
  expect(taken.filter((name) => !registerOf(server).hasNamed(name))).toEqual([]);

  const say = (content: string, cmdChatSubType: CmdChatSubType) =>
    server.answers.CmdChatSendContentReqMsg!(
      { cmdEnumChatRoom: CmdEnumChatRoom.ChatRoom_World, cmdChatContent: { content, cmdChatSubType } } as never,
      player,
    );
  // Text that begins with a brace is treated as a card: just the quoted words that are known names
  // get swapped, and the rest stays.
  const card = (name: string) => `{"content":{"fileName":"mLChat","key":"league"},"param":[{"key":"${name}"}]}`;
  say(card('布拉姆'), CmdChatSubType.chatroom_common);
  const last = () => linesOf(server, '-1').at(-1)!;
  // The card came in with the Chinese name but is kept with the English one, so that it can be
  // told to each reader in his language.
  expect(last().cmdChatItem.cmdChatContent!.content).toBe(card('Bram'));
  expect(tellIn('zh', last(), server.schema).cmdChatItem.cmdChatContent!.content).toBe(card('布拉姆'));
  // The same words with and without `isMadeUp`: the player's own line comes back unchanged, the
  // other is translated around its face, which is split off and put back with its space.
  const own = { content: 'It worked!', cmdChatSubType: CmdChatSubType.chatroom_player };
  expect([tellIn('zh', own), tellIn('zh', speech('It worked! #6#')).content]).toEqual([own, '成功了！ #6#']);
  expect(GameCacheMgr.instance.get('CmdPlayer')!.name).toBe('Mira');

  // Title and content are marked as typed and stay, even with a known name in the title; the
  // league's name is still translated. The match is partial because `typed` adds a field of its
  // own.
  const letter = { title: 'Bram, bring the ladder', content: 'Hello!', leagueName: 'Oak League' };
  expect(tellIn('zh', typed(letter, 'title', 'content'))).toMatchObject({ ...letter, leagueName: '橡树联盟' });
});
