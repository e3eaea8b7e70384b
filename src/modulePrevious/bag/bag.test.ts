/*
 * Plays the bag against the local game server: goods are put into the store of a player, the bag
 * is opened, buttons are tapped, and then the words on the screen, the requests and the tips are
 * compared. Each test has to call enter first, since own and the checks of requests work on the
 * game that it leaves in a shared variable. After that own hands out goods and open answers the
 * tab that is running, which the small readers below take apart.
 */
import { expect, it, vi } from 'vitest';
import { putHero } from '../../../localserver/game/heroes';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/goodsTypes';
import type { Component, ViewAt } from '../../uikit';
import { PanelHero } from '../../moduleHero/info/PanelHero';
import type { BagTab } from './badges';
import { PanelBag } from './PanelBag';
import type { Place } from './shelves';
import type { TabBagList } from './TabBagList';

const RATIONS = 500_108;
const SACK = 504_040;
const WINGED_SHOE = 501_004;
const GARDEN_BOX = 504_012;
/**
 * Already the number of the fragments, not that of the ornament.
 */
const STRAW_HUTS = 1_130_003;
/**
 * The first level of a book; 4 more is the last one, which cannot be merged.
 */
const BOOK = 1_411_101;
const RIDDLES = 503_207;
/**
 * The number of the hero. His fragments have FRAGMENT added to it.
 */
const OKORU = 1_200_003;

const { BUILD_ITEM, HERO_EQUIP, SKILL_BOOK, SPECIAL_ITEM, STRENGTHEN_ITEM } = ITEM_TYPE;

/**
 * Replaced by each call of enter.
 */
let game: Player;
/** A newcomer, or somebody who has some of everything. */
async function enter(name?: string): Promise<void> {
  game = await enterGame(name);
}

/**
 * Sets how many there are, so 0 takes goods away. It waits until things have settled, so that the
 * client knows of them before the test goes on.
 */
async function own(name: 'CmdItem' | 'CmdFragment' | 'CmdSoldierCompoment' | 'CmdBook', goods: Record<number, number>) {
  // Keys of an object are strings, while the row needs its refId as a number.
  for (const [refId, number] of Object.entries(goods)) game.player.put(name, { refId: Number(refId), number }, refId);
  await settled();
}

/**
 * Without a refId the tab chooses by itself; a place makes it the bag of a hero who is to be given
 * something.
 */
async function open(tab?: BagTab, refId?: number, place?: Place): Promise<TabBagList> {
  await (await Game.CtrlMgr.getCtrlBag())!.showPanelBag(tab, refId, place);
  const bag = await panel(PanelBag);
  await settled();
  return bag.getRunningGameTab() as TabBagList;
}

const detailOf = ({ com }: TabBagList) => com.tm('组件_使用道具');
const listOf = ({ com }: TabBagList) => com.tm('列表_道具');
const nameIn = (tab: TabBagList): string => detailOf(tab).tm('文本_物品名称').text;
const countIn = (tab: TabBagList): string => detailOf(tab).tm('组件_数量选择', '文本_数量').text;
/**
 * Picks the labels of buttons out of all words in the detail. A label that is not in this list
 * goes unnoticed, so a new button has to be added here.
 */
const buttonsIn = (tab: TabBagList): string[] =>
  texts(detailOf(tab)).filter((word) =>
    ['使用', '合成', '一键合成', '全部拆解', '拆解', '转换', '前往', '开始答题'].includes(word),
  );

it('uses what was chosen, however far the list has been scrolled since, and offers the next thing once it is gone', async () => {
  await enter();
  // Fifteen other kinds make the list long enough to be scrolled.
  const many = Array.from({ length: 15 }, (_, i) => [510_001 + i, 5]);
  await own('CmdItem', { ...(Object.fromEntries(many) as object), [RATIONS]: 2, [SACK]: 3 });
  const tab = await open(SPECIAL_ITEM, RATIONS);
  listOf(tab).scrollToView(0);
  await settled();
  // From 1 to 2, which is all there is, so the rations are gone after this use.
  await tap(detailOf(tab).tm('组件_数量选择'), '按钮_加');
  await tap(detailOf(tab), '按钮_使用');
  expect(game.server.lastRequest('CmdItemUseReqMsg')).toMatchObject({ refId: RATIONS, num: 2 });
  // The reward lies over the bag and has to go before the next tap.
  await FW.GamePanelMgr.removeGamePanelByName('PanelShowReward');
  await settled();
  expect(nameIn(tab)).toBe('Sack of Food');
  // Used up elsewhere while it is offered here
  await own('CmdItem', { [SACK]: 0 });
  // The sack is no longer there, so the tap sends nothing and the request for the rations remains
  // the last one.
  await tap(detailOf(tab), '按钮_使用');
  expect(game.server.lastRequest('CmdItemUseReqMsg')).toMatchObject({ refId: RATIONS });
});

