/*
 * Plays the GM console and its panels in a running client: a test enters the game, opens a panel,
 * types or taps as a tester would, and then looks at tips, state and requests. Time stands under
 * the control of the tests, so work that a tap starts is seen only after `advance` or `until`.
 * `boot`, `FW`, `Game` and `TestState.instance` are shared with the client, which is why settings
 * go in before the step that reads them and some are taken back at the end.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import { expectReport } from '../../../../../tests/kit/reports';
import type { Player } from '../../../../../tests/kit/game';
import { foundCity } from '../../../../../tests/kit/world';
import { storage } from '../../../../engine';
import { logSink } from '../../../../framework/base/log';
import { boot } from '../../../../framework/boot';
import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { switchSystem } from '../../../base/ecs/switches';
import { AntiAddictionUtil } from '../../../AntiAddictionUtil';
import { Game } from '../../../Game';
import { SdkOwn } from '../../../sdk/SdkOwn';
import { AppKeyboardUtil } from '../../../utils/AppKeyboardUtil';
import { opensConsole } from '../../../utils/consoleCodes';
import { MainCity } from '../../mainCity/MainCity';
import { PanelGM } from './PanelGM';
import { PanelGMBtn } from './PanelGMBtn';
import { loadTimeRows } from './report/loadTimes';
import { PanelTest } from './systems/PanelTest';
import { timingReport } from './systems/timing';
import { PanelTestVisible } from './systems/PanelTestVisible';
import { TestState } from './TestState';

/**
 * Codes and payment word are in lower case here, while the tests type them in other cases as well,
 * such as `GRATIS`.
 */
const SETTINGS = { _consoleCodes_: ['sesame', 'everywhere'], _paymentWord_: 'gratis' };

function settings(): void {
  Object.assign(boot, SETTINGS);
}

/**
 * Finds only rows that the list holds at this moment, so a row further down has to be scrolled
 * into view first.
 */
const tapRow = (list: Component, label: string): Promise<void> => tap(list.children.find((row) => texts(row).includes(label))!);

/** Types a line into the console and lets it do its work. */
async function type(line: string): Promise<PanelGM> {
  const console = await open(PanelGM);
  console.com.tm('文本_输入').text = line;
  await tap(console.com, '按钮_确定');
  // The tap does not wait for requests that the line sets off, and callers look at the results
  // right after this.
  await advance(100);
  return console;
}

it('opens for the codes of its build alone', async () => {
  settings();
  await enterGame();
  const builds = {
    web: ['onPC', false],
    test: ['onNative', true],
    app: ['onNative', false],
    mini: ['onMiniGame', false],
  } as const;
  // Both getters are replaced in every round, so `onPC` makes both false and stands for a plain
  // web page, and no round keeps the host of the one before.
  const opened = Object.entries(builds).map(([name, [host, isTest]]) => {
    for (const each of ['onNative', 'onMiniGame'] as const) vi.spyOn(EngineUtil, each, 'get').mockReturnValue(host === each);
    vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(isTest);
    // The first two differ from the settings only in case and count as codes; `sesame!` and the
    // empty text open nothing in any build.
    return [name, ...['Sesame', 'EVERYWHERE', 'sesame!', ''].map(opensConsole)];
  });
  expect(opened).toEqual([
    ['web', true, true, false, false],
    ['test', true, true, false, false],
    ['app', false, false, false, false],
    ['mini', false, false, false, false],
  ]);
  // The last round left the client posing as a mini game, where no code opens the console. Without
  // this the next line would fail.
  vi.restoreAllMocks();
  expect(Game.CtrlMgr.CtrlTip.logicGm('everywhere')).toBe(true);
  const { com } = await panel(PanelGM);
  await until(() => com.tm('说明', 'desc').text.includes('recharge'));
});

