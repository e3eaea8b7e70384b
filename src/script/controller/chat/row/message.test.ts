/*
 * Draws chat lines of many kinds into one row of the `chat` package and compares the page and
 * texts that the row then shows. `lineOf` builds plain lines, `card` and `rules` write the JSON of
 * cards, and `openRow` enters the game and returns the row with `show`, which draws a line and
 * reads the row back. The table `cases` runs through a single row in both directions, so that
 * leftovers of one kind would appear in another. The later tests click what the row offers and
 * look at what was called, requested or opened.
 */
import { expect, it, vi } from 'vitest';
import { tap, texts } from '../../../../../tests/kit';
import { enterGame, overCity, settled } from '../../../../../tests/kit/game';
import { boot } from '../../../../framework/boot';
import { FW } from '../../../../framework/FW';
import { CmdChatSubType } from '../../../../netProto/CmdInterface';
import type { CmdChatPlayerInfo } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { showChatLine } from './message';
import type { ChatLine, ChatList } from './message';

const { chatroom_common: CARD, chatroom_player: TYPED } = CmdChatSubType;
/**
 * Has to be above zero and not the player's own id. `showChatLine` puts ids of zero or less in the
 * middle and the player's own on the right, while the tests read and tap the controls of the left
 * side.
 */
const BRAM = 77n;

const speaker = {
  cmdBasePlayer: { id: BRAM, name: 'Bram', gender: 1, level: 38, img: '', headFrameRefId: 0 },
  zoneId: 0,
  cmdPlayerLeagueInfo: null,
  chatBubbleRefId: 0,
  flag: 0,
  time: 0,
} satisfies CmdChatPlayerInfo;

let lastId = 0n;
const lineOf = (content: string, cmdChatSubType = TYPED, playerId = BRAM): ChatLine => ({
  cmdChatItem: { id: ++lastId, playerId, sendTime: 600, cmdChatPlayerInfo: speaker, cmdChatContent: { content, cmdChatSubType } },
});

/**
 * `click` goes in as raw text, because `JSON.stringify` throws on a bigint and a plain number
 * would lose digits of `LONG`. `param` does pass through it, so it can hold no bigint.
 */
const card = (key: string, click: string, ...param: object[]): string =>
  `{"click":[${click}],"content":{"fileName":"mLChat","keyName":"key","key":"${key}","fieldName":"value"},"param":${JSON.stringify(param)}}`;

async function openRow() {
  Object.assign(boot, { _useTranslate_: 1, _translateRelay_: 'https://relay' });
  const client = await enterGame();
  await FW.PackageMgr.addUIPackage('chat');
  const row = overCity('ui://chat/组件_聊天_消息');
  row.width = 624;
  const list: ChatList = { room: 1, refresh: () => {} };
  const show = (line: ChatLine): string[] => {
    showChatLine(row, line, list);
    // Both conditions are needed: `showChatLine` returns early for words of the game and leaves
    // '翻译' as the former line had set it, so the controller may still be on while its button is
    // out of sight.
    const sign = row.tmc('翻译').isOn && row.tm('按钮_翻译左').reallyShown ? ['?'] : [];
    return [row.tmc('类型').selectedPage, ...texts(row), ...sign];
  };
  return { ...client, row, show };
}

const NAME = ['Bram', 'Lv. 38'];
/**
 * Names one cell of a table by file, key and field. With the field `key` the row shows the word
 * found there, 'shijieBoss'; with `text` the JSON itself is expected.
 */
const rules = (fieldName: string): string =>
  JSON.stringify({ content: { fileName: 'help', keyName: 'key', key: 'shijieBoss', fieldName } });
/** No number of JavaScript is as long. */
const LONG = 9_007_199_254_740_993n;

/**
 * After the line come the page of '类型', the texts in the order of the row, and '?' where a
 * translation is offered. A place has no '?', since `showWords` hands an empty string to the
 * translation then. Words of the game have no name, because they are drawn before `showSpeaker` is
 * reached.
 */