it('offers nothing in an empty tab', async () => {
  await enter();
  await own('CmdItem', { 520_015: 1 });
  const tab = await open(BUILD_ITEM);
  expect(nameIn(tab)).toBe('Flower Bed');
  await own('CmdItem', { 520_015: 0 });
  // Draws the tab again, now without any row.
  tab.updateView();
  // The detail is hidden, and the note about the empty tab is the one text left.
  expect([detailOf(tab).reallyShown, texts(tab.com)]).toEqual([false, ['这里还没有物品']]);
});

// Each case names the goods, the buttons expected in the order of the screen, and the number that
// the chooser starts with. An empty count means that there is no chooser. Of 7 fragments 3 are
// offered, as one conversion takes 3; with 2 there is nothing to choose.
it.each<{
  what: string;
  tab: BagTab;
  has: readonly [Parameters<typeof own>[0], number, number];
  buttons: string[];
  count: string;
}>([
  { what: 'food', tab: SPECIAL_ITEM, has: ['CmdItem', SACK, 7], buttons: ['使用'], count: '1' },
  { what: 'boxes', tab: SPECIAL_ITEM, has: ['CmdItem', 504_017, 7], buttons: ['使用'], count: '7' },
  { what: 'boxes that merge', tab: SPECIAL_ITEM, has: ['CmdItem', GARDEN_BOX, 7], buttons: ['合成', '使用'], count: '1' },
  {
    what: 'what can be taken apart',
    tab: SPECIAL_ITEM,
    has: ['CmdItem', WINGED_SHOE, 4],
    buttons: ['全部拆解'],
    count: '',
  },
  { what: 'what does both', tab: SPECIAL_ITEM, has: ['CmdItem', 501_003, 9], buttons: ['全部拆解', '合成'], count: '1' },
  { what: 'decorations', tab: BUILD_ITEM, has: ['CmdItem', 520_011, 9], buttons: ['合成', '使用'], count: '4' },
  { what: 'a single decoration', tab: BUILD_ITEM, has: ['CmdItem', 520_011, 1], buttons: ['一键合成', '使用'], count: '' },
  { what: 'parts', tab: STRENGTHEN_ITEM, has: ['CmdSoldierCompoment', 801_101, 9], buttons: ['合成', '使用'], count: '3' },
  { what: 'what a festival takes', tab: SPECIAL_ITEM, has: ['CmdItem', 504_172, 7], buttons: ['前往'], count: '' },
  { what: 'tickets for riddles', tab: SPECIAL_ITEM, has: ['CmdItem', RIDDLES, 7], buttons: ['开始答题'], count: '' },
  { what: 'whistles', tab: SPECIAL_ITEM, has: ['CmdItem', 500_201, 5], buttons: [], count: '' },
  { what: 'enough fragments', tab: SPECIAL_ITEM, has: ['CmdFragment', STRAW_HUTS, 7], buttons: ['转换', '合成'], count: '3' },
  { what: 'too few fragments', tab: SPECIAL_ITEM, has: ['CmdFragment', STRAW_HUTS, 2], buttons: ['转换', '合成'], count: '' },
])('knows what can be done with $what, and with how many', async ({ tab: type, has: [cache, refId, number], buttons, count }) => {
  await enter();
  // Uses up what a newcomer begins with, so that it does not stand beside the goods of the case.
  for (const { refId: id } of Game.ModelMgr.ModelItem.getUsefulTlCmdItem()) await own('CmdItem', { [id]: 0 });
  await own(cache, { [refId]: number });
  const tab = await open(type, refId);
  const chooser = detailOf(tab).tm('组件_数量选择');
  // The number is read only if the chooser can be seen, as a hidden one may still hold some text.
  expect([buttonsIn(tab), chooser.reallyShown ? countIn(tab) : '']).toEqual([buttons, count]);
});

