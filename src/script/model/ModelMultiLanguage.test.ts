/*
 * Runs the language model inside a started game and compares what it gives with the texts of the
 * tables. The first tests feed it messages as servers write them, JSON with `content`, `param` and
 * `click`, and read back what chat, events and names show. The later ones follow the dictionary
 * for tables of activities: it is fetched, applied to rows, saved on the device, and dropped when
 * the saved copy doesn't fit.
 */
import { expect, it } from 'vitest';
import { expectReport, until } from '../../../tests/kit';
import { enterGame, settled, startGame } from '../../../tests/kit/game';
import { storage } from '../../engine';
import { FW } from '../../framework/FW';
import { RefCache } from '../../framework/ref/RefCache';
import { writeJson } from '../../framework/utils/json';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdEvent } from '../../netProto/messages';
import { Game } from '../Game';

/**
 * A function, so that the model is looked up only after the test has started its game.
 */
const texts = (): typeof Game.ModelMgr.ModelMultiLanguage => Game.ModelMgr.ModelMultiLanguage;
/**
 * Its text has two places to fill, a name and a level.
 */
const need = { fileName: 'mL', key: 'need_tech' };
const mine = { fileName: 'worldType', keyName: 'key', key: 'gold' };

// Strings go in as they are, everything else as JSON. A column name of null or "" counts as not
// given. One missing value leaves all places unfilled: with `[null, { key: 5 }]` even the 5 isn't
// put in.
it.each<[what: string, text: unknown, shown: string]>([
  ['a plain text', 'Hello {name}', 'Hello {name}'],
  ['a record without content', {}, ''],
  ['a list', [{}], ''],
  ['a row of its own language', { content: need, param: [{ key: 'Barracks' }, { key: 5 }] }, 'Needs Barracks at level 5'],
  ...[null, ''].map((name): [string, unknown, string] => [
    `a row whose column is ${JSON.stringify(name)}`,
    { content: { ...need, keyName: name, fieldName: name }, param: [{ key: 'Barracks' }, { key: 5 }] },
    'Needs Barracks at level 5',
  ]),
  ['a row whose number is a text', { content: { fileName: 'soldierType', key: '1' } }, 'Infantry'],
  ['another key column and another field', { content: { ...mine, fieldName: 'key' } }, 'gold'],
  ['goods', { content: { fileName: 'resType', key: '11' } }, 'Diamonds'],
  ['values that are missing', { content: need, param: [null, { key: 5 }] }, 'Needs %s at level %s'],
  ['values that are no list', { content: need, param: { key: 5 } }, 'Needs %s at level %s'],
])('shows %s', async (_, text, shown) => {
  await startGame();
  expect(texts().getLanguageContent(typeof text === 'string' ? text : writeJson(text))).toBe(shown);
});

it('keeps no copy of a table in which others look by a column of their own', async () => {
  await startGame();
  // Counted after the start, so that tables loaded by then don't matter.
  const known = RefCache.RefCacheDic.keys.length;
  // Looks the other way round than usual: from the name "City" to the key "player".
  const content = { fileName: 'worldType', keyName: 'name', key: 'City', fieldName: 'key' };
  expect(texts().getLanguageContent(writeJson({ content }))).toBe('player');
  expect(RefCache.RefCacheDic.keys).toHaveLength(known);
});

it('shows the key of a row that is missing', async () => {
  await startGame();
  expect(texts().getLanguageContent(writeJson({ content: { fileName: 'mL', key: 'gone' } }))).toBe('gone');
  // The player sees the key, and the miss is still reported under the table's name.
  expectReport('mL');
});

it('tells what a message of the chat leads to, and shows what players have made up as it is', async () => {
  await startGame();
  const click = [{ mailId: 7, playerId: 5 }];
  // `playerId` is part of the click too, but only `mailId` is listed as something to open.
  expect(texts().getSubChatMsg(writeJson({ content: need, click }))).toMatchObject({
    modeType: 1,
    tlOnClick: ['mailId'],
    tlClickParam: click,
  });
  // A `param` that is no list, a click that is no record and a `content` that is mere text: each
  // makes the whole message count as typed by a player, so its JSON is shown unchanged.
  for (const odd of [{ content: need, param: 5 }, { content: need, click: [5] }, { content: 'need' }])
    expect(texts().getSubChatMsg(writeJson(odd))).toEqual({ content: writeJson(odd), modeType: 0, tlOnClick: [] });
});

