/*
 * Drives ModelChat and its rooms through a simulated server, from rows in the player's store to
 * the texts and cards that views would draw. The tests share one client and one chat, set up anew
 * before each of them with rooms emptied. Small builders make rows, one helper pushes them and
 * counts view updates, and another plays the server's archive and notes the questions asked. Time
 * is simulated, so pushes and changes take effect only after it has been advanced.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { writeJson } from '../../framework/utils/json';
import { CmdChatSubType, CmdEnumChatRoom } from '../../netProto/CmdInterface';
import type { CmdChatItem, CmdChatPublic } from '../../netProto/messages';
import { wordsIn } from '../../uikit';
import { Game } from '../Game';
import { ObjChatRoom } from './chat/ObjChatRoom';
import type { ModelChat } from './ModelChat';

const { ChatRoom_World: WORLD, ChatRoom_UNION: LEAGUE } = CmdEnumChatRoom;
const { chatroom_common: COMMON, chatroom_player: TYPED } = CmdChatSubType;

let client: Player;
let chat: ModelChat;

beforeEach(async () => {
  client = await enterGame();
  chat = Game.ModelMgr.ModelChat;
  // As if nobody had said anything yet
  await Game.ModelMgr.onExitGame();
  // Leaving takes the server's time away as well. Without it showSystemTips stays silent, and
  // isCaneSendChat would reckon from 0.
  Game.ModelMgr.ModelTime.setServerTimeByPlayerEnter(Math.floor(Date.now() / 1000));
});

const person = { id: 5n, name: 'Noor', gender: 2, level: 9, img: '', headFrameRefId: 0 };
/**
 * The time of sending follows the id unless given, so order by id and order by time agree.
 */
const message = (id: number, kind = WORLD, sendTime = id): CmdChatPublic => ({
  id: BigInt(id),
  chatRoomId: '-1',
  cmdEnumChatRoom: kind,
  serverId: 0,
  cmdChatItem: item(`${id}`, { id: BigInt(id), sendTime }),
});
/**
 * By default words typed by player 5. The game itself speaks as player -1, which decides whether
 * markup counts.
 */
const item = (content: string, more: Partial<CmdChatItem> = {}, cmdChatSubType = TYPED): CmdChatItem => ({
  id: 1n,
  playerId: 5n,
  sendTime: 1,
  cmdChatPlayerInfo: null,
  cmdChatContent: { content, cmdChatSubType },
  ...more,
});

const ids = (room: ObjChatRoom): number[] => room.getTlCmdChatContent().map((record) => Number(record.cmdChatItem.id));
/**
 * Both ends belong to it: 981 to 1020 are 40 ids.
 */
const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** Has the server bring messages in one push, and counts how often views are told. */
async function receive(room: ObjChatRoom, messages: readonly CmdChatPublic[]): Promise<number> {
  let updates = 0;
  room.eventHelp.addFunctionListener('UpDateChat', () => updates++);
  // The rows are put while the push is made, so they travel together and may cause just one
  // update.
  client.player.push('CmdChatPublicBroMsg', () => {
    for (const each of messages) client.player.store.put('CmdChatPublic', each, each.id);
    return {};
  });
  await advance(100);
  return updates;
}

/** Has the server keep these messages, and count what it is asked. */
function keep(all: readonly number[]): unknown[] {
  const asked: unknown[] = [];
  client.server.answers.CmdChatGetContentReqMsg = ({ chatContentId, chatRoomId, number }, { store }) => {
    asked.push([chatContentId, chatRoomId, number]);
    // The newest ones below the given id, or the newest of all without one. Asked for 20 before
    // 1001 out of 900 to 1000, it gives 981 to 1000.
    const older = all.filter((id) => !chatContentId || id < chatContentId).slice(-number);
    for (const id of older) store.put('CmdChatPublic', message(id), id);
    return {};
  };
  return asked;
}

