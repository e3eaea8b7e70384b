/*
 * Tries the shared windows and list rows in a game that is entered afresh before each test.
 * Windows are opened by class or through the controllers, tapped, and then judged by their texts,
 * by the calls that reach spied controllers, and by whether a panel is still open. Rows are made
 * without a window and handed straight to the methods of `common`. Spies on the shop, the map and
 * the conditions keep a tap from really leading there, and have to be set before the tap.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { tap, texts, type, until } from '../../../../tests/kit';
import { knowExamples } from '../../../../tests/kit/examples';
import { enterGame, open, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { FW } from '../../../framework/FW';
import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import { createObject } from '../../../uikit';
import type { Component, UIObject, ViewAddress, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { PanelTip } from '../tip/boxes/PanelTip';
import type { CtrlCommon } from './CtrlCommon';
import { PanelWorldFloatWindow } from './floating/PanelWorldFloatWindow';
import { PanelInputingCheckLen } from './PanelInputingCheckLen';
import { PanelSendItem1 } from './PanelSendItem1';
import { PanelUseItemNow } from './PanelUseItemNow';
import { PaneRank2 } from './ranks/PaneRank2';
import { PanelGetWay } from './ways/PanelGetWay';
import { PanelPropertyGetWay } from './ways/PanelPropertyGetWay';

let game: Player;
let common: CtrlCommon;
beforeEach(async () => {
  game = await enterGame();
  common = Game.CtrlMgr.CtrlCommon;
});

/**
 * Asked after a tap, to learn whether the window has closed itself.
 */
const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanelNew(true);

// ---- Ways to what is short ----

it('lists the ways that the player can go, in the order of the table', async () => {
  const go = { type: 0, btnType: { key: 'go' }, btnText: 'Go' } as const;
  // With no offers in the shop, the way "Unsold" has nothing to lead to and drops out.
  useTables({
    RefGetWay: [
      { ...go, key: 'x', name: 'Closed', clickType: 'gotoKey', param: { key: 'a' } },
      { ...go, key: 'x', name: 'Closed, but shown', clickType: 'gotoKey', param: { key: 'a' }, noCheck: true },
      { ...go, key: 'x', name: 'Unsold', clickType: 'buy', param: { key: 'propShop', refId: 5 } },
      { ...go, key: 'x', name: 'World', clickType: 'world' },
      { key: 'x', type: 1, title: 'How to get it' },
    ],
    RefShopDiamond: [],
  });
  // True means that the limit holds, so "Closed" is left out, while its twin with `noCheck` stays.
  vi.spyOn(Game.CtrlMgr.CtrlCondition, 'checkLimit').mockResolvedValue(true);
  const { com } = await open(PanelGetWay, { key: 'x' });
  // The row of type 1 gives the heading, which comes first although it is last in the table.
  expect(texts(com)).toEqual(['How to get it', 'Closed, but shown', 'Go', 'World', 'Go']);
});