it('does what the first word that a line fits stands for', async () => {
  settings();
  const client = await enterGame();
  // Lines with `zhht_` are meant for linking accounts in test channels only.
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  const { CtrlTip } = Game.CtrlMgr;
  const done: string[] = [];
  // Makes a function that writes down its name, with its argument if it has one, in place of doing
  // the work.
  const note = (name: string) => (value?: string) => void done.push(value === undefined ? name : `${name} ${value}`);
  const stand = (owner: object, name: string, as: string): void => void Object.assign(owner, { [name]: note(as) });
  const battle = { playReportBattle: note('report'), playTestBattle: note('test battle') };
  vi.spyOn(Game.CtrlMgr, 'getCtrlBattle').mockResolvedValue(battle as never);
  stand(CtrlTip, 'showPanelTest', 'systems');
  stand(CtrlTip, 'showPanelBrowser', 'device');
  stand(Game.AppSdk, 'syncAccountInfo', 'link');
  Game.ModelMgr.ModelGuide.saveGuide = async (section, step) => note('guide')(`${section},${step}`);
  // Resolves to undefined, so `order` takes every line as not followed and no server is needed.
  // Raw messages without a `cmd` leave just their name.
  Game.AppNetwork.send = (async (name: string, data: { cmd?: string }) => note(name)(data.cmd)) as never;
  // Each row holds a line and what it must set off; a row with the line alone expects nothing.
  // `testing` and `constructor` go to the server, as neither a longer word nor a name that objects
  // inherit is a command. `setguide battle` fits `setguide ` before `battle`, and lacks a step.
  // `send:Battle_ID_9` is a phrase before it is a prefix. `SEND:{}` goes to the server because
  // prefixes mind their case.
  const table: [line: string, ...done: string[]][] = [
    ['TeSt', 'systems'],
    ['testing', 'CmdSystemGmReqMsg testing'],
    ['Device', 'device'],
    ['constructor', 'CmdSystemGmReqMsg constructor'],
    ['zhht_battle_secret', 'link'],
    ['SetGuide 5 3', 'guide 5,3'],
    ['setguide battle'],
    ['battle_id_7 exercisePersonal', 'report 7 exercisePersonal'],
    ['send:Battle_ID_9', 'report 9'],
    ['battle_id_'],
    ['Battle 3', 'test battle Battle 3'],
    ['sendHttp:battle', 'test battle sendHttp:battle'],
    ['SEND:{}', 'CmdSystemGmReqMsg SEND:{}'],
    ['send:{"proto":"CmdBattleRankReqMsg"}', 'CmdBattleRankReqMsg'],
    ['send:nonsense'],
    ['Add 12 500', 'CmdSystemGmReqMsg Add 12 500'],
  ];
  const seen = [];
  for (const [line] of table) {
    await type(line);
    // `splice(0)` empties `done` as it reads it, so that each row gets only what its own line has
    // set off.
    seen.push([line, ...done.splice(0)]);
  }
  expect(seen).toEqual(table);
  // Comes from the line `battle_id_`, which has no number after it.
  expectReport('battleId error');
  // `setguide` keeps its own line as typed. The later `Add 12 500` is not kept, since the replaced
  // `send` gave no answer.
  expect(TestState.instance.consoleLine).toBe('SetGuide 5 3');
  await type('GRATIS');
  expect([FW.SdkConfig.isCanPayTest, client.tips.at(-1)]).toEqual([true, 'isCanPayTest true']);
  // The line with `zhht_` has set this static field, which would outlast the test.
  SdkOwn.sdkLinkeyTest = undefined;
});

it('runs typed code only in the page of a developer, and shows no keys', async () => {
  await enterGame();
  const written: string[] = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void written.push(parts.join(' ')));
  const run = vi.fn();
  // `boot.qs` alone is not enough: `runTyped` returns before it runs anything while
  // `boot.runTyped` is missing, so neither line reaches `run`.
  boot.qs = { run };
  await type('eval:globalThis.isHacked = 1');
  await type('qs:1');
  expect([run.mock.calls.length, 'isHacked' in globalThis]).toEqual([0, false]);
  boot.runTyped = run;
  await type('eval:1 + 1');
  // The prefix is cut off, and the two lines from before have added no calls.
  expect(run).toHaveBeenCalledExactlyOnceWith('1 + 1');
  delete boot.runTyped;
  delete boot.qs;
  // The `5n` checks that a bigint can be written out, which plain JSON refuses: it appears as the
  // text `5`. Of the `linkKey` only the last three letters stay.
  Game.AppNetwork.sendHttp = async () => ({ cmdUser: { id: 5n, linkKey: 'abcdefghijkl' } }) as never;
  await type('sendHttp:{"proto":"CmdUserLoginReqMsg"}');
  expect(written.at(-1)).toContain('{"cmdUser":{"id":"5","linkKey":"***jkl"}}');
});

it('brings goods', async () => {
  const { player, tips } = await enterGame();
  const gold = (): number => Number(player.store.get('CmdPlayer')!.gold);
  const before = gold();
  await type('Add 12 500');
  // The first number is what the store of the player gained, the second what the client knows, as
  // a text. Both have to agree, so the change must have reached the client too.
  expect([gold() - before, Game.ModelMgr.ModelPlayer.getCmdPlayer()!.gold]).toEqual([500, String(gold())]);
  await type('add 7654321 1');
  expect(tips.at(-1)).toBe('There are no goods 7654321');
});

async function orderAs(client: Player, isTester: boolean): Promise<string | undefined> {
  const { account } = client.player;
  // Takes effect for the next line typed. The account is copied with the changed flag, so the
  // object that was there before stays as it was.
  client.player.account = { ...account!, isTester };
  await type('recharge 2');
  return client.tips.at(-1);
}