// What a room holds when it opens, pages back, is emptied or opens once more.
describe('rooms', () => {
  // The limit lies between 20 and 21: with 20 messages the room asks for 20 older than its oldest,
  // with 21 it asks nothing. Messages that come in reverse must still end up in order.
  it.each([
    { there: 20, asked: [[1001n, '-1', 20]], shown: range(981, 1020) },
    { there: 20, isReversed: true, asked: [[1001n, '-1', 20]], shown: range(981, 1020) },
    { there: 21, asked: [], shown: range(1001, 1021) },
  ])('open with $there messages after $asked.length questions', async ({ there, asked, isReversed, shown }) => {
    const questions = keep(range(900, 1000));
    const room = chat.getOrCreateObjChatRoom(WORLD, '-1');
    const messages = range(1001, 1000 + there).map((id) => message(id));
    expect(await receive(room, isReversed ? messages.reverse() : messages)).toBe(1);
    expect([await room.prepare_cor(), questions, ids(room)]).toEqual([true, asked, shown]);
  });

  // Of 26 messages the first 20 are 1007 to 1026, and six more reach 1001. Six were asked for and
  // six came, so the room can't know yet that this was the end; only an answer with fewer tells
  // it.
  it('page back until the server has less than was asked for, and have nothing twice', async () => {
    const asked = keep(range(1001, 1026));
    const room = chat.getOrCreateObjChatRoom(WORLD, '-1');
    expect(await room.prepare_cor()).toBe(true);
    expect([ids(room), room.getIsNoHistory()]).toEqual([range(1007, 1026), false]);
    // Two at once ask for the same
    await Promise.all([room.requestHistory(6), room.requestHistory(6)]);
    expect([ids(room), room.getIsNoHistory()]).toEqual([range(1001, 1026), false]);
    await room.requestHistory();
    await room.requestHistory();
    // Opening once and paging four times makes five calls, but only four questions.
    expect([room.getIsNoHistory(), asked.length]).toEqual([true, 4]);
  });

  // Emptying the room leaves the rows in the cache. The second opening must bring 1001 to 1003
  // back although they are nothing new there.
  it('show what the cache knows already again after they were emptied', async () => {
    keep(range(1001, 1003));
    const room = chat.getOrCreateObjChatRoom(LEAGUE, '-1');
    await room.prepare_cor();
    Game.ModelMgr.ModelLeague['onChangePlayerLeagueInfo']();
    expect([ids(room), room.getIsReady()]).toEqual([[], false]);
    expect([await room.prepare_cor(), ids(room)]).toEqual([true, [1001, 1002, 1003]]);
  });

  it('stay unready when the server doesn’t answer, and keep 100 messages when they open again', async () => {
    const room = chat.getOrCreateObjChatRoom(WORLD, '-1');
    client.server.misbehaviour.refuse = { name: 'CmdChatGetContentReqMsg', content: '' };
    expect([await room.prepare_cor(), room.getIsReady()]).toEqual([false, false]);
    await receive(
      room,
      range(1001, 1130).map((id) => message(id)),
    );
    await room.prepare_cor();
    await room.requestHistory();
    // The first opening that succeeds keeps all 130 messages. Only the next one cuts them down to
    // the newest 100, which are 1031 to 1130.
    expect([room.getIsNoHistory(), room.getTlCmdChatContent().length]).toEqual([true, 130]);
    await room.prepare_cor();
    expect(ids(room)).toEqual(range(1031, 1130));
    // This list is cut on its own: addCmdChatContent keeps the last 99 and appends the new one,
    // whatever the room holds.
    expect(chat.tlNewCmdChatContent.map(({ id }) => Number(id))).toEqual(range(1031, 1130));
  });

  // Rallies and trades aren't chat rows. ModelChat turns them into records of the league's room
  // and replaces or removes these when the row changes.
  it('show rallies and trades of the league as they stand', async () => {
    const { player } = client;
    const room = chat.getOrCreateObjChatRoom(LEAGUE);
    const rally = {
      toX: 4,
      toY: 5,
      worldType: 101,
      canJoin: true,
      level: 7,
      name: 'Harrow',
      startTime: 9,
      cmdBasePlayer: person,
      zoneId: 3,
    };
    player.put('CmdLeagueMassChat', { leagueMassId: 3, ...rally }, 3);
    player.put('CmdLeagueMassChat', { leagueMassId: 4, ...rally }, 4);
    const trade = { exchangeRefId: 500_106, beExchangeRefId: 500_108, exchangeTime: 9, exchangeType: 1, cmdBasePlayer: person };
    player.put('CmdExchange', { exchangeId: 3, cmdExchangeStatus: 1, ...trade }, 3);
    // The room must have the entries before they change, otherwise replacing and removing would
    // have nothing to work on.
    await advance(100);
    player.put('CmdLeagueMassChat', { canJoin: false }, 3);
    player.remove('CmdLeagueMassChat', { leagueMassId: 4 }, 4);
    player.put('CmdExchange', { cmdExchangeStatus: 3 }, 3);
    await advance(100);
    expect(room.getTlCmdChatContent()).toMatchObject([
      {
        chatMassInfo: { name: '发起了Lv.7Harrow的集结', x: 4, y: 5, canJoin: false },
        cmdChatItem: { playerId: 5n, cmdChatPlayerInfo: { zoneId: 0 } },
      },
      { exchengInfo: { desc: expect.stringMatching(/^提供.+交换.+$/), status: '已交换' } },
    ]);
  });
});

