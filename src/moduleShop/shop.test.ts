/*
 * Plays through the shop against a local game server: each test enters a fresh game, sets the
 * player's state, opens a tab by visit(), taps its view and compares texts, diamonds and requests.
 * Payment and reward panels are replaced by spies where they would get in the way. The clock is
 * moved by sleep() and advance(), and until() and settled() wait for the view to catch up, so
 * their order matters.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { dayOf, midnight } from '../../localserver/game/calendar';
import { beat } from '../../localserver/game/life';
import { advance, expectReport, tap, texts, until } from '../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { FW } from '../framework/FW';
import { SdkBase } from '../framework/sdk/SdkBase';
import { Game } from '../script/Game';
import { PanelTipBuyDiamond } from '../script/controller/tip/boxes/PanelTipBuyDiamond';
import { PanelFreediamond } from '../script/controller/hud/money/PanelFreediamond';
import { serverNow } from '../script/utils/serverCalendar';
import type { Component, ViewAt } from '../uikit';
import { PanelMonthCard } from './cards/PanelMonthCard';
import { TabDiamondShop } from './cards/TabDiamondShop';
import { TabFund } from './cards/TabFund';
import { TabRechargeWeekCardShop } from './cards/TabRechargeWeekCardShop';
import { TabWeekCard } from './cards/TabWeekCard';
import { PanelBuyItem } from './items/PanelBuyItem';
import { TabCaptainShop } from './items/TabCaptainShop';
import { TabLimitTimeShop } from './items/TabLimitTimeShop';
import { TabPropShop } from './items/TabPropShop';
import { PanelShop } from './shop/PanelShop';

/**
 * In seconds, as serverNow() counts; sleep() takes milliseconds, hence the factor of 1000 wherever
 * it is called.
 */
const DAY = 24 * 3600;
const RATIONS = 500_108;
const BLUEPRINT = 504_003;
const STRIPES = 1_700_003;

let game: Player;
let isSold: boolean;

beforeEach(async () => {
  game = await enterGame();
  // The spy below reads this variable at each call, so a test can turn payment off after the game
  // has started.
  isSold = true;
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockImplementation(() => isSold);
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  // Resolves at once, so a purchase in test mode goes on without this panel.
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
  // The sums in the tests start from these 1000 diamonds, and the fund counts on level 10.
  game.player.put('CmdPlayer', { diamond: 1000, level: 10 });
});

/** Opens the shop on a tab and answers that. */
async function visit<T extends object>(tab: (abstract new (...args: never[]) => T) & { readonly __cname: string }): Promise<T> {
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelShop(tab.__cname);
  const shop = await panel(PanelShop);
  // The panel exists before its tab has been switched to, so the name of the running tab is what
  // to wait for.
  await until(() => shop.getRunningGameTab()?.className === tab.__cname);
  await settled();
  return shop.getRunningGameTab() as unknown as T;
}

type WareCard = ViewAt<'ui://shop1/组件_商品'>;
const rationsIn = ({ com }: TabPropShop): WareCard =>
  (com.tm('list').children as WareCard[]).find((card) => texts(card)[0] === 'Field Rations')!;
/**
 * Keeps the reward panel from opening and returns the spy, so a test can read which goods it would
 * have shown.
 */
const rewards = () => vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
const diamonds = (): number => game.player.store.get('CmdPlayer')!.diamond;

it('shows what soldiers have earned where they pay with that', async () => {
  const shown = rewards();
  game.player.put('CmdPlayer', { captainLevel: 2 });
  game.player.put('CmdSundries', { refId: STRIPES, number: 70 }, STRIPES);
  const { com } = await visit(TabCaptainShop);
  // The stripes are on show, and the 1000 diamonds of the player appear nowhere in the panel.
  expect([com.tm('文本_战功').text, texts((await panel(PanelShop)).com)]).toEqual(['70', expect.not.arrayContaining(['1000'])]);
  await tap(com.tm('list').itemAt(0) as WareCard);
  await tap((await panel(PanelBuyItem)).com, '按钮_确定');
  await until(() => shown.mock.calls.length === 1);
  // The ware costs 30: 70 stripes less 30 leave 40.
  expect(com.tm('文本_战功').text).toBe('40');
});

