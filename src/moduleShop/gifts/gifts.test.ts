/*
 * Plays the gift panels against the local server, from the tap to the delivered goods. `enterShop`
 * brings a player to a level, has the server renew its offers and replaces the platform's payment
 * with a spy, so a tap alone never pays. Payment comes only when a test calls `confirm` or
 * `deliver`, or pushes a result itself; this lets the tests put other events between choice and
 * payment. They then check both the server's store and the panels that are open.
 */
import { expect, it, vi } from 'vitest';
import { deliver, productOf } from '../../../localserver/game/trade/purchases';
import { takeFirstDays, waitingDays } from '../../../localserver/game/trade/firstDays';
import { takeOfDay } from '../../../localserver/game/trade/royalCard';
import { renewGifts } from '../../../localserver/game/trade/gifts';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled, startGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { PanelGetNewOrmamet } from '../../script/controller/hud/gains/PanelGetNewOrmamet';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import { serverNow } from '../../script/utils/serverCalendar';
import { PanelHeroGift } from './PanelHeroGift';
import { PanelOrmamentGift } from './PanelOrnamentGift';
import { PanelRechargeLevel } from './PanelRechargeLevel';
import { PanelShopHeroSkillGift } from './PanelShopHeroSkillGift';
import { PanelShopSoldierGif } from './PanelShopSoldierGif';
import { PanelShop } from '../shop/PanelShop';
import type { TabOffers } from './TabOffers';

/**
 * PALACE is the fragment of LOOK: the two ids differ by 100000, the shift that PanelOrmamentGift
 * takes off. WHISTLE is an ordinary item.
 */
const [WHISTLE, LOOK, PALACE] = [500_203, 1_030_005, 1_130_005];

/** Whoever has reached a level, with what the server then offers him. The platform hears what he chooses, and no more. */
async function enterShop(level: number) {
  const client = await enterGame();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  // Resolves without delivering anything, so a choice can stay unpaid.
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue();
  // The level has to be in the store before the gifts are renewed, as the offers depend on it: 10
  // brings the Level 10 Bundle.
  client.player.put('CmdPlayer', { level });
  client.player.change(() => renewGifts(client.player.store));
  await settled();
  // The changed rows may have brought up panels; they go, so that a test sees only what it opens.
  await FW.GamePanelMgr.removeAllGamePanel();
  const shop = (await Game.CtrlMgr.getCtrlShopl())!;
  // The last call is looked up when `confirm` runs, so it pays for the latest tap and not for one
  // known now.
  return { ...client, shop, pay, confirm: () => confirm(client, pay.mock.lastCall!) };
}

/** The platform has taken the money for the last choice. */
const confirm = ({ player }: Player, [product, , , extra = '']: Parameters<typeof Game.AppSdk.pay>): void =>
  deliver(player, productOf(String(product))!, extra);

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
const reward = (): PanelShowReward | undefined => FW.GamePanelMgr.getGamePanelByClass(PanelShowReward);
const digits = ({ com }: PanelRechargeLevel): (string | number)[] =>
  (['文本_倒计时_时', '文本_倒计时_分', '文本_倒计时_秒'] as const).map((name) => com.tm(name).text);

it('shows only what was bought, and then the pack for the next level', async () => {
  const { confirm, pay, player, shop } = await enterShop(10);
  shop.showPanelRechargeLevel();
  const opened = await panel(PanelRechargeLevel);
  expect([opened.com.tm('文本_标题').text, opened.com.tm('按钮_购买', '文本_现价').text]).toEqual(['Level 10 Bundle', '￥6']);
  await tap(opened.com, '按钮_购买');
  // The last argument is the `offer` that PanelRechargeLevel builds, as text.
  expect(pay.mock.lastCall).toEqual([11, 'Level 10 Bundle', '是否花费6元购买礼包', '{"fromType":"rechargeLevel","id":1}']);
  // He changes his mind, and something else is paid for
  deliver(player, productOf('12')!, '{"fromType":"rechargeTax","id":999}');
  // Time enough for a reward to open, had the panel taken the other payment for its own.
  await advance(500);
  expect([!!reward(), player.store.get('CmdItem', String(WHISTLE))]).toEqual([false, undefined]);

  confirm();
  const got = await panel(PanelShowReward);
  expect(player.store.get('CmdItem', String(WHISTLE))?.number).toBe(3);
  // Raised while the reward is still open, because its closing makes the panel look for the next
  // pack.
  player.put('CmdPlayer', { level: 15 });
  player.change(() => renewGifts(player.store));
  await tap(got.com, '按钮_确定');
  await until(() => opened.com.tm('文本_标题').text === 'Level 15 Bundle');
  await tap(opened.com, '按钮_购买');
  confirm();
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  // After the second sale no further pack is on offer, so the same step closes the panel.
  await until(() => opened.isDestroyed());
});

