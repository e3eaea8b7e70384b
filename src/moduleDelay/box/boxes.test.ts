/*
 * Tests the box panels against a local game server: what a box costs, how opened boxes are
 * revealed, when a discount shows and what decorations add up to. The panel tests enter a game,
 * put records into the player's store or replace an answer of the server, and then wait until
 * texts and controller pages have followed. Table rows are swapped where a case needs particular
 * offers or places.
 */
import { expect, it, vi } from 'vitest';
import { addBuilding } from '../../../localserver/game/city/buildings';
import { freeCell, masses } from '../../../localserver/game/city/ground';
import { Refusal } from '../../../localserver/game/requests';
import { items } from '../../../localserver/game/trade/boxes';
import { rowsOf } from '../../../localserver/tables';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, open, panel } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { priceOf } from '../../script/controller/common/prices';
import { Game } from '../../script/Game';
import { bestOf } from '../../script/ref/odds';
import type { GoodsList, ItemContent } from '../../script/ref/rows/goods';
import { ViewBuildItem } from '../../script/view/faces/ViewBuildItem';
import type { Component, ViewAt } from '../../uikit';
import { PanelBox } from './PanelBox';
import { PanelBoxReward } from './PanelBoxReward';
import { PanelTujian } from './PanelTujian';
import { PanelTujianBuild } from './PanelTujianBuild';

const PALACE_BOX = 504_014;

const GARDEN = 504_012;
const FLOWER_BED = 520_011;
const BENCH = 520_051;
/** The building. */
const BED = 120_001;

// A discount is the percentage still to be paid: 80% of 24 is 19.2, asked as 20. Both 0 and 100
// leave the 24 as it is. Below rank 4 the offer is out of reach, and the diamond shop asks its 30.
it.each([
  { vipLevel: 4, discount: 80, request: 'CmdShopVipBuyReqMsg', each: 20 },
  { vipLevel: 4, discount: 0, request: 'CmdShopVipBuyReqMsg', each: 24 },
  { vipLevel: 4, discount: 100, request: 'CmdShopVipBuyReqMsg', each: 24 },
  { vipLevel: 3, discount: 80, request: 'CmdShopDiamondBuyReqMsg', each: 30 },
  // Some offers are there a few times a day: five, of which two have been bought
  { vipLevel: 4, discount: 80, limit: 5, count: 3, request: 'CmdShopVipBuyReqMsg', each: 20 },
  { vipLevel: 4, discount: 80, limit: 5, count: 4, request: 'CmdShopDiamondBuyReqMsg', each: 30 },
])(
  'asks $each for a box from a player of rank $vipLevel at $discount%',
  async ({ discount, each, request, vipLevel, ...more }) => {
    // A limit of 0 stands for an offer without one, as the rows that name no limit still expect
    // the cheaper price.
    const { count, limit: limitNumber } = { count: 1, limit: 0, ...more };
    const { player } = await enterGame();
    const goods = [{ refId: GARDEN, number: 1 }];
    useTables({
      RefShopDiamond: [{ id: 1, goods, priceValue: 30 }],
      RefShopVip: [{ id: 7, goods, vipLevel: 4, priceValue: 24, priceDiscount: discount, limitNumber }],
    });
    player.put('CmdPlayer', { vipLevel });
    // The price depends on the rank that the client knows, so the test waits for the new one to
    // arrive.
    await until(() => Game.ModelMgr.ModelPlayer.getCmdPlayer()?.vipLevel === vipLevel);
    // The map says that two of offer 7 are bought already. Of five, three are left: a count of 3
    // still fits, while 4 sends the whole purchase to the diamond shop, not just the fourth box.
    expect(priceOf(1, new Map([[7, 2]]), count)).toMatchObject({ request, each });
  },
);