it('sells as much gold to soldiers of all levels', async () => {
  const [offer] = Game.RefMgr.RefShopCaptain.getTlRef();
  const { id } = Game.RefMgr.RefShopDiamondLevel.getTlRef()[0]!.data;
  // Keeps the other fields of a real offer, but takes an id that also exists in the table of
  // diamonds by level. The amount must still come from the offer's own goods.
  const gold = { data: { ...offer!.data, id, goods: [{ refId: 12, number: 777 }] } };
  vi.spyOn(Game.RefMgr.RefShopCaptain, 'getTlRef').mockReturnValue([gold] as never);
  const { com } = await visit(TabCaptainShop);
  const card = com.tm('list').itemAt(0) as WareCard;
  expect(texts(card)).toContain('777');
  // The card was drawn at the old level and the dialog opens at the new one; both have to say 777.
  game.player.put('CmdPlayer', { captainLevel: offer!.data.captainLevel });
  await tap(card);
  expect((await panel(PanelBuyItem)).com.tm('文本_名字').text).toBe('Gold: 777');
});

it('sells up to the limit of the day, and nothing to who has too few diamonds', async () => {
  const shown = rewards();
  const card = rationsIn(await visit(TabPropShop));
  const buy = async (count: number): Promise<void> => {
    await tap(card);
    const dialog = await panel(PanelBuyItem);
    dialog.com.tm('组件_数量选择').setCount(count);
    await tap(dialog.com, '按钮_确定');
    // The dialog closes once the purchase is through, and the card is read after that.
    await until(() => dialog.isDestroyed());
    await settled();
  };
  // Three rations cost 120, which leaves 880, and two of the day's five remain.
  await buy(3);
  expect([card.tm('文本_次数').text, diamonds(), shown.mock.lastCall![0]]).toEqual([
    '今日剩余：2',
    880,
    [expect.objectContaining({ refId: RATIONS, number: 3 })],
  ]);

  await tap(card);
  const { com: dialog } = await panel(PanelBuyItem);
  // The slider ends at what is left of the day, not at what the player could pay for.
  expect(dialog.tm('组件_数量选择').tm('滑动条').max).toBe(2);
  game.player.put('CmdPlayer', { diamond: 30 });
  await settled();
  await tap(dialog, '按钮_确定');
  await settled();
  // One ration costs 40, so 30 diamonds aren't enough. The last request is still the earlier one
  // for 3, which shows that no new one was sent.
  expect([game.server.lastRequest('CmdShopDiamondBuyReqMsg')!.number, diamonds()]).toEqual([3, 30]);
  // The refused dialog is still open and has to go before the shop is visited again.
  await FW.GamePanelMgr.removeAllGamePanel();

  game.player.put('CmdPlayer', { diamond: 1000 });
  const soldOut = rationsIn(await visit(TabPropShop));
  await tap(soldOut);
  const last = await panel(PanelBuyItem);
  last.com.tm('组件_数量选择').setCount(2);
  await tap(last.com, '按钮_确定');
  await until(() => last.isDestroyed());
  await settled();
  // With 3 and 2 bought the five of the day are used up, so the tap gives a tip.
  await tap(soldOut);
  expect(game.tips.at(-1)).toBe('今日购买次数已用完');
});

// Without a count the single blueprint is offered, for 50 the pack of 100. For 900 it is the pack
// of 100 as well.
it.each([
  { count: undefined, size: 1 },
  { count: 50, size: 100 },
  { count: 900, size: 100 },
])('offers the pack that has enough for who needs $count', async ({ count, size }) => {
  (await Game.CtrlMgr.getCtrlShopl())!.showPanelBuyItemDoBuyByRefId(BLUEPRINT, undefined, count);
  const { com } = await panel(PanelBuyItem);
  // The name carries a number just for packs of more than one.
  expect(com.tm('文本_名字').text).toBe(size > 1 ? `Blueprint: ${size}` : 'Blueprint');
});

it('opens and closes by the hour, and a refused change of its offers leaves it as it is', async () => {
  // Worked out anew at each call, because after a jump in time the next opening is a different
  // one.
  const opening = () => Game.ModelMgr.ModelShop.initTabLimitTimeShopDate();
  // If the shop is already open, jumps to one second past its end, so the test begins while it
  // waits.
  if (opening().startTime <= serverNow()) sleep((opening().endTime - serverNow() + 1) * 1000);
  await advance(50);
  const tab = await visit(TabLimitTimeShop);
  const { com } = tab;
  expect(com.tmc('状态').selectedPage).toBe('等待');
  // One second past the start, so the view has to switch by itself while the tab stays open.
  sleep((opening().startTime - serverNow() + 1) * 1000);
  await until(() => com.tmc('状态').selectedPage === '开启');
  expect([com.tmc('刷新').selectedPage, com.tm('文本_剩余次数').text, com.tm('list').numItems]).toEqual(['免费', '4', 6]);

  await tap(com, '按钮_免费');
  await settled();
  // The free change is used, and the next one costs 20 diamonds.
  expect([com.tmc('刷新').selectedPage, com.tm('按钮_钻石', '文本_需要数量').text]).toEqual(['钻石', '20']);
  // One diamond short of the price.
  game.player.put('CmdPlayer', { diamond: 19 });
  await tap(com, '按钮_钻石');
  await settled();
  const before = com.tm('文本_时间').text;
  await advance(2100);
  // Three changes are still left, as after the free one, and nothing was paid. The other time text
  // shows that the countdown keeps running after the refusal.
  expect([com.tm('文本_剩余次数').text, com.tm('文本_时间').text === before, diamonds()]).toEqual(['3', false, 19]);
  sleep((opening().endTime - serverNow() + 1) * 1000);
  await until(() => com.tmc('状态').selectedPage === '等待');
});