const cases: [what: string, line: ChatLine, ...shown: string[]][] = [
  ['words', lineOf('Good morning'), '聊天', ...NAME, 'Good morning', '?'],
  ['markup', lineOf('<img src="x"/> [color=red]Hi'), '聊天', ...NAME, '<img src="x"/> [color=red]Hi', '?'],
  ['a place', lineOf(' 5，7 '), '坐标', ...NAME, 'x:5 y:7'],
  ['no place', lineOf('0,5'), '聊天', ...NAME, '0,5', '?'],
  ['words of the game', lineOf('Rain', TYPED, -1n), '聊天', '【系统】Rain'],
  ['a word of a table', lineOf(rules('key'), CARD, -1n), '聊天', '【系统】shijieBoss'],
  ['a page of a table', lineOf(rules('text'), CARD), '聊天', ...NAME, rules('text'), '?'],
  ['broken JSON', lineOf('{"click":', CARD), '聊天', ...NAME, '{"click":', '?'],
  [
    'something on the map',
    lineOf(card('worldBuild', '{"x":12,"y":34}', { shareType: 0 }, { key: 'Lv. 3' }, { key: 'Wolves' }), CARD),
    '分享',
    ...NAME,
    '分享Lv. 3Wolves',
    '坐标: x:12 y:34',
  ],
  [
    'somebody with an odd name',
    lineOf(card('worldBuild', '{"x":12,"y":34}', { shareType: 0 }, { key: 'A&B <3 %s' }), CARD),
    '分享',
    ...NAME,
    '分享A&B <3 %s',
    '坐标: x:12 y:34',
  ],
  [
    'a report',
    lineOf(
      card('mail', `{"mailId":3,"playerId":${LONG}}`, { shareType: 1, mailType: 1, mailName: 'Wolves', isWin: '胜利' }),
      CARD,
    ),
    '分享',
    ...NAME,
    '分享战报',
    'VS:Wolves',
    '胜利',
  ],
  [
    'an invitation',
    lineOf(card('league', `{"leagueId":${LONG}}`, { shareType: 2 }, { key: 'Yara' }, { key: 'Oak League' }), CARD),
    '分享',
    ...NAME,
    'Bram invites you to Oak League',
    '加入',
  ],
  [
    'a call for help',
    lineOf(card('majorCityHelp', '{"worldZoneId":1001}', { shareType: 3 }, { key: 1001 }), CARD),
    '分享',
    ...NAME,
    'Help! Frostgate (Watchtower II) is under attack.',
    '前往',
  ],
  [
    'a rally',
    {
      ...lineOf(''),
      chatMassInfo: { name: 'Wolves', icon: '', x: 1, y: 2, canJoin: true, leagueMassId: 7, worldType: 1, level: 1 },
    },
    '集结',
    ...NAME,
    'Wolves',
    '坐标: x:1 y:2',
    '加入',
  ],
  [
    'a trade',
    {
      ...lineOf(''),
      exchengInfo: { desc: 'This for that', status: '交换中', icon: '', beExchangeRef: 1, exchangeId: 5, playerId: BRAM },
    },
    '交换',
    ...NAME,
    '1',
    'This for that',
    '交换',
  ],
];

it('shows each kind of message in the one row, whatever it has shown before', async () => {
  const { show } = await openRow();
  const wanted = cases.map(([what, , ...shown]) => [what, ...shown]);
  const all = (): string[][] => cases.map(([what, line]) => [what, ...show(line)]);
  expect(all()).toEqual(wanted);
  // On the way back each kind follows another one than before: 'a rally' came after 'a call for
  // help' and now comes after 'a trade'.
  expect(cases.toReversed().map(([what, line]) => [what, ...show(line)])).toEqual(wanted.toReversed());
});

