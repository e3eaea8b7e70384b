/*
 * Plays through the windows for goods as the player sees them: sorting, heroes, boxes, ornaments,
 * letters and the making of fragments. Each test enters a game anew, opens a window through
 * `CtrlTip`, reads its cells and texts, and taps its buttons. Several follow a chain over more
 * than one window, such as a box whose contents open the next reward. Controllers of other areas
 * are spied on where only the call to them matters.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import type { CtrlTip } from '../CtrlTip';
import { PanelGoodsReward2 } from './PanelGoodsReward2';
import { PanelShow } from './PanelShow';
import { PanelShowBagFragmentCompose } from './PanelShowBagFragmentCompose';
import { PanelShowReward } from './PanelShowReward';
import { PanelShowRewardOnlyRead } from './PanelShowRewardOnlyRead';
import type { Received } from './Received';

/** Holds ten blueprints and some more. */
const CHEST = 504_017;
/**
 * What the chest is seen to hold when it is opened below.
 */
const BLUEPRINT = 504_003;
/**
 * A second box that could be opened at once, so that together with the chest neither is offered.
 */
const PALACE_BOX = 504_014;
/** Can't be opened but in the bag. */
const WHEEL = 504_016;
/**
 * This box and the next have the player choose before they give anything.
 */
const CHOICE = 504_001;
const PARTS = 504_047;
/**
 * In the first test the player has this hero and lacks the other.
 */
const HERO = 1_200_003;
const OTHER_HERO = 1_200_012;
/**
 * Added to the `refId` of a hero, it gives that of his fragments.
 */
const FRAGMENT = 100_000;
const CASTLE = 1_030_005;

let game: Player;
let tip: CtrlTip;
beforeEach(async () => {
  game = await enterGame();
  tip = Game.CtrlMgr.CtrlTip;
});

const goods = (...refIds: number[]): Received[] => refIds.map((refId) => ({ refId, number: 1 }));
/**
 * Puts the item among what the player has, so that the server agrees to its use.
 */
const own = (refId: number, number: number): unknown => game.player.put('CmdItem', { refId, number }, refId);
const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanelNew(true);
const cells = (view: Component, list = 'list'): [refId: number, count: string][] =>
  (view.tm(list) as Component).children.map((item) => {
    // Some lists wrap the cell in a larger item, others use the cell itself; both kinds are read
    // alike.
    const cell = ((item as Component).tm('组件_通用_物品') ?? item) as Component & { refId: number };
    return [cell.refId, texts(cell).at(-1) ?? ''];
  });

it('shows the best last, heroes whom the player has as fragments, and the end of it to who waits', async () => {
  const greeted = vi.spyOn((await Game.CtrlMgr.getCtrlHero())!, 'showPanelHeroGet').mockResolvedValue(undefined);
  // Decides between the two heroes: the one counts as owned and comes as fragments, the other is
  // new.
  vi.spyOn(Game.ModelMgr.ModelHero, 'isHaveHero').mockImplementation((id) => id === HERO);
  const ended = vi.fn();
  // Given out of order on purpose. The second amount has `number` 0 and a text, and the text must
  // win: '5000000000' shows as 5B.
  const received = [
    { refId: 500_403, number: 2 },
    { refId: 500_401, number: 0, numberStr: '5000000000' },
    ...goods(HERO, OTHER_HERO),
  ];
  await tip.showPanelShowReward(received, { tip1: 'Well done', callback: ended });
  const { com } = await panel(PanelShowReward);
  const { resolveFragment } = Game.RefMgr.RefHeroQuality.getData(Game.RefMgr.RefHero.getData(HERO)!.quality)!;
  // Lowest quality first. The owned hero is replaced by fragments only after the sorting, so he
  // keeps the place that he had as a hero.
  expect(cells(com)).toEqual([
    [HERO + FRAGMENT, String(resolveFragment)],
    [OTHER_HERO, '1'],
    [500_401, '5B'],
    [500_403, '2'],
  ]);
  expect(texts(com)).toContain('Well done');
  // The greeting gets the same number as the cell: the fragments for the owned hero, 1 for the new
  // one.
  expect(greeted.mock.calls).toEqual([
    [{ heroId: HERO, isNew: false, num: resolveFragment }],
    [{ heroId: OTHER_HERO, isNew: true, num: 1 }],
  ]);
  // What the caller has given is sorted, and nothing else is done to it
  expect(received.map(({ refId }) => refId)).toEqual([HERO, OTHER_HERO, 500_401, 500_403]);
  expect(ended).not.toHaveBeenCalled();
  await tap(com, '按钮_确定');
  await settled();
  expect([ended.mock.calls.length, isOpen()]).toEqual([1, false]);
});