/** Has the player open boxes with these goods, whatever they are. */
async function openBoxes(held: number, goods: GoodsList) {
  const game = await enterGame();
  game.player.put('CmdItem', { refId: GARDEN, number: held }, GARDEN);
  // Takes the opened boxes from the store, so that the count on the panel can fall, but hands out
  // the same goods whatever the number asked for.
  game.server.answers.CmdBoxUseReqMsg = ({ num }, { store }) => {
    store.put('CmdItem', { number: store.get('CmdItem', String(GARDEN))!.number - num }, GARDEN);
    return { cmdGoodsList: { tlCmdGoods: goods } };
  };
  void (await Game.CtrlMgr.getCtrlBox())!.showPanelBox();
  const { com } = await panel(PanelBox);
  // How many boxes a tap opens depends on the number held, so nothing may be tapped before the
  // panel knows it.
  await until(() => com.tm('组件_宝箱个数1').text === String(held));
  return { ...game, com };
}

it('reveals what is in ten boxes one by one, and then opens more, of which it tells alone', async () => {
  const { com, server } = await openBoxes(25, [
    { refId: FLOWER_BED, number: 1 },
    { refId: BENCH, number: 1 },
    { refId: FLOWER_BED, number: 1 },
  ]);
  await tap(com, '按钮_确定');
  expect(server.lastRequest('CmdBoxUseReqMsg')).toMatchObject({ refId: GARDEN, num: 10 });
  const scene = com.tm('按钮_宝箱_图标');
  const names: string[] = [];
  // One round for each of the three goods: wait for a name, note it, tap to go on.
  for (let i = 0; i < 3; i++) {
    await until(() => scene.tm('文本_名称').text !== '');
    names.push(scene.tm('文本_名称').text);
    await tap(scene);
  }
  // Sorted, because the order in which the goods appear is not what this test is about.
  expect(names.sort()).toEqual(['Bench', 'Flower Bed', 'Flower Bed']);
  const first = await panel(PanelBoxReward);
  // Three goods make two rows, as the two flower beds share one.
  expect(first.com.tm('list').numItems).toBe(2);
  server.answers.CmdBoxUseReqMsg = () => ({ cmdGoodsList: { tlCmdGoods: [{ refId: BENCH, number: 1 }] } });
  await tap(first.com, '按钮_全部打开');
  // Of 25 boxes ten are gone, so opening all must ask for the remaining 15.
  await until(() => server.lastRequest('CmdBoxUseReqMsg')?.num === 15);
  // Both rewards use the same panel class, so some time passes before the second is looked up;
  // otherwise the first could still be found.
  await advance(500);
  const second = await panel(PanelBoxReward);
  // A single row for the bench: had the flower beds of the first reward been carried over, there
  // would be two.
  expect(second.com.tm('list').numItems).toBe(1);
});

it('goes on with the boxes that are left when the server refuses to open them', async () => {
  const { com, server } = await openBoxes(3, []);
  server.answers.CmdBoxUseReqMsg = () => {
    throw new Refusal('');
  };
  await tap(com, '按钮_确定');
  // Only three boxes are held, so the button for ten asks for three.
  await until(() => server.lastRequest('CmdBoxUseReqMsg')?.num === 3);
  server.answers.CmdBoxUseReqMsg = () => ({ cmdGoodsList: { tlCmdGoods: [{ refId: BENCH, number: 1 }] } });
  await advance(500);
  // The panel has to leave its opening state after the refusal, or the player would be stuck. The
  // second tap then gets a proper answer and must bring that state back.
  expect(com.tmc('开宝箱').selectedPage).toBe('否');
  await tap(com, '按钮_确定');
  await until(() => com.tmc('开宝箱').selectedPage === '是');
});