it('draws each way as it is gone, whatever the table calls its button', async () => {
  const buy = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelBuyItemDoBuyByRefId').mockReturnValue(undefined);
  const goods = 500_401;
  // The button types disagree with the click types on purpose: "Shop" says `get`, yet has to be
  // drawn as something to buy.
  const ways = [
    { name: 'Hunt', clickType: 'gotoKey', noCheck: true, btnType: { key: 'goto', color: 'red' }, btnText: 'Off' },
    { name: 'Shop', clickType: 'buy', param: { key: 'propShop' }, btnType: { key: 'get' } },
    { name: 'Stall', clickType: 'buy', param: { key: 'stall' }, btnType: { key: 'cost' }, btnText: 'Trade' },
    { name: 'Map', clickType: 'world', btnType: { key: 'cost', itemType: 'map' }, btnText: 'Search' },
  ] as const;
  // The same four ways are filed under the goods and under "property", as the two windows below
  // look under different keys.
  useTables({
    RefGetWay: [String(goods), 'property'].flatMap((key) => ways.map((way) => ({ ...way, key, type: 0 }))),
    RefItemDaoJu: [{ id: goods, name: 'Notes' }],
    RefShopDiamond: [{ id: 1, goods: [{ refId: goods, number: 1 }], priceValue: 50, priceType: 11 }],
  });
  const { com } = await open(PanelGetWay, { key: goods });
  // The first two texts belong to the head of the window. After them come pairs of name and
  // button; "Shop" has no button text, so it shows its price of 50.
  expect(texts(com).slice(2)).toEqual(['Hunt', 'Off', 'Shop', '50', 'Stall', 'Trade', 'Map', 'Search']);
  await tap(com.tm('list').children[1] as Component, 'btn_cost');
  await settled();
  expect(buy.mock.lastCall?.[0]).toBe(goods);
  const { com: others } = await open(PanelPropertyGetWay, { id: goods });
  // The page follows the click type alone, so the stall counts as buying just like the shop.
  expect(others.tm('list').children.map((row) => (row as Component).tmc('状态')!.selectedPage)).toEqual([
    'go',
    'buy',
    'buy',
    'world',
  ]);
});

it('stays open below the shop, and leads elsewhere', async () => {
  const [buy, go] = [
    vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelBuyItemDoBuyByRefId').mockReturnValue(undefined),
    vi.spyOn(Game.CtrlMgr.CtrlCondition, 'onClickGotoKey').mockResolvedValue(undefined),
  ];
  // No limit holds here, so the way to the monsters is listed without `noCheck`.
  vi.spyOn(Game.CtrlMgr.CtrlCondition, 'checkLimit').mockResolvedValue(false);
  await common.showPanelGetWay({ key: 500_401 });
  const { com } = await panel(PanelGetWay);
  const [shop, monsters] = com.tm('list').children as Component[];
  // No tables are set in this test, so these texts and the key `yeguai` below come from those that
  // the game has anyway.
  expect(texts(com).slice(0, 5)).toEqual(['More Reading', 'War Notes', expect.any(String), 'Buy in the shop', '50']);
  await tap(shop!, 'btn_cost');
  await settled();
  // Buying leaves the list open, so that the player finds it again behind the shop.
  expect([buy.mock.lastCall, isOpen()]).toEqual([[500_401, undefined, undefined], true]);
  await tap(monsters!, 'btn_go');
  await settled();
  expect([go.mock.lastCall, isOpen()]).toEqual([['yeguai'], false]);
});

it.each([
  { id: 12, ways: 3 },
  // Nobody sells stamina by itself
  { id: 15, ways: 2 },
])('tells where to get more of the property $id', async ({ id, ways }) => {
  // The spy answers without changing where the player is, so after the first tap he still isn't on
  // the map.
  const [enter, search] = [
    vi.spyOn(Game.CtrlMgr.CtrlUI, 'goToWorld').mockResolvedValue(undefined),
    vi.spyOn(Game.CtrlMgr.CtrlExplorer, 'showPanelExplorer').mockResolvedValue(undefined),
  ];
  const buy = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelBuyItemDoBuyByRefId').mockReturnValue(undefined);
  vi.spyOn(Game.CtrlMgr.CtrlCondition, 'checkLimit').mockResolvedValue(false);
  await common.showPanelPropertyGetWay({ id, needCount: 9 });
  const rows = (await panel(PanelPropertyGetWay)).com.tm('list').children as Component[];
  // Only the list of three begins with the shop; in the list of two the first row is already the
  // way to the map.
  if (ways === 3) await tap(rows[0]!, 'btn');
  await settled();
  // The 9 that are needed travel on to the shop as the count to buy.
  expect([rows.length, buy.mock.calls]).toEqual([ways, ways === 3 ? [[id, undefined, 9]] : []]);
  // Whoever doesn't get to the map can't search it
  await tap(rows.at(-2)!, 'btn');
  await settled();
  expect([enter.mock.calls.length, search.mock.calls.length, isOpen()]).toEqual([1, 0, true]);
  // Now the same row finds the player on the map, so it searches for the property and closes the
  // window.
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(true);
  await tap(rows.at(-2)!, 'btn');
  await until(() => search.mock.calls.length > 0 && !isOpen());
  expect([search.mock.lastCall, isOpen()]).toEqual([[id], false]);
});