// The button needs exactly one box that may be opened on the spot. The second case has two, the
// third has one that is barred by its `openNowLimit`, and the fourth has none.
it.each([
  { received: [CHEST, 11], offers: true },
  { received: [CHEST, PALACE_BOX], offers: false },
  { received: [WHEEL], offers: false },
  { received: [11], offers: false },
])('offers to open a box of $received: $offers', async ({ received, offers }) => {
  await tip.showPanelShowReward(goods(...received));
  expect(texts((await panel(PanelShowReward)).com).includes('立刻打开')).toBe(offers);
});

it('goes on with what was in a box, and ends once that is closed', async () => {
  const ended = vi.fn();
  await tip.showPanelShowReward([{ refId: CHEST, number: 2 }], { callback: ended });
  const first = await panel(PanelShowReward);
  // The server says no, since he hasn't any
  await tap(first.com, '按钮_立刻打开');
  // The tip is the sign that the refusal has come in. The window must stay open then, with the
  // callback still to come, so that the player can try again.
  await until(() => game.tips.length === 1);
  expect([first.destroyed, ended.mock.calls.length]).toEqual([false, 0]);
  // With two chests to his name the same button now works, which also shows that the refusal
  // hasn't left it blocked.
  own(CHEST, 2);
  await tap(first.com, '按钮_立刻打开');
  await until(() => first.destroyed);
  const { com } = await panel(PanelShowReward);
  expect(cells(com).map(([refId]) => refId)).toEqual([BLUEPRINT]);
  expect(Game.ModelMgr.ModelItem.getItemCountById(BLUEPRINT)).toBeGreaterThanOrEqual(30);
  // The first window has closed, but its callback has passed to the one with the contents and
  // waits for that to close.
  expect(ended).not.toHaveBeenCalled();
  await tap(com, '按钮_确定');
  await settled();
  expect(ended).toHaveBeenCalledOnce();
});

it.each([
  { box: CHOICE, itemKey: 'ziyuanzixuan', choice: 504_040, has: 504_040 },
  { box: PARTS, itemKey: 'soldierTypeCompoment', choice: 1, has: undefined },
])('has the player choose from the box $box', async ({ box, itemKey, choice, has }) => {
  own(box, 1);
  // The question itself isn't shown; the test keeps what was asked and answers through the
  // `callback` in it.
  const ask = vi.spyOn(Game.CtrlMgr.CtrlUtil, 'letChoose').mockResolvedValue();
  await tip.showPanelShowReward(goods(box));
  await tap((await panel(PanelShowReward)).com, '按钮_立刻打开');
  await settled();
  // No goods are known before the choice, so the reward window closes without another one
  // following.
  expect([isOpen(), ask.mock.lastCall![0]]).toEqual([false, expect.objectContaining({ id: box, itemKey, useNum: 1 })]);
  await ask.mock.lastCall![0].callback(choice);
  const { com } = await panel(PanelShowReward);
  expect(game.tips).toEqual(['使用成功，所选物品已在您的背包中']);
  // For the box without `has` it is enough that a reward window opens; its cells aren't compared.
  if (has) expect(cells(com)).toEqual([[has, '1']]);
});

it('tells of an ornament once, with how many of it there are, however many cells were drawn', async () => {
  const told: unknown[] = [];
  Game.addListener(EventCenterEventType.getOrnament, tip, (...found) => told.push(found));
  // Makes every id an ornament worth showing, but only the castle has a reward for repeats. The
  // other one comes first in the list and must still be passed over.
  vi.spyOn(Game.RefMgr.RefOrnament, 'getData').mockImplementation(
    (id) => ({ id, isShow: 1, repeatReward: id === CASTLE ? goods(11) : [] }) as never,
  );
  // Fills the list between the ornaments, so that the count can't depend on which cells the list
  // has drawn.
  const many = Array.from({ length: 30 }, () => ({ refId: 11, number: 1 }));
  await tip.showPanelShowReward([...goods(1_030_004), ...many, { refId: CASTLE, number: 2 }, ...goods(CASTLE)]);
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  await settled();
  // One event with 2 + 1 = 3, though the castle stands in two entries.
  expect(told).toEqual([[CASTLE, 3]]);
});

it('announces each city that can be won, and tells what a second one has brought', async () => {
  const [announce, exchange] = [
    vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelGetNewOrnamet').mockReturnValue(),
    vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelExChangeTips').mockResolvedValue(undefined),
  ];
  // Only cities that are shown and that the player doesn't have by default, since those would be
  // known from the start.
  const cities = Game.RefMgr.RefOrnament.getTlRef()
    .map(({ data }) => data)
    .filter(({ defaultType, isShow, type }) => type === 1 && !defaultType && isShow);
  // The first city comes once more at the end. By then it is known, so it must lead to the
  // exchange and not to a second announcement.
  for (const { id } of [...cities, cities[0]!]) {
    await tip.showPanelShowReward(goods(id));
    // The ornament is reported as the window closes, so nothing would be announced without this
    // tap.
    await tap((await panel(PanelShowReward)).com, '按钮_确定');
    await settled();
  }
  // Equal lists prove both that no city was left out and that the repeated one wasn't announced
  // again.
  expect(announce.mock.calls.flat()).toEqual(cities.map(({ id }) => id));
  expect(exchange).toHaveBeenCalledOnce();
});