// How the content of a message becomes plain words, markup or a card, depending on who sent it.
describe('messages', () => {
  // The JSON of a card: a key into a list of texts, what a click needs, and values for the text.
  const card = (key: string, click: unknown, param: unknown): string =>
    writeJson({ click, content: { fileName: 'mLChat', keyName: 'key', key, fieldName: 'value' }, param });
  const shown = (each: CmdChatItem): string => wordsIn(ObjChatRoom.adjustCmdChatContent(each)!.shown);

  it.each([
    { what: 'a picture', text: '<img src="http://evil.test/a.png"/>', type: TYPED },
    { what: 'a picture that claims to come from the game', text: '<img src="http://evil.test/a.png"/>', type: COMMON },
    {
      what: 'a picture within a text for all languages',
      text: writeJson({ content: { key: '<img src="http://evil.test/a.png"/>' } }),
      type: COMMON,
    },
    {
      what: 'markup in pieces',
      text: writeJson({ content: { key: '[%ssize=900]Hi' }, param: [{ key: '' }] }),
      type: COMMON,
    },
    { what: 'huge letters', text: '[size=900]Hi[/size]', type: TYPED },
    { what: 'a card without its list', text: card('mail', [{ mailId: 1 }], 5), type: COMMON },
    { what: 'a card without a click', text: card('mail', 'x', [{ shareType: 1 }]), type: COMMON },
    { what: 'a text whose key is a record', text: writeJson({ content: { key: { toString: null } } }), type: COMMON },
    { what: 'an empty card', text: card('league', [], []), type: COMMON },
  ])('of players who send $what are plain words', ({ text, type }) => {
    const hostile = item(text, {}, type);
    // Who sent it counts, not the type it claims: what is drawn equals the words as read, with
    // nothing taken for markup, and no card comes of it.
    expect([shown(hostile), chat.isShare({ cmdChatItem: hostile })]).toEqual([chat.parseContent_cmdChat(hostile), false]);
  });

  it('have emoji, and markup where the game itself speaks', () => {
    expect(shown(item('a < b #1#'))).toBe('a < b \ufffc');
    expect(shown(item('<font color="#ff0000">Hi</font>', { playerId: -1n }))).toBe('Hi');
    expect(ObjChatRoom.adjustCmdChatContent({ ...item(''), cmdChatContent: null })).toBeUndefined();
    // Pictures turn into numbered slots with a space on both sides, a line break into one space,
    // and the entity into its sign. The tags are listed in the order of their slots.
    const { strContent, regList } = ObjChatRoom.parseChatContentImg('a<img src="1"/>\r\n&lt;<img src="2"/>');
    expect([strContent, regList]).toEqual(['a {0}  < {1} ', ['<img src="1"/>', '<img src="2"/>']]);
  });

  it.each([
    { key: 'worldBuild', param: [{ shareType: 0 }, { key: 'Lv. 3 [OAK] Bram' }], title: '分享Lv. 3 [OAK] Bram' },
    {
      key: 'worldBuild',
      param: [{ shareType: 0, type: 2 }, { key: 'Bram' }, { type: 2, key: 'player' }],
      title: '分享Bram的City',
    },
    {
      key: 'league',
      param: [{ shareType: 2 }, { key: 'Bram' }, { key: 'Oak' }],
      title: 'Bram诚邀各位酋长加入Oak，一起共建联盟！',
    },
    { key: 'mail', param: [{ shareType: 1, mailName: 'Bram' }], title: '分享战报', mailName: 'VS:Bram' },
    {
      key: 'mail',
      param: [{ shareType: 1, type: 3, invesType: 5, mailName: 'Bram' }],
      title: '分享侦查报告',
      mailName: '被侦查:Bram',
    },
  ])('that share something are cards: $title', ({ key, param, title, mailName }) => {
    // The id is above 2^53: read as an ordinary number it would be rounded to 9007199254740992 and
    // point to another mail.
    const cmdChatItem = item(card(key, [{ mailId: 9_007_199_254_740_993n, icon: 'a.png', odd: {} }], param), {}, COMMON);
    expect([chat.isShare({ cmdChatItem }), ObjChatRoom.adjustCmdChatContent(cmdChatItem)!.words]).toEqual([true, title]);
    const { tlClickParam, tlParam } = chat.getContentObj({ cmdChatItem })!;
    // The first param is merged into the click's values, with the mail's name replaced by the one
    // to show, and a value that is a record is dropped. The other params stay as they are.
    expect(tlClickParam).toEqual([{ ...param[0], mailId: 9_007_199_254_740_993n, icon: 'a.png', ...(mailName && { mailName }) }]);
    expect(tlParam).toEqual(param.slice(1));
  });

  // Blanks are ignored and the wide comma will do. A leading 0 rules a number out, and the size of
  // the map still belongs to it: 256 is a place, 257 isn't.
  it.each([
    { text: ' 12 ， 34 ', place: { x: 12, y: 34 } },
    { text: '0,4', place: undefined },
    { text: '4,07', place: undefined },
    { text: '256,1024', place: { x: 256, y: 1024 } },
    { text: '257,4', place: undefined },
    { text: 'at 4,5', place: undefined },
  ])('may be a place: "$text"', ({ text, place }) => expect(chat.checkIsPos(text)).toEqual(place));
});