it('doubles each pack of diamonds once, says so before, and leads to cards', async () => {
  rewards();
  const { com } = await visit(TabDiamondShop);
  // Tile 3 is a pack of 60 diamonds; tile 0, used at the end, is the one for cards.
  const pack = (com.tm('list').children[3] as ViewAt<'ui://shop/组件_商品'>).tm('组件_钻石');
  expect(texts(pack)).toEqual(['60', '再送60', '￥6', 'x2']);
  await tap(pack, '按钮_购买');
  await until(() => !texts(pack).includes('x2'));
  // The first purchase brings 60 and another 60, so 1000 becomes 1120, and the promise disappears
  // from the tile. The second brings just 60.
  expect([texts(pack), diamonds()]).toEqual([['60', '￥6'], 1120]);
  await tap(pack, '按钮_购买');
  await until(() => diamonds() === 1180);
  await settled();
  await tap((com.tm('list').children[0] as ViewAt<'ui://shop/组件_商品'>).tm('组件_卡'), '按钮_购买');
  await until(() => FW.GamePanelMgr.getGamePanelByClass(PanelShop)?.getRunningGameTab() instanceof TabWeekCard);
});

it('tells a player who finds no diamonds that the operator doesn’t answer', async () => {
  // Forgets the known offers, so the tab has to ask for them, and the one request is answered with
  // nothing.
  Game.ModelMgr.ModelRecharge.tlRechargeInfo = undefined;
  vi.spyOn(FW.Http, 'get').mockResolvedValueOnce(undefined);
  const { com } = await visit(TabDiamondShop);
  expectReport('网络略卡');
  expect([game.tips, com.tm('list').numItems]).toEqual([['网络略卡,请稍候'], 0]);
});

it('gives diamonds for videos until those of the day are watched', async () => {
  vi.spyOn(Game.AppSdk, 'isOpenAd', 'get').mockReturnValue(true);
  const { com } = await visit(TabDiamondShop);
  const list = com.tm('list');
  const last = list.numItems - 1;
  // The tile is the last of the list, so it is brought into view before it is read.
  list.scrollToView(last);
  await settled();
  // Looked up at each call, so an updated list can't leave the test with an old tile.
  const tile = () => (list.itemAt(last) as ViewAt<'ui://shop/组件_商品'>).tm('组件_钻石');
  expect(texts(tile())).toEqual(['10', '观看视频 (0/5)', '免费']);
  await tap(tile(), '按钮_视频');
  await (await panel(PanelFreediamond)).closePanel();
  game.player.put('CmdAdvert', { useRewardDiamond: 5 });
  // More than a second, to let the tile take in that all five videos are watched.
  await advance(1100);
  await tap(tile(), '按钮_视频');
  // The tap gives a tip, and the video panel doesn't open again.
  expect([game.tips, FW.GamePanelMgr.getGamePanelByClass(PanelFreediamond)]).toEqual([['今日次数已用完'], undefined]);
});

it('has gifts for who has bought a week card, once a day until it ends', async () => {
  const shown = rewards();
  const { com } = await visit(TabWeekCard);
  const state = com.tmc('状态');
  const claim = async (): Promise<void> => {
    await tap(com, '按钮_领取');
    await settled();
  };
  expect(state.selectedPage).toBe('未购买');
  await tap(com, '按钮_购买');
  await until(() => state.selectedPage === '可领取');
  expect(com.tm('按钮_领取', '文本_需要数量').text).toBe('120');
  await claim();
  // The card itself brings no diamonds; the 120 come from the claim.
  expect([state.selectedPage, diamonds(), shown.mock.calls.length]).toEqual(['已领取', 1120, 1]);
  // Asks the server directly, past the view that no longer offers it, so the limit of once a day
  // is proved on the server's side.
  await Game.AppNetwork.send('CmdShopCardWeeklyTakeRewardReqMsg', {});
  expect(diamonds()).toBe(1120);
});