it('shows goods without any of that', async () => {
  const greeted = vi.spyOn((await Game.CtrlMgr.getCtrlHero())!, 'showPanelHeroGet').mockResolvedValue(undefined);
  const caller = { ended: 0 };
  // An empty list opens no window.
  await tip.showPanelShowRewardOnlyRead([], () => {});
  expect(isOpen()).toBe(false);
  await tip.showPanelShowRewardOnlyRead(
    goods(CHEST, HERO),
    function (this: typeof caller) {
      // Written as a `function` and not an arrow, since the count goes up only if `caller` arrives
      // as `this`.
      this.ended++;
    },
    caller,
  );
  const { com } = await panel(PanelShowRewardOnlyRead);
  // Sorted as in the other window, but the hero stays a hero and is greeted by nobody.
  expect(cells(com).map(([refId]) => refId)).toEqual([HERO, CHEST]);
  await tap(com, '按钮_确定');
  await settled();
  expect([greeted.mock.calls.length, caller.ended, isOpen()]).toEqual([0, 1, false]);
});

it('answers a message with goods once it has closed, and gives windows their own titles back', async () => {
  const log: unknown[] = [];
  await tip.showPanelShow({
    tip: 'From afar',
    title: 'A letter',
    cmdGoodsList: { tlCmdGoods: goods(500_403, 500_401) },
    // Notes whether a window is still open at that moment; the `false` below shows that the
    // closing comes before the callback.
    callback: (word: string) => log.push(word, isOpen()),
    callBackParam: 'read',
  });
  const { com } = await panel(PanelShow);
  // The goods stand as they were given, which is the reverse of their order by quality.
  expect([texts(com), cells(com, '列表_奖励列表').map(([refId]) => refId)]).toEqual([
    expect.arrayContaining(['A letter', 'From afar', '确定']),
    [500_403, 500_401],
  ]);
  await tap(com, '按钮_确定');
  await settled();
  expect(log).toEqual(['read', false]);

  const titles: string[] = [];
  // The second round gives no title. It must show the default one, and not 'Won' left over from
  // the first.
  for (const title of ['Won', undefined]) {
    await tip.showPanelGoodsReward(goods(11), title);
    const { com: box } = await panel(PanelGoodsReward2);
    titles.push(box.tm('组件_通用_弹窗').tm('title').text);
    await tap(box, '按钮_确定');
    await settled();
  }
  expect(titles).toEqual(['Won', '获得物品']);
});

// With a critical success the first amount is dealt out singly: 3 and 2 show as 1, 2, 1, 1. A
// plain success keeps its 3 in one cell, and a failure has its own sound.
it.each([
  { crit: true, result: true, given: [3, 2], title: '暴击获得', shown: ['1', '2', '1', '1'], sound: 'huodejiangli' },
  { crit: false, result: true, given: [3], title: '恭喜获得', shown: ['3'], sound: 'huodejiangli' },
  { crit: false, result: false, given: [], title: '材料返还', shown: [], sound: 'zhandoushibai' },
])('tells how the making of fragments has ended: $title', async ({ crit, result, given, title, shown, sound }) => {
  const tlCmdGoods = given.map((number, i) => ({ refId: 500_411 + i, number }));
  const refItemFragmentCompose = Game.RefMgr.RefItemFragmentCompose.getTlRef()[0]!.data;
  const rsp = { crit, result, cmdGoodsList: { tlCmdGoods } } as never;
  await tip.showPanelShowBagFragmentCompose({ rsp, compose: true, refItemFragmentCompose });
  const { com } = await panel(PanelShowBagFragmentCompose);
  expect([com.tm('文本_提示').text, cells(com).map(([, count]) => count)]).toEqual([title, shown]);
  // The line about nothing being returned may appear only where no goods were given.
  expect([texts(com).includes('这次没有返还材料'), game.sounds.at(-1)]).toEqual([!given.length, sound]);
  await tap(com, '按钮_继续合成');
  await panel('PanelBagFragmentCompose');
  // Going on closes this window before it opens the next, so it must be gone once the other is
  // there.
  expect(FW.GamePanelMgr.getGamePanelByClassName('PanelShowBagFragmentCompose')).toBeUndefined();
});