it('follows the server while a pack is on show, and closes with its end', async () => {
  const { player, shop, server } = await enterShop(10);
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds, hence 01, 02, 05 below.
  player.put('CmdRechargeLevel', { id: 1, buyLimitTime: serverNow() + 3725 });
  await settled();
  await FW.GamePanelMgr.removeAllGamePanel();
  shop.showPanelRechargeLevel();
  const opened = await panel(PanelRechargeLevel);
  expect(digits(opened)).toEqual(['01', '02', '05']);
  // Another pack with 2 seconds left: the open panel has to change its title first and then close
  // by itself.
  player.put('CmdRechargeLevel', { id: 2, buyLimitTime: serverNow() + 2 });
  await until(() => opened.com.tm('文本_标题').text === 'Level 15 Bundle');
  await until(() => opened.isDestroyed());
  // A popup with nothing on offer must leave neither a panel nor a report to the server.
  shop.showPanelRechargeLevelAwait(true);
  await advance(500);
  expect([isOpen('PanelRechargeLevel'), server.received.includes('CmdGiftBagPopupReqMsg')]).toEqual([false, false]);
});

it('leaves a closed pack alone when its reward closes later', async () => {
  const { confirm, player, shop } = await enterShop(10);
  shop.showPanelRechargeLevel();
  const opened = await panel(PanelRechargeLevel);
  await tap(opened.com, '按钮_购买');
  confirm();
  const got = await panel(PanelShowReward);
  // Closed before its reward, so the callback of the sale finds a destroyed panel.
  await opened.closePanel();
  // Gives that callback a pack that it could show; without one the test would pass even if the
  // check were missing.
  player.put('CmdRechargeLevel', { id: 2, buyLimitTime: serverNow() + 100 });
  await tap(got.com, '按钮_确定');
  await advance(500);
  expect(opened.isDestroyed()).toBe(true);
});

it('has packs come up by themselves one after the other, each once', async () => {
  const { player, server, shop } = await enterShop(8);
  // An open panel holds the popups back, so that they queue up during the changes below.
  const guard = (await shop.showPanelDailyGift())!;
  const buyLimitTime = serverNow() + 1000;
  // Each change of a row offers it
  for (const id of [1, 2]) {
    player.put('CmdRechargeLevel', { id, buyLimitTime });
    player.put('CmdRechargeSoldierCompoment', { id, buyLimitTime });
    await advance(200);
  }
  await guard.closePanel();
  const seen: string[] = [];
  // Four rounds for two expected panels, so that a repeated popup would be seen.
  for (let i = 0; i < 4; i++) {
    await advance(1000);
    const top = FW.GamePanelMgr.getRunningGamePanel();
    if (top) seen.push(top.className);
    await top?.closePanel();
  }
  expect(seen).toEqual(['PanelRechargeLevel', 'PanelShopSoldierGif']);
  // Four changed rows, but one report for each panel that came up.
  expect(server.received.filter((name) => name === 'CmdGiftBagPopupReqMsg')).toHaveLength(2);
  // Id 2 shows that the panel presents the row as it is when it opens, not as it was when first
  // queued.
  expect(server.lastRequest('CmdGiftBagPopupReqMsg')).toMatchObject({ fromType: 'rechargeSoldierCompoment', tlId: [2] });
});