it('asks where a player is at home only in the room of several servers', async () => {
  const { row } = await openRow();
  const open = vi.spyOn(Game.CtrlMgr.CtrlPlayerInfo, 'showPanel').mockResolvedValue();
  const line = { ...lineOf('Hi'), serverId: 7 };
  for (const more of [{}, { serverNameOf: () => '' }]) {
    showChatLine(row, line, { room: 1, refresh: () => {}, ...more });
    await tap(row, '按钮_左');
  }
  // `showFace` passes on `serverNameOf && line.serverId`. Without the function that is undefined
  // although the line says 7; with it 7 goes through, even if the name is empty. Two entries for
  // two taps also show that the second drawing replaced the first click handler.
  expect(open.mock.calls.map(([, , serverId]) => serverId)).toEqual([undefined, 7]);
});

it('leads where a card says', async () => {
  const { row, server, show } = await openRow();
  const report = cases.find(([what]) => what === 'a report')!;
  show(report[1]);
  await tap(row.tm('组件_分享_左'), '按钮_透明');
  await settled();
  // The id has to arrive digit by digit: read as a number, 9007199254740993 would become
  // 9007199254740992 and not match.
  expect(server.lastRequest('CmdMailReadElseReqMsg')).toMatchObject({
    targetPlayerId: LONG,
    cmdMailRead: { id: 3 },
    cmdMailTable: 2,
  });
  const invitation = cases.find(([what]) => what === 'an invitation')!;
  show(invitation[1]);
  await tap(row.tm('组件_分享_左'), '按钮_申请加入');
  await settled();
  // `joinLeague` sends nothing for a player who has a league, so this one must have none.
  expect(server.lastRequest('CmdLeagueApplyReqMsg')).toEqual({ id: LONG });
});

it.each([
  card('mail', '{"mailId":3,"playerId":"abc"}', { shareType: 1, mailType: 1, mailName: 'Wolves' }),
  card('mail', '{"mailId":"abc","playerId":5}', { shareType: 1, mailType: 1, mailName: 'Wolves' }),
  card('league', '{"leagueId":"abc"}', { shareType: 2 }, { key: 'Yara' }, { key: 'Oak League' }),
  card('majorCityHelp', '{"worldZoneId":"abc"}', { shareType: 3 }, { key: 'abc' }),
])('leads nowhere by what is no number: %s', async (content) => {
  const { row, server, show } = await openRow();
  show(lineOf(content, CARD));
  // Drops what entering the game has sent, so that only requests caused by the clicks are counted.
  server.received.length = 0;
  // Emitted on all three buttons, whichever of them the card shows, so that a handler on a hidden
  // one is noticed too.
  for (const button of ['按钮_透明', '按钮_申请加入', '按钮_前往'] as const)
    row
      .tm('组件_分享_左')
      .tm(button)
      .emit('click', undefined as never);
  await settled();
  expect(server.received).toEqual([]);
});

// 1e99 counts as an integer in JavaScript, so in `isCell` only the limit on columns stops it. 320
// and 640 lie one step beyond the cell 319, 639, which the test takes as a good one.
it.each(['{"x":1e99,"y":2}', '{"x":"NaN","y":2}', '{"x":1.5,"y":2}', '{"x":-1,"y":2}', '{"x":320,"y":2}', '{"x":2,"y":640}'])(
  'leads to no place that the map hasn’t: %s',
  async (place) => {
    const { row, show } = await openRow();
    const share = (click: string) => show(lineOf(card('worldBuild', click, { shareType: 0 }, { key: 'Wolves' }), CARD)).at(-1);
    // The good place is drawn first, so the row already holds a text and a click for it. The
    // second card has to remove both: its last text is the title, and the tap below must not lead
    // to the former place.
    expect([share('{"x":319,"y":639}'), share(place)]).toEqual(['坐标: x:319 y:639', '分享Wolves']);
    await tap(row.tm('组件_分享_左'), '按钮_透明');
    await settled();
    expect(Game.onWorld).toBe(false);
  },
);