it('lets the player write now and then, and no markup', async () => {
  const { tips } = client;
  const now = Game.ModelMgr.ModelTime.serverTime!;
  // More than 5 seconds must have passed, so exactly 5 is too early and brings the first of the
  // tips below.
  const can = [5, 6].map((ago) => {
    chat.chatLastSentTime = now - ago;
    return chat.isCaneSendChat();
  });
  expect(can).toEqual([false, true]);
  // Chinese letters count twice, so 76 of them make 152 and exceed 150. Some forbidden words are
  // only starred out, without a tip, while others refuse the whole text. An empty text passes as
  // it is, and only undefined means refused.
  const texts = ['x'.repeat(150), 'x'.repeat(151), '长'.repeat(76), 'a&b', 'a臭咸鱼', '岑琼瑞', ''].map((text) =>
    chat.checkChatStr(text),
  );
  expect(texts).toEqual(['x'.repeat(150), undefined, undefined, undefined, 'a***', undefined, '']);
  expect(tips).toEqual([
    '发送太频繁，请稍后再试',
    '字数限制150个...',
    '字数限制75个...',
    '聊天内容不能含有特殊字符',
    '聊天内容不能包含违规字!',
  ]);
});

it('puts what waits for the player before the messages of its tab', async () => {
  const { player } = client;
  const first = (tab?: number): string | undefined => chat.getFlowMsgFirst(tab)?.ref.key;
  const put = async (type: number): Promise<void> => {
    // The type is also the key, so there is one waiting message of each type.
    player.put('CmdFlowMessage', { type, refId: type, cmdBasePlayer: person }, type);
    await advance(100);
  };
  expect([first(), chat.RDFlowMsgHave()]).toEqual([undefined, false]);
  await put(1);
  expect([first(), first(1), first(2)]).toEqual(['league_invite', 'league_invite', undefined]);
  // Nobody below level 10 moves his city
  await put(2);
  expect(first(2)).toBeUndefined();
  player.put('CmdPlayer', { level: 10 });
  player.put('CmdPlayerLeagueInfo', { leagueId: 3n, code: 'OAK', leagueName: 'Oak', leagueLevel: 1 });
  await advance(100);
  // The invitation into a league is still in the store, but no longer offered to a player who has
  // one. What is shown is chosen on reading.
  expect([first(), first(1), first(2)]).toEqual(['league_move_invite_1', undefined, 'league_move_invite_1']);
});

it('has the game itself say something now and then, but not before the login', async () => {
  const room = chat.getOrCreateObjChatRoom(WORLD, '-1');
  const all = Game.RefMgr.RefSystemChatTips.getTlRef().length;
  // Allows 300 seconds for each text. showSystemTips takes a text out of its list when it says it,
  // so none comes twice before all have had their turn.
  await advance(all * 300_000);
  const said = room.getTlCmdChatContent();
  expect(said[0]).toMatchObject({ chatRoomId: '-1', cmdChatItem: { playerId: -1n } });
  expect(new Set(said.map(({ cmdChatItem }) => cmdChatItem.cmdChatContent!.content)).size, 'words that differ').toBe(all);
  await Game.ModelMgr.onExitGame();
  // Leaving doesn't stop the loop begun in onInitGame. It keeps running, and the missing server
  // time is what keeps it quiet.
  await advance(300_000);
  expect(room.getTlCmdChatContent()).toEqual([]);
});