it('sells a hero as long as he is offered', async () => {
  const { confirm, player, shop, tips } = await enterShop(8);
  await shop.showPanelHeroGift();
  const opened = await panel(PanelHeroGift);
  expect(opened.com.tmc('显示倒计时').isOn).toBe(true);
  await tap(opened.com, '按钮_购买');
  confirm();
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  await advance(500);
  // The sale closes the panel and leaves 30 fragments in the store.
  expect([isOpen(PanelHeroGift.__cname), player.store.get('CmdFragment', '1300003')?.number]).toEqual([false, 30]);
  await shop.showPanelHeroGift();
  await advance(100);
  // Once sold, the hero cannot be opened again; the player gets a tip instead.
  expect([isOpen(PanelHeroGift.__cname), tips.at(-1)]).toEqual([false, '礼包数据错误！']);
  // The server may offer one for good
  player.put('CmdGiftBag', { heroGiftId: 2, heroGiftTime: -1, heroGiftIsShow: true });
  await settled();
  const endless = (await shop.showPanelHeroGift())!;
  // With -1 as its time the pack must outlast these 3 seconds and show no countdown.
  await advance(3000);
  expect([endless.isDestroyed(), endless.com.tmc('显示倒计时').isOn]).toEqual([false, false]);
});

it('shows what was in a pack where the server lists nothing, and offers no hero twice', async () => {
  const { pay, player, shop, tips } = await enterShop(8);
  await shop.showPanelHeroGift();
  await tap((await panel(PanelHeroGift)).com, '按钮_购买');
  // The result carries no goods, so the reward has to come from what the pack is known to hold.
  player.push('CmdPayResultBroMsg', { tlCmdPayResult: [{ payExtra: pay.mock.lastCall![3] }] });
  // The changed row comes behind the result
  player.put('CmdGiftBag', { heroGiftId: 0, heroGiftTime: 0, heroGiftIsShow: false });
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  await advance(500);
  // The purchase tip alone: the row emptied after the result must not bring an error as well.
  expect([isOpen(PanelHeroGift.__cname), tips]).toEqual([false, ['购买成功']]);
});

it('sells parts and skills once', async () => {
  const { confirm, player, shop, tips } = await enterShop(13);
  // A function, so that the store is read after the purchases and not here.
  const held = (): unknown[] => [
    player.store.get('CmdSoldierCompoment', '801102')?.number,
    player.store.get('CmdBook', '1415021')?.number,
  ];
  shop.showPanelShopSoldierGif();
  const parts = await panel(PanelShopSoldierGif);
  await tap(parts.com, '按钮_购买');
  confirm();
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  shop.showPanelShopHeroSkillGif();
  const skills = await panel(PanelShopHeroSkillGift);
  await tap(skills.com, '按钮_购买');
  confirm();
  // The same choice is confirmed twice; the count of 1 below shows that the book is delivered
  // once.
  confirm();
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  await advance(500);
  expect([...held(), parts.isDestroyed(), skills.isDestroyed()]).toEqual([1, 1, true, true]);
  shop.showPanelShopHeroSkillGif();
  // The pack is sold, so opening the panel again ends in the tip of SpecialPackPanel.
  await until(() => tips.at(-1) === '礼包已过期');
});

/**
 * Put in front of the fragments in one case, to prove that they are found by id and not by
 * position.
 */