it('knows tickets for riddles by their number', async () => {
  await enter();
  const { RefItem } = Game.RefMgr;
  // Taken before the spy is set, or the replacement would call itself.
  const getData = RefItem.getData.bind(RefItem);
  vi.spyOn(RefItem, 'getData').mockImplementation((key, warn) => {
    const item = getData(key, warn);
    // A copy with another key, so the row of the table stays as it is. The button has to be the
    // same although the key has changed.
    return item?.id === RIDDLES ? { ...item, key: 'quiz' } : item;
  });
  await own('CmdItem', { [RIDDLES]: 1 });
  expect(buttonsIn(await open(SPECIAL_ITEM, RIDDLES))).toEqual(['开始答题']);
});

// Each case gives the tab, the goods with their number, and the tip that a tap has to bring.
it.each<[string, BagTab, Parameters<typeof own>[0], number, number, string]>([
  ['books of the last level', SKILL_BOOK, 'CmdBook', BOOK + 4, 9, '已经满级'],
  ['too few books', SKILL_BOOK, 'CmdBook', BOOK, 2, '拥有3个才可合成'],
  ['too few fragments of an ornament', SPECIAL_ITEM, 'CmdFragment', STRAW_HUTS, 1, '碎片不足'],
])('merges no %s, and says why', async (_, type, cache, refId, number, reason) => {
  await enter();
  await own(cache, { [refId]: number });
  const tab = await open(type, refId);
  // Books stand on page 1 of their tab.
  if (type === SKILL_BOOK) tab.swithToTab('1');
  const detail = detailOf(tab);
  // There are two buttons for merging, and which one is shown depends on the goods.
  const button = (['按钮_合成', '按钮_合成2'] as const).map((name) => detail.tm(name)).find(({ reallyShown }) => reallyShown)!;
  // Requests up to here belong to opening the bag; those after it would come from the tap.
  const asked = game.server.received.length;
  await tap(button);
  // The button is grey and yet answers, with the reason.
  expect([button.greyed, game.tips]).toEqual([true, [reason]]);
  expect(game.server.received.slice(asked)).toEqual([]);
});

it('converts fragments by as many as are needed', async () => {
  await enter();
  await own('CmdFragment', { [STRAW_HUTS]: 7 });
  const tab = await open(SPECIAL_ITEM, STRAW_HUTS);
  const chooser = detailOf(tab).tm('组件_数量选择');
  const counts = [countIn(tab)];
  for (const button of ['按钮_加', '按钮_加', '按钮_减', '按钮_减', '按钮_加'] as const) {
    await tap(chooser, button);
    counts.push(countIn(tab));
  }
  // Steps of 3 within 7: 9 would be too many, so the second plus stays at 6, and the second minus
  // stays at 3.
  expect(counts).toEqual(['3', '6', '6', '3', '3', '6']);
  await tap(detailOf(tab), '按钮_转换');
  const question = (await panel('PanelBagExchangeFragment')).com as Component;
  expect(texts(question)).toContain('6个Straw Huts碎片可以换成2个Amber Hold碎片');
  await tap(question, '按钮_确定');
  await settled();
  // 6 of the 7 are gone and have become 2 of the other kind.
  expect([STRAW_HUTS, 1_130_004].map((refId) => Game.ModelMgr.ModelItem.getBookCountById(refId, true))).toEqual([1, 2]);
});

it('gives a hero the piece that the player has chosen for him, and no other kind of pieces', async () => {
  await enter('veteran');
  const { ModelHero, ModelItem } = Game.ModelMgr;
  // A piece that some hero wears, whoever he is.
  const worn = ModelItem.getTlCmdEquip().find(({ heroId }) => heroId)!;
  const { heroId, refId } = worn;
  const { type } = Game.RefMgr.RefHeroEquip.getData(refId)!;
  const tab = await open(HERO_EQUIP, undefined, { heroId, type, data: worn });
  // The piece that he wears already is the one chosen on opening, so this is refused.
  await tap(detailOf(tab), '按钮_蓝');
  // Any other page will do: type 2 leads to page 3, and 5 to 1.
  tab.swithToTab(String((type % 5) + 1));
  expect(game.tips).toEqual(['这个就是当前佩戴的装备，请选择其他', '不能切换到锁住的分页']);
  // The second cell, as the first holds the piece that is worn. The tap also opens its attributes,
  // which have to be closed before the button can be used.
  await tap(listOf(tab).itemAt(1) as ViewAt<'ui://bag/组件_背包_道具'>);
  await panel('PanelHeroEquipAttribute');
  await FW.GamePanelMgr.removeGamePanelByName('PanelHeroEquipAttribute');
  await tap(detailOf(tab), '按钮_蓝');
  // The two refusals came first; the third tip follows the change of pieces.
  await until(() => game.tips.length === 3);
  expect(ModelHero.getHeroEquipByHeroId(heroId).map(({ id }) => id)).not.toContain(worn.id);
  expect(FW.GamePanelMgr.getGamePanelByClassName('PanelBag')).toBeUndefined();
});