it('has the month card show its row, and gives its gifts to the player', async () => {
  rewards();
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelMonthCard();
  const { com } = await panel(PanelMonthCard);
  // Taken before the purchase, to compare with the number of armies after it.
  const armies = game.player.store.get('CmdMarchQueue')!.maxQueue;
  await tap(com, '按钮_购买');
  await until(() => com.tmc('状态').selectedPage === '可领取');
  await tap(com, '按钮_领取');
  await until(() => com.tmc('状态').selectedPage === '已领取');
  // It promises one more army, too
  expect(game.player.store.get('CmdMarchQueue')!.maxQueue).toBe(armies + 1);
  // The gift of the day is 40 diamonds, and 29 days are left after the first.
  expect([com.tm('倒计时_文本').text, diamonds()]).toEqual(['29', 1040]);
});

it('pays the fund out by levels, and tells before what it would bring at once', async () => {
  rewards();
  const { com } = await visit(TabFund);
  const first = () => com.tm('list').children[0] as ViewAt<'ui://shopFund/组件_等级'>;
  // The fund isn't bought yet, so this tap leads to the offer and not to a payout.
  await tap(first(), '按钮_确定');
  const offer = await panel(PanelTipBuyDiamond);
  // Levels 5, 8 and 10
  expect(texts(offer.com).join(' ')).toContain('450');
  await tap(offer.com, '按钮_确定');
  await until(() => com.tmc('是否购买').selectedPage === '是' && offer.isDestroyed());
  await tap(first(), '按钮_确定');
  await settled();
  // The first payout is 100. The row of level 5 then makes way for level 8 at the top of the list.
  expect([texts(first())[0], diamonds()]).toEqual(['达到8级', 1100]);
  // A direct request after the payout must not bring anything more.
  await Game.AppNetwork.send('CmdFinancialFundReqMsg', { id: 13 });
  expect(diamonds()).toBe(1100);
});

it('sells the fund at its own price where there is no other', async () => {
  const { RefPayChannel } = Game.RefMgr;
  // Taken before the spy replaces the method, or the mock would call itself. The binding keeps
  // `this` for the detached function.
  const getData = RefPayChannel.getData.bind(RefPayChannel);
  const { key, rmb } = Game.RefMgr.RefRechargeFund.getData(1)!;
  // Just the fund's key finds no channel; other lookups go on as usual.
  vi.spyOn(RefPayChannel, 'getData').mockImplementation((each, warn) => (each === key ? undefined : getData(each, warn)));
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue();
  const { com } = await visit(TabFund);
  await tap(com, '按钮_购买');
  // The button falls back to the price in the fund's own row, and the payment still starts with
  // the same key.
  expect([com.tm('按钮_购买').text, pay.mock.lastCall?.[0]]).toEqual([`￥${rmb}`, key]);
});

type OwnCard = TabRechargeWeekCardShop['com'];
/**
 * The state of the five slots from left to right, as each slot's controller names it.
 */
const slotsOf = (com: OwnCard): string[] =>
  ([1, 2, 3, 4, 5] as const).map((i) => com.tm(`组件_物品${i}`).tmc('状态').selectedPage);