it('names cells of the map by their places, or by their numbers', async () => {
  const client = await enterGame();
  foundCity(client);
  await settled();
  const help = async (): Promise<string> => {
    // Closing all panels first makes the console open anew, so that its help text is read as it
    // stands after the last `mapgrid` line.
    await FW.GamePanelMgr.removeAllGamePanel();
    const { com } = await open(PanelGM);
    await settled();
    return com.tm('说明', 'desc').text;
  };
  const numbers = await help();
  await type('mapgrid1');
  const places = await help();
  await type('mapgrid0');
  // The same city is told as number 57700, then as place `100_180` after `mapgrid1`, and as the
  // number again after `mapgrid0`.
  expect([numbers, places, await help()].map((text) => /your city: (\w+)/.exec(text)?.[1])).toEqual([
    '57700',
    '100_180',
    '57700',
  ]);
});

it('is followed by the server for testers alone, and tells so', async () => {
  const client = await enterGame();
  expect(await orderAs(client, false)).toBe('Only for testers');
  // A line that the server refuses is not kept as the last one; the same line is kept below, once
  // the server has followed it.
  expect(TestState.instance.consoleLine).toBe('add');
  await orderAs(client, true);
  expect(client.tips).toContain('成功');
  expect(TestState.instance.consoleLine).toBe('recharge 2');
  await advance(1000);
});

it('leaves out what is switched off until all is on again', async () => {
  await enterGame();
  const names = (): string[] => MainCity.getSystemList().map(({ __cname }) => __cname);
  const whole = names();
  // Taps the given rows, confirms with `ok2` or takes everything back with `ok3`, and closes the
  // panels so that the next call starts from a fresh one.
  const choose = async (button: 'ok2' | 'ok3', ...taps: string[]): Promise<void> => {
    const { com } = await open(PanelTestVisible);
    for (const label of taps) await tapRow(com.tm('list'), label);
    await tap(com, button);
    await advance(500);
    await FW.GamePanelMgr.removeAllGamePanel();
  };
  await choose('ok2', '关闭主城建筑', '关闭_主城地块');
  // Compares by what is missing from the full list, so a system that went off without being chosen
  // would fail this too.
  expect(whole.filter((name) => !names().includes(name))).toEqual(['SystemMainCityBaseMass', 'SystemMainCityBuilding']);
  // The city goes on without them
  Game.CtrlMgr.CtrlLogin.loadSceneLogin = async () => {};
  // The choice has to survive leaving the game: the city is gone after this, and the one built on
  // entering again must lack its buildings.
  await Game.GameUtil.exitGameToLogin();
  expect(MainCity.instance).toBeUndefined();
  await Game.GameUtil.enterGameAfterLogin();
  await Game.GameUtil.enterMainCity();
  await until(() => !Game.CtrlMgr.CtrlLoading.isShowLoading());
  expect(MainCity.instance!.building).toBeUndefined();
  await choose('ok3');
  // Also checks the order, so systems that are switched on again must return to their old places.
  expect(names()).toEqual(whole);
});

it('times systems and lets them stand still', async () => {
  const client = await enterGame();
  const { com } = await open(PanelTest);
  // Asked for a report before `ok2` has started the timing, the panel only gives a tip.
  await tap(com, 'ok3');
  expect(client.tips.at(-1)).toBe('还没开启');
  await tapRow(com.tm('list'), '关闭_建筑 Update');
  await tap(com, 'ok2');
  // Times are gathered while frames run. The scroll system then has an entry, and the one switched
  // off above has none.
  await advance(500);
  expect(FW._tmSystemTime!.keys).toContain('SystemMainCityScroll');
  expect(FW._tmSystemTime!.keys).not.toContain('SystemMainCityBuilding');
  // `0` and `1.5` are turned down with the tip `>= 1`, which makes two tips; `3` is taken and the
  // field is emptied.
  for (const frames of ['0', '1.5', '3']) {
    com.tm('in').text = frames;
    await tap(com, 'ok');
  }
  expect([client.tips.filter((tip) => tip === '>= 1').length, com.tm('in').text]).toEqual([2, '']);
  // Shares are of the sum without `mainCity`: 30 and 10 make 40, so 75% and 25%. Of 90000 ms these
  // 40 are about 0.04%, shown as 0%, and 50.9 is cut to 50.
  expect(timingReport({ a: 30, b: 10, mainCity: 50.9 }, 90_000)).toEqual({
    summary: '90000ms (1.5min)',
    lines: 'a : 30ms  占比 : 75% \nb : 10ms  占比 : 25% \nsysTotal : 40ms   占总时间的: 0% \nsysTotal2 : 50 (主城ecs update时间)',
  });
});