it('shows the pages of books, with what is new on them until the player has been there', async () => {
  await enter();
  await own('CmdBook', { [BOOK]: 2 });
  const tab = await open(SKILL_BOOK);
  // Counted from 0, so this is the second button, while the pages are named by their own numbers.
  const page = tab.getComTab(1)!;
  // The states of a badge are named in English or in Chinese, depending on the component.
  expect(page.tmc('红点')!.selectedPage).toMatch(/yes|是/);
  tab.swithToTab('1');
  expect(listOf(tab).numItems).toBeGreaterThan(0);
  // A page loses its badge when the player leaves it, not when he comes, so the test has to go on
  // to another one.
  tab.swithToTab('6');
  expect(page.tmc('红点')!.selectedPage).toMatch(/no|否/);
});

it('marks the tabs with news, but not the one that the player looks at', async () => {
  await enter();
  await own('CmdItem', { 510_001: 3 });
  await own('CmdFragment', { [OKORU + FRAGMENT]: 3 });
  // Opens a tab without news, so that both of the others are still marked.
  await open(BUILD_ITEM);
  const bag = await panel(PanelBag);
  // Places of the two tabs with news in the row of tabs: special goods, then books.
  const marked = (): boolean[] => [0, 3].map((i) => /yes|是/.test(bag.getComTab(i)!.tmc('红点')!.selectedPage));
  const seen = [marked()];
  for (const tab of [SPECIAL_ITEM, SKILL_BOOK] as const) {
    bag.showTab(tab);
    await settled();
    seen.push(marked());
  }
  // Before any visit, after the first tab, and after the second. A mark does not come back once
  // the tab is left.
  expect(seen).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
});

it('leads from fragments to the hero who grows by them, and from books to those who read', async () => {
  await enter();
  game.player.put('CmdPlayer', { level: 20 });
  // He has to belong to the player already, or his fragments would not lead to the page where he
  // grows.
  game.player.change(() => putHero(game.player.store, OKORU));
  await own('CmdFragment', { [OKORU + FRAGMENT]: 3 });
  await own('CmdBook', { [BOOK]: 1 });
  // No page is chosen here, so the fragments of the hero are what the tab offers.
  await tap(detailOf(await open(SKILL_BOOK)), '按钮_使用');
  const page = await panel(PanelHero);
  await until(() => page.getRunningGameTab()?.className === 'TabHeroStarUp');
  expect([page.heroId, FW.GamePanelMgr.getGamePanelByClassName('PanelBag')]).toEqual([OKORU, undefined]);
  // Out of the way before the bag is opened for the second half.
  await page.closePanel();
  const books = await open(SKILL_BOOK);
  books.swithToTab('1');
  await tap(detailOf(books), '按钮_使用');
  await panel('PanelHeroList');
});

it('has decorations and soldiers find a place in the city', async () => {
  await enter();
  const SOLDIER = 510_001;
  await own('CmdItem', { 520_011: 1, [SOLDIER]: 3 });
  const soldiers = (): number => Game.ModelMgr.ModelItem.getItemCountById(SOLDIER);
  const special = await open(SPECIAL_ITEM, SOLDIER);
  await tap(detailOf(special), '按钮_使用');
  // One of the three is used up once the server has answered.
  await until(() => soldiers() === 2);
  const decorations = await open(BUILD_ITEM);
  await tap(detailOf(decorations), '按钮_使用');
  await settled();
  // The decoration needs the player to choose a spot, so the bag makes room for the menu of the
  // city.
  expect(FW.GamePanelMgr.getGamePanelByClassName('PanelBag')).toBeUndefined();
  expect(Game.CtrlMgr.CtrlMainCity.mainCity!.createBuilding!.comCreateBuildingMenu).toBeDefined();
});