const OTHER = { refId: WHISTLE, number: 99 };
it.each<{ held: number; more: number; isNew: boolean; tell?: (goods: GoodsList) => GoodsList | undefined }>([
  { held: 3, more: 0, isNew: true },
  { held: 3, more: 1, isNew: false },
  { held: 0, more: 0, isNew: true },
  { held: 3, more: 0, isNew: true, tell: (goods) => [OTHER, ...goods] },
  { held: 3, more: 0, isNew: true, tell: () => undefined },
])('presents a look whose fragments are complete ($held and a pack, and $more more needed)', async (each) => {
  // Without `tell` the server lists just what the pack holds.
  const { held, isNew, more, tell = (goods) => goods } = each;
  const { pay, player, shop } = await enterShop(8);
  const { RefOrnament, RefPayChannel, RefRechargeOrnamentGift } = Game.RefMgr;
  const pack = RefRechargeOrnamentGift.getData(1)!;
  const { rewards } = pack;
  // Rows are read once for all tests
  const look = { ...RefOrnament.getData(LOOK)!, composeNum: held + rewards[0]!.number + more };
  // Bound before the spy replaces it; the mock falls back on it for other looks and would
  // otherwise call itself.
  const getData = RefOrnament.getData.bind(RefOrnament);
  vi.spyOn(RefOrnament, 'getData').mockImplementation((id, warns) => (id === LOOK ? look : getData(id, warns)));
  player.put('CmdFragment', { refId: PALACE, number: held }, PALACE);
  await settled();
  const payChannel = RefPayChannel.getData(pack.payChannelKey)!;
  await shop.showPanelOrmamentGift({ rewards, payChannel, giftId: 1 });
  const opened = await panel(PanelOrmamentGift);
  await tap(opened.com, '按钮_购买');
  const payExtra = pay.mock.lastCall![3];
  // Undefined leaves `cmdGoodsList` out of the result, and the panel has to count the pack's own
  // fragments.
  const goods = tell(rewards);
  player.push('CmdPayResultBroMsg', { tlCmdPayResult: [{ payExtra, ...(goods && { cmdGoodsList: { tlCmdGoods: goods } }) }] });
  // `composeNum` is what is held, plus the pack, plus `more`. With 0 more the purchase reaches it
  // exactly and the look is presented; with 1 it falls one short and the usual reward comes.
  await panel<PanelGetNewOrmamet | PanelShowReward>(isNew ? PanelGetNewOrmamet : PanelShowReward);
  // The two never come together: a completed look takes the place of the reward.
  expect([isOpen(PanelOrmamentGift.__cname), !!reward()]).toEqual([false, !isNew]);
});

it.each([
  { waits: true, seen: ['PanelPayFrist'], news: 3 },
  { waits: false, seen: ['PanelShopHeroSkillGift'], news: 3 },
])('greets with one offer, and has the others wait in the shop (rewards: $waits)', async ({ news, seen, waits }) => {
  const { accounts, server } = await startGame('veteran');
  vi.spyOn(Game.ModelMgr.ModelNotice, 'requestNotice').mockResolvedValue(undefined);
  const { roles } = accounts.byName('veteran')!;
  const { store } = roles[0]!;
  if (!waits) {
    // Collects what waits for the player, so that the greeting is left to a pack for sale.
    takeFirstDays(store, waitingDays(store)!);
    takeOfDay(store);
  }
  await Game.GameUtil.enterGameAfterLogin();
  await Game.GameUtil.enterMainCity();
  const greeted: string[] = [];
  // Six rounds, each closing what is open, so that a second greeting would end up in the list.
  for (let i = 0; i < 6; i++) {
    await advance(1500);
    const [open] = FW.GamePanelMgr.getAllRunningGamePanel();
    if (open) greeted.push(open.className);
    await open?.closePanel();
  }
  expect(greeted).toEqual(seen);
  // Only the popup of a pack is reported; PanelPayFrist sends no such message.
  expect(server.received.includes('CmdGiftBagPopupReqMsg')).toBe(!waits);
  const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDShopOffers);
  // Taken before the tab opens, because opening it marks the offers as seen and lowers the number
  // by `news`.
  const before = badge.getNumber();
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelShop('TabOffers');
  const { com } = (await panel(PanelShop)).getRunningGameTab() as TabOffers;
  // The cards have to be in the list before one can be looked for.
  await until(() => com.tm('list').numItems > 5);
  expect(before - badge.getNumber()).toBe(news);
  const card = com.tm('list').children.find((each) => texts(each).includes('Level Gift'))!;
  await tap(card);
  // The tap leads from the shop to the panel of the card, with the pack that this player is
  // offered.
  expect((await panel(PanelRechargeLevel)).com.tm('文本_标题').text).toBe('Level 30 Bundle');
});