it('moves the hours of minors in test channels only', async () => {
  const client = await enterGame();
  const { com } = await open(PanelGMBtn);
  const press = async (name: string, text: string): Promise<void> => {
    com.tm('文本_输入').text = text;
    const list = com.tm('list');
    // The list has more rows than it shows, and `tapRow` needs the wanted one to be there.
    list.scrollToView(21);
    await advance(100);
    await tapRow(list, name);
  };
  await press('防沉迷时间1', '23');
  // Outside of test channels the typed 23 changes nothing and the hour stays at 22.
  expect(AntiAddictionUtil.notCanLoginTime1).toBe(22);
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  await press('防沉迷时间1', '23');
  expect([AntiAddictionUtil.notCanLoginTime1, client.tips.at(-1)]).toEqual([23, '禁止登录开始时间: 23']);
  const start = vi.spyOn(AntiAddictionUtil.instance, 'startUserOnlineUpadate');
  await press('防沉迷定时', '10');
  expect(start).not.toHaveBeenCalled();
  await press('防沉迷时间清除', '');
  // Clearing brings back 22 and also deletes the stored value, so that it cannot return from
  // storage.
  expect([AntiAddictionUtil.notCanLoginTime1, storage.get('antiAddictionNotCanLoginTime1')]).toEqual([22, undefined]);
});

it('sorts what was loaded by the first word that its name has', () => {
  const step = (flag: string, costTime: number, start?: number) => ({ flag, costTime, start });
  // The names are chosen to fit several groups: `http_request_get:res/ui/a` has both
  // `http_request_` and `res/ui`, and `my_world_` has both `world_` and `world`. The earlier group
  // wins.
  const steps = [
    step('http_request_get:res/ui/a', 5, 1),
    step('the world', 1, 9),
    step('my_world_', 2, 3),
    step('other', 7, 4),
    step('http_request_b', 6, 2),
  ];
  const titles = (asBegun: boolean): string[] =>
    loadTimeRows(steps, asBegun)
      .map(({ title }) => title)
      .filter((title) => title !== '===---===');
  // `other` has no known word and comes first. The two requests share a group, where cost 6 goes
  // before 5. After the stars all five follow by their starts, 1, 2, 3, 4 and 9.
  const groups = ['other', 'http_request_b', 'http_request_get:res/ui/a', 'my_world_', 'the world', '*********'];
  expect(titles(true)).toEqual([...groups, 'http_request_get:res/ui/a', 'http_request_b', 'my_world_', 'other', 'the world']);
  // By cost the second part begins with `other`, which took 7, the most.
  expect(titles(false).slice(groups.length)[0]).toBe('other');
  expect(loadTimeRows([], true)).toEqual([]);
});

it('listens to Alt at a desktop, once testing is on', async () => {
  await enterGame();
  const keys = AppKeyboardUtil.instance;
  const press = (...letters: string[]): void => {
    // Alt goes down and is not let go, so all letters of one call are pressed while it is held.
    keys.onKeyDown({ code: 18 });
    for (const letter of letters) {
      keys.onKeyDown({ code: letter.charCodeAt(0) });
      keys.onKeyUp({ code: letter.charCodeAt(0) });
    }
  };
  press('S');
  expect(TestState.instance.showsCells).toBe(false);
  FW.testMode = true;
  press('S');
  expect(TestState.instance.showsCells).toBe(true);
  // S hides the cells again, and G then opens the console.
  press('S', 'G');
  expect(TestState.instance.showsCells).toBe(false);
  expect(texts((await panel(PanelGM)).com)).toContain('GM');
});

it('shows the world without the systems that are off, and the place of each cell', async () => {
  foundCity(await enterGame());
  const off = ['SystemWorldBuilding', 'SystemWorldMarch', 'SystemWorldMapForceGrid'];
  // Done before the world is entered, because the world is expected to come up without them.
  for (const name of off) switchSystem(name, false);
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await until(() => Game.onWorld && !Game.CtrlMgr.CtrlLoading.isShowLoading());
  const world = Game.CtrlMgr.CtrlWorld!.world!;
  // Gives an empty list as long as the layer for the notes does not exist.
  const notes = (): unknown[] => world.grid!.getGCompont('notes')?.displayObject!.children ?? [];
  await advance(500);
  expect([world.building, world.march, world.forceGrid, notes().length]).toEqual([undefined, undefined, undefined, 0]);
  TestState.instance.showsCells = true;
  await advance(500);
  const { x, y } = world.getStageCenterGridPos();
  // Each note has two lines, the place as `x_y` and below it the number of the same cell.
  expect(notes()).toContainEqual(expect.objectContaining({ text: `${x}_${y}\n${world.tileMap.getGridIdByGridPos(x, y)}` }));
  TestState.instance.showsCells = false;
  await advance(500);
  expect(notes()).toEqual([]);
});