it('offers gold and diamonds to who is short of them', () => {
  const offers = [vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelGetGolds'), vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelGetDiamond')];
  game.player.put('CmdPlayer', {});
  // The limit is 100: 99 gold is enough, 100 is too much and brings the offer.
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'isPropertyOKByKey').mockImplementation((amount) => Number(amount) < 100);
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'isPropertyOKById').mockReturnValue(false);
  expect([common.checkPropertyOKByKey(99, 'gold'), common.checkPropertyOKByKey(100, 'gold')]).toEqual([true, false]);
  expect([common.checkPropertyOKById(1, 11), common.checkPropertyOKById(1, 13)]).toEqual([false, false]);
  // Three checks fail but each window is offered just once, so one of the shortages opens neither
  // of them.
  expect(offers.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

// ---- Rows ----

function rowAt<A extends ViewAddress>(address: A): ViewAt<A> {
  const row = createObject(address)!;
  FW.GameUIMgr.gcomponent.addChild(row as UIObject);
  // No panel owns the row, so it is disposed of here, even when an expectation fails.
  onTestFinished(() => (row as UIObject).dispose());
  return row;
}

// `medal` is the page of the inner view and `page` that of the row. Only a place below the medals
// is written as text; 0 stands for no place at all.
it.each([
  { rank: 0, medal: '其他', page: '无', text: '' },
  { rank: 3, medal: '3', page: '3', text: '' },
  { rank: 4, medal: '其他', page: '其他', text: '4' },
])('shows the place $rank', async ({ rank, medal, page, text }) => {
  const row = rowAt('ui://async/组件_排行榜_行');
  // Rows are used again, so what an earlier player left must be cleared for the places 0 and 3.
  row.tm('文本_排名').text = 'old';
  common.loadRankItemRank(row, rank);
  const pages = [row.tm('组件_排名').tmc('排名'), row.tmc('排名')].map(({ selectedPage }) => selectedPage);
  expect([...pages, row.tm('文本_排名').text]).toEqual([medal, page, text]);
});

it('shows places and what they are worth', async () => {
  const row = rowAt('ui://async/组件_排名奖励2_行');
  const title = rowAt('ui://async/组件_排名奖励_行');
  // Both views are drawn four times over, so a medal left from the first range would show up in
  // the second. Equal bounds are told as one place, and an end of -1 makes the title say "after
  // place 11".
  const shown = [
    [1, 1],
    [7, 7],
    [4, 10],
    [11, -1],
  ].map(([start, end]) => {
    common.renderListItemReward(row, start!, end!, [{ refId: 11, number: 5 }]);
    common.renderListItemRankReward(title, start!, end!, []);
    return [row.tm('组件_排名').tmc('排名').selectedPage, row.tm('文本_排名').text, title.tm('文本_标题').text];
  });
  expect(shown).toEqual([
    ['1', '', '第1名奖励'],
    ['其他', '7', '第7名奖励'],
    ['其他', '4-10', '第4-10名奖励'],
    ['其他', '11--1', '第11名之后奖励'],
  ]);
});

it('shows the player’s own frame on nobody else', async () => {
  const { id } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  // The model knows of frame 7, while the data of the row below says 0, which shows whose word
  // counts.
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdOrnamentUse_headFrame').mockReturnValue({ refId: 7 } as never);
  const row = rowAt('ui://async/组件_排行榜_行');
  const head = vi.spyOn(row.tm('组件_通用_头像'), 'updateHead');
  const player = { id, name: 'Mira', img: '', gender: 1, headFrameRefId: 0 };
  common.loadPlayer(row, player);
  common.loadPlayer(row, { ...player, id: id + 1n });
  common.loadPlayer(row, { ...player, id: id + 1n, headFrameRefId: 5 });
  // The first two arguments are skipped. The player himself gets 7 from the model; the stranger
  // without a frame gets none, rather than the player's, and the other keeps his own 5.
  expect(head.mock.calls.map(([, , ...frame]) => frame)).toEqual([
    [true, 7],
    [false, 0],
    [true, 5],
  ]);
});

it('orders tasks by what waits, tells of each how far it is, and leaves its buttons to the view', () => {
  // `done` has a reward waiting, `over` has had it taken.
  const { TaskStatus_complete: done, TaskStatus_reward: over, TaskStatus_uncomplete: running } = CmdTaskStatusEnum;
  const task = (cmdTaskStatusEnum: number, refId: number) => ({ cmdTaskStatusEnum, refId });
  // Waiting rewards come first, then running tasks, then finished ones; among equals the lower id
  // leads, so 2 stands before 5.
  const tasks = [task(over, 1), task(running, 3), task(done, 5), task(done, 2)].sort(common.sortTaskByStatus);
  expect(tasks.map(({ refId }) => refId)).toEqual([2, 5, 3, 1]);

  const pages: string[] = [];
  const taps = new Map<string, () => void>();
  const progress = { text: '' };
  const children: Record<string, object> = { 文本_任务进度: progress };
  for (const name of ['按钮_前往', '按钮_领取'])
    children[name] = { setClick: (_: unknown, listener: () => void) => taps.set(name, listener) };
  const row = { tm: (name: string) => children[name], tmc: () => ({ select: (page: string) => pages.push(page) }) };
  const host = { onGoTo: vi.fn(), onGetReward: vi.fn() };
  // The method runs with `host` as `this`, so the buttons call the handlers of whoever shows the
  // list. A missing task is drawn as one whose reward can't be taken yet.
  for (const each of [undefined, task(done, 5), task(over, 1)])
    common.loadTaskStatus.call(host, row as unknown as Component, each, 'data');
  // `taps` keeps the last listener set for each button. The reward button still answers with task
  // 5, so drawing the finished task 1 has set none on it.
  for (const listener of taps.values()) listener();
  // 7 of 5 are done, but the progress is capped and reads 5/5.
  common.loadTaskPrg(row as unknown as Component, 5, { tlCmdTaskCondition: [{ type: 1, number: '7' }] });
  expect([pages, progress.text]).toEqual([['不可领取', '未领取', '已领取'], '5/5']);
  expect([host.onGoTo.mock.calls, host.onGetReward.mock.calls]).toEqual([[['data', undefined]], [[5, row]]]);
});

// ---- Small windows ----

it('offers to use an item', async () => {
  const callFunc = vi.fn();
  // No number is given: the picture shows 1, and the callback gets undefined.
  await Game.CtrlMgr.CtrlTip.showPanelUseItemNow({ refId: 500_108, title: 'Hungry?', desc: 'Eat', callFunc });
  const { com } = await panel(PanelUseItemNow);
  expect(texts(com)).toEqual(['Hungry?', '1', 'Eat', '使用']);
  await tap(com, '按钮_使用');
  await settled();
  expect([callFunc.mock.calls, isOpen()]).toEqual([[[500_108, undefined]], false]);
});

it('asks how many the player gives', async () => {
  const callback = vi.fn();
  // Nobody touches the chooser, so confirming gives all 24.
  const { com } = await open(PanelSendItem1, { title: 'Give', btnText: 'Do it', refId: 503_101, number: 24, callback });
  await tap(com, '按钮_确定');
  await settled();
  expect([callback.mock.calls, isOpen()]).toEqual([[[24]], false]);
});

it('opens the cards of others from a ranking', async () => {
  class PanelStrongest extends PaneRank2 {
    static override readonly __cname: string = 'PanelStrongest';
    override _title = 'The strongest';
    override _tlBtnList = [{ className: 'all', btnPage: 'All' }];
    override swithTab(): void {
      const { id } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
      // Two rows, the player himself and a stranger, whose id is one higher.
      this.showRows([id, id + 1n].map((each) => ({ cmdRankPlayerInfo: { id: each } })));
    }
  }
  const card = vi.spyOn(Game.CtrlMgr.CtrlPlayerInfo, 'showPanel');
  const { com } = await open(PanelStrongest);
  expect(texts(com)).toEqual(expect.arrayContaining(['The strongest', 'All']));
  for (const row of com.tm('list').children) await tap(row);
  // Both rows were tapped, but the player's own opens no card.
  expect(card.mock.calls).toEqual([[Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id + 1n]]);
});

it('reads from the package of a view where something lies in it', async () => {
  await knowExamples();
  await FW.PackageMgr.addUIPackage('__test_fn_framework');
  const view = rowAt('ui://__test_fn_framework/菜单');
  // Only these fields are compared; a name that the view lacks gives undefined rather than an
  // error.
  expect(common.getUIPackageCfg(view, 'com_center')).toMatchObject({ x: 10, y: -28, scaleX: 0.8 });
  expect(common.getUIPackageCfg(view, 'com_battle')).toBeUndefined();
});

it('closes a card at a press beside it, unless something lies above', async () => {
  class PanelPlace extends PanelWorldFloatWindow {
    static override readonly __cname: string = 'PanelPlace';
    getPoolUrl() {
      return 'ui://__test_fn_framework/地点' as const;
    }
  }
  await knowExamples();
  const { com } = await open(PanelPlace, { minX: 270, minY: 800, maxX: 370, maxY: 900 });
  const card = com.tm('组件_弹窗');
  // The card stands above the place: its lower edge at 779 is 21 short of the top at 800, and the
  // pointer begins 4 higher, under that edge.
  expect([card.y + card.height, com.tm('组件_指向').y]).toEqual([779, 775]);
  // A press on the card itself mustn't close it, or the box would have nothing to lie above.
  await tap(com, '组件_弹窗');
  const box = await open(PanelTip, { tip: 'Above' });
  await tap({ x: 5, y: 5 });
  await settled();
  // The first press beside both takes away only the box; the card needs the second.
  expect([box.destroyed, isOpen()]).toEqual([true, true]);
  await tap({ x: 5, y: 5 });
  await until(() => !isOpen());
});

it('takes a text of limited length without words that nobody may write', async () => {
  const written: string[] = [];
  class PanelNotice extends PanelInputingCheckLen {
    static override readonly __cname: string = 'PanelNotice';
    readonly maxLen = 5;
    readonly maxLenTip = 'Too long';
    override readonly isShowInputLen = true;
    getPoolUrl() {
      return 'ui://__test_fn_framework/留言' as const;
    }
    protected doInputOk(text: string): void {
      written.push(text);
    }
  }
  await knowExamples();
  const { com } = await open(PanelNotice, 'Hi');
  // The text is still the "Hi" that the window was opened with, so there is a toast and nothing is
  // written.
  await tap(com, '按钮_确定');
  expect([game.tips, written]).toEqual([['没有任何改变!'], []]);
  // Typing adds to "Hi", which makes 8 characters, cut to the first 5: "Hi🙂你好". A picture counts
  // as one, though its string length is 2.
  await type(com.tm('文本_输入').tm('title'), '🙂你好🙂🙂🙂');
  expect([game.tips.at(-1), com.tm('文本_输入数量').text]).toEqual(['Too long', '5/5']);
  await tap(com, '按钮_确定');
  // Set only after the first confirmation, so that the first text arrives unmasked. The window
  // doesn't close by itself, which is why it can be confirmed again.
  vi.spyOn(Game.RefMgr.RefForbidWord, 'isHaveForbidWord').mockReturnValue(true);
  vi.spyOn(Game.RefMgr.RefForbidWord, 'forbidWordStr').mockReturnValue('*****');
  await tap(com, '按钮_确定');
  expect(written).toEqual(['Hi🙂你好', '*****']);
});