it('tells how an event has ended, unless it happens to the player himself', async () => {
  const { server } = await startGame();
  const event = (key: string, result: boolean): CmdEvent => ({
    type: 1,
    msg: writeJson({ content: { fileName: 'mL', key }, param: [{ key: 'Mira' }], click: [{ mailId: 3 }] }),
    cmdGameExtend: {
      clazzName: 'CmdBatterResult',
      message: server.schema.encode('CmdBatterResult', { result }),
    },
  });
  // The result is decoded in both cases, so `isWin` is set even where it isn't to be shown.
  expect(texts().getCmdEvent(event('event_player_attack', true))).toMatchObject({
    msg: 'Mira is marching on your city',
    mailId: 3,
    isShowResult: false,
    isWin: true,
  });
  expect(texts().getCmdEvent(event('event_battle', false))).toMatchObject({ isShowResult: true, isWin: false });
});

it('resolves the names of players once, and keeps those of the server', async () => {
  await startGame();
  const raw = writeJson({ content: mine });
  const player = { name: raw };
  texts().parseLanguageContentPlayerName(player);
  // The second call finds a plain name and must leave the raw one alone; if it stored again, the
  // JSON would be lost.
  texts().parseLanguageContentPlayerName(player);
  expect([player.name, texts().getRawPlayerName(player)]).toEqual([Game.RefMgr.RefWorldTypeKey.getData('gold')!.name, raw]);
});

// ---- Activities ----

const DICTIONARY = [{ 'zh-CN': '礼物', 'en-US': 'Gift' }];
const KEY = 'localActivityRef';

it('translates the tables of activities by a dictionary that comes with them, and asks for it again once it changes', async () => {
  const { server, player } = await enterGame();
  // Without a dictionary on offer, entering the game below asks for none, and the first
  // translation has to change nothing.
  for (const { cmdActivityTypeEnum, id } of player.store.rows('CmdActivitySimple'))
    if (cmdActivityTypeEnum === CmdActivityTypeEnum.dict) player.remove('CmdActivitySimple', { id }, id);
  await settled();
  FW.SdkConfig.language = 'en-US';
  await texts().onEnterGame();
  const rows = [{ name: '礼物', key: '礼物' }, { name: '花' }];
  texts().updateActivityRef('gift', rows);
  expect(rows[0]!.name).toBe('礼物');
  let asked = 0;
  // The first answer carries the time 10, the second 20.
  server.answers.CmdActivityJsonReqMsg = () => ({ content: writeJson({ dict: DICTIONARY }), changeTime: BigInt(++asked * 10) });
  const announce = (changeTime: bigint): void =>
    player.put(
      'CmdActivitySimple',
      { id: 3, cmdActivityTypeEnum: CmdActivityTypeEnum.dict, changeTime, cmdActivityTime: {} as never },
      3,
    );
  announce(10n);
  await until(() => texts().isCanUpdateActivityRef());
  texts().updateActivityRef('gift', rows);
  // `key` holds the same Chinese word but stays, since only the columns named for this table are
  // translated. The dictionary has no entry for 花.
  expect(rows).toEqual([{ name: 'Gift', key: '礼物' }, { name: '花' }]);
  announce(10n);
  // The model holds 10 by now, so an announced 10 is not newer and 11 is. The second answer brings
  // 20, and that, not the announced 11, is saved as `ct`.
  announce(11n);
  await until(() => asked === 2);
  expect(storage.get(KEY)).toContain('"ct":20');
});

// The first fails while it is parsed. The second is sound JSON, but its language differs from the
// en-US set below, so it is refused before its rows are taken.
it.each([
  ['that can’t be read', '{'],
  ['of another language', writeJson({ ct: 5, lan: 'fr-FR', content: writeJson(DICTIONARY) })],
])('forgets a saved dictionary %s', async (_, saved) => {
  await startGame();
  FW.SdkConfig.language = 'en-US';
  storage.set(KEY, saved);
  await texts().onEnterGame();
  expect([storage.get(KEY), texts().refData]).toEqual([undefined, undefined]);
});