it('sells boxes for less while some are left today, also those after a reward', async () => {
  const { player } = await enterGame();
  player.put('CmdPlayer', { vipLevel: 12 });
  const { RefShopVip } = Game.RefMgr;
  const offer = { ...RefShopVip.getData(5)!, goods: [{ refId: GARDEN, number: 1 }], limitNumber: 10 };
  // The list and the lookup by id are both replaced, so that they agree on the same offer
  // whichever way the code reads the table.
  vi.spyOn(RefShopVip, 'getTlRef').mockReturnValue([{ data: offer }] as never);
  vi.spyOn(RefShopVip, 'getData').mockReturnValue(offer);
  const box = (await Game.CtrlMgr.getCtrlBox())!;
  void box.showPanelBox();
  const { com } = await panel(PanelBox);
  const pages = (...buttons: Component[]) => buttons.map((button) => button.getController('折扣')!.selectedPage);
  // Nothing has been bought yet, so the limit of 10 covers one box as well as ten, and both
  // buttons show the discount.
  await until(() => pages(com.tm('按钮_购买一个'), com.tm('按钮_购买十个')).join() === '有,有');
  // The reward panel takes the id of a diamond offer, found here by the box it sells; the empty
  // list stands for the goods received.
  void box.showPanelBoxReward(
    Game.RefMgr.RefShopDiamond.getTlRef().find(({ data }) => data.goods[0]?.refId === GARDEN)!.data.id,
    [],
    '0',
  );
  const reward = await panel(PanelBoxReward);
  await until(() => pages(reward.com.tm('按钮_透明1'), reward.com.tm('按钮_透明2')).join() === '有,否');
});

it('tells what decorations do, of which only the best count, and takes others back', async () => {
  const { player } = await enterGame();
  const { store } = player;
  player.change(() => {
    // Opens every part of the ground, so that there is room for the four decorations.
    store.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
    // The levels are out of order and one comes twice, which puts both sorting and grouping to the
    // test.
    for (const level of [2, 5, 4, 5]) addBuilding(store, BED, level, freeCell(store, BED));
  });
  await advance(500);
  const book = await open(PanelTujian);
  expect(texts(book.com).indexOf('Flower Bed')).toBeLessThan(texts(book.com).indexOf('Wishing Well'));
  const itemInfo = Game.RefMgr.RefBuildingBook.getData(BED)!;
  const { com } = await open(PanelTujianBuild, { itemInfo, level: 5, isShowLevel: true });
  await until(() => com.tm('文本_加成效果').text === 'Life 20%');
  const rows = () => com.tm('列表_建筑数量').children.map((row) => texts(row as Component).slice(0, 2));
  // The best three count: two of level 5 give 16%, one of level 4 gives 4%, together the 20%
  // above. Level 2 adds nothing.
  expect(rows()).toEqual([
    ['Lv. 5', '16.0%（生效2个）'],
    ['Lv. 4', '4.0%（生效1个）'],
    ['Lv. 2', '不生效'],
  ]);
  await tap(com.tm('列表_建筑数量').itemAt(0) as ViewAt<'ui://box/组件_城垛_等级'>, '按钮_确定');
  // With both of level 5 gone, level 4 gives its 4% and level 2 now counts as well, adding the
  // last 1%.
  await until(() => com.tm('文本_加成效果').text === 'Life 5%');
  // Item ids rise with the level, so 4 more than the first is level 5; one tap has returned both.
  expect(Game.ModelMgr.ModelItem.getItemCountById(FLOWER_BED + 4)).toBe(2);
});

it('shows decorations in the middle of their cards unless the table has another place', async () => {
  await enterGame();
  const { RefBuildingBook } = Game.RefMgr;
  // Two cards of the same decoration, one without a place of its own and one with 30, 40.
  const rows = [[], [30, 40]].map((xyoffset) => ({ data: { ...RefBuildingBook.getData(BED)!, xyoffset } }));
  vi.spyOn(RefBuildingBook, 'getTlRef').mockReturnValue(rows as never);
  const place = vi.spyOn(ViewBuildItem.prototype, 'updateFacePos');
  await open(PanelTujian);
  // Each call is compared by its arguments as text. The card without a place must not call at all,
  // or a second value would turn up in the set.
  expect(new Set(place.mock.calls.map(String))).toEqual(new Set(['30,40']));
});

it('promises the colour that the best decorations of a box have', () => {
  const contents = rowsOf<ItemContent>('itemTreasurePro').filter(({ treasure }) => treasure === PALACE_BOX);
  const qualityOf = (refId: number): number => items.get(refId)!.quality;
  // Purple, as the texts say
  expect(new Set(bestOf(contents, qualityOf).map(({ refId }) => qualityOf(refId)))).toEqual(new Set([4]));
});