// What the player has chosen from each pool: three things, one, and one
it.each([
  { own: 0, shown: 1, extras: [], slots: ['空', '空', '空', '锁', '锁'], taps: false },
  { own: 0, shown: 3, extras: [], slots: ['空', '空', '空', '空', '空'], taps: true },
  { own: 0, shown: 2, extras: [1], slots: ['空', '空', '空', '物品', '锁'], taps: true },
  // It wouldn't be paid out
  { own: 1, shown: 3, extras: [1], slots: ['空', '空', '空', '锁', '锁'], taps: false, tip: '未开通对应档位周卡' },
  { own: 2, shown: 1, extras: [1], slots: ['空', '空', '空', '物品', '锁'], taps: true },
])('opens what the card has: own $own, on show $shown, chosen $extras', async ({ extras, own, shown, slots, taps, tip }) => {
  const expireTime = BigInt(serverNow() + 3 * DAY);
  const weekCardSelect = { props1: extras, props2: [], props3: [] };
  // A player who owns nothing and has chosen nothing gets no record at all. Spreading 0 adds no
  // fields, so a choice without a purchase has neither buyId nor expireTime.
  if (own || extras.length) game.player.put('CmdRechargeWeekCard', { weekCardSelect, ...(own && { buyId: own, expireTime }) });
  const { com } = await visit(TabRechargeWeekCardShop);
  // The button picks which card is on show, so shown 1 is index 0. Who owns a card taps none, and
  // its own card decides: with own 2 the fourth slot is open although shown is 1.
  if (!own) await tap(com, (['按钮_定制3', '按钮_定制3+1', '按钮_定制3+2'] as const)[shown - 1]!);
  expect(slotsOf(com)).toEqual(slots);
  // Compared by identity later: a different object means that the tap has sent a new request.
  const before = game.server.lastRequest('CmdRechargeWeekCardInfoReqMsg');
  // Chosen things are put back, others taken
  await tap(com, '组件_物品_附加选择1_2');
  await settled();
  const asked = game.server.lastRequest('CmdRechargeWeekCardInfoReqMsg');
  // With nothing chosen the tap takes thing 1; with 1 already chosen it puts it back and sends an
  // empty list. A locked slot sends nothing.
  expect([asked !== before, asked?.weekCardSelect?.props1 ?? []]).toEqual([taps, taps && !extras.length ? [1] : []]);
  // Without an expected tip this also proves that none appeared.
  expect(game.tips.at(-1)).toBe(tip);
});

it('pays out what the player has chosen, from the first purchase on', async () => {
  const shown = rewards();
  const { com } = await visit(TabRechargeWeekCardShop);
  await tap(com, '按钮_购买');
  await until(() => com.tmc('已购买').isOn);
  await tap(com, '按钮_领取');
  // The card is paid for but its slots are empty, so the claim is refused.
  expect(game.tips.slice(-1)).toEqual(['还有订制空格，请勾选满道具后在领取']);
  // Faster than the server answers; the last one is too many
  game.server.misbehaviour.delay = 300;
  // Taps come every 150 ms while answers take 300, so a choice has to build on those still under
  // way. Three of the four fit.
  for (const cell of ['选择1', '选择3', '选择4', '选择5'] as const) {
    await tap(com, `组件_物品_${cell}`);
    await advance(150);
  }
  // Long enough for the answers still on their way, before the delay is lifted.
  await advance(600);
  game.server.misbehaviour.delay = 0;
  await tap(com, '按钮_领取');
  await until(() => com.tmc('倒计时').isOn);
  expect(shown.mock.lastCall![0]).toMatchObject([{ refId: 500_203 }, { refId: BLUEPRINT }, { refId: RATIONS }]);
  expect(game.player.store.get('CmdItem', String(BLUEPRINT))!.number).toBe(15);
});

it('counts the days of a card also over midnight', async () => {
  // The card ends at the midnight after next, so one whole day is left today and none tomorrow.
  const expireTime = BigInt(midnight(dayOf(serverNow()) + 2));
  game.player.put('CmdRechargeWeekCard', { buyId: 1, expireTime });
  const { com } = await visit(TabRechargeWeekCardShop);
  const before = com.tm('文本_剩余天数').text;
  sleep(DAY * 1000);
  // After the jump the client's clock is set by the server's, then the server's own routine runs,
  // and a second passes for the text to follow.
  await Game.ModelMgr.ModelTime.syncTimeByServer();
  beat(game.server);
  await advance(1000);
  expect([before, com.tm('文本_剩余天数').text]).toEqual(['还剩1天', '还剩0天']);
});

it('keeps what is for money from who cannot pay', async () => {
  isSold = false;
  const shop = (await Game.CtrlMgr.getCtrlShopl())!;
  await shop.showPanelShop('TabWeekCard');
  await shop.showPanelMonthCard();
  // Each of the two refused calls gives its own tip, and no panel is running.
  expect([game.tips, FW.GamePanelMgr.getRunningGamePanel()]).toEqual([['当前设备不支持支付', '当前设备不支持支付'], undefined]);
  // Without a named tab the shop opens all the same, with the tabs that need no payment.
  await shop.showPanelShop();
  const { com } = await panel(PanelShop);
  await settled();
  const names = com.tm('通用_弹窗_分页', 'list').children.map((button) => texts(button as Component)[0]);
  expect(names).toEqual(expect.arrayContaining(['Items', 'Limited', 'VIP', 'Army']));
  // Checked one by one, because a negated arrayContaining() would already pass if a single name
  // were absent.
  for (const hidden of ['Week Card', 'Diamonds', 'Fund', 'Custom Card']) expect(names).not.toContain(hidden);
});
