/*
 * Plays through the recharge screens with a client and a local server in one process. Each test
 * enters a game, changes the server's rows or buys with a command, taps the real components, and
 * compares what they show with what the server has stored. `openFirst` and `visit` bring up a
 * screen, `buy` and `pass` move money and time. Most waiting is done with `until` and `settled`,
 * because answers and redraws come later than the taps that cause them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../tests/kit';
import { enterGame, panel, reconnect, settled, sleep } from '../../tests/kit/game';
import { useTables } from '../../tests/kit/tables';
import { liveIn } from '../../tests/kit/zone';
import type { Player } from '../../tests/kit/game';
import { putHero } from '../../localserver/game/heroes';
import { renewGifts } from '../../localserver/game/trade/gifts';
import { addRole } from '../../localserver/roles';
import { equip as letItBeChristmas } from '../../localserver/veteran/christmas';
import { FW } from '../framework/FW';
import { SdkBase } from '../framework/sdk/SdkBase';
import { PanelTip } from '../script/controller/tip/boxes/PanelTip';
import { Game } from '../script/Game';
import { DAY, serverNow } from '../script/utils/serverCalendar';
import type { Component } from '../uikit';
import { PanelPayFrist } from './recharge/PanelPayFrist';
import { PanelTotalRecharge } from './recharge/PanelTotalRecharge';
import type { GoalView } from '../script/controller/ActivityCommon/TabGoals';
import { PanelShop } from './shop/PanelShop';

/** Products. */
const [DIAMONDS, FIRST_PACK] = [2, 10];
const BOX = 504_049;
const HERO = 1_200_003;

let game: Player;

// Payments are set to test mode and the test dialog resolves at once, so tapping a price goes
// through without anyone confirming it.
beforeEach(async () => {
  game = await enterGame();
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
});

/**
 * The reward panel resolves at once, so code that awaits it goes on, and the spy keeps the goods
 * that would have been shown.
 */
const rewards = () => vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
/**
 * Looks the row up at each call, so that a test sees changes made since the last one.
 */
const record = () => game.player.store.get('CmdRecharge')!;

/**
 * Takes the server's own command instead of the payment button, for tests in which the way to the
 * purchase doesn't matter.
 */
async function buy(product: number): Promise<void> {
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${product}` });
  await settled();
}

/** So many seconds pass unseen, until the server tells its time again. */
async function pass(seconds: number): Promise<void> {
  sleep(seconds * 1000);
  await Game.AppNetwork.send('CmdSystemSyncTimeReqMsg', {});
  await settled();
}

async function openFirst(): Promise<PanelPayFrist> {
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelPayFrist(true, true);
  return panel(PanelPayFrist);
}

/**
 * The panel can be there before its tab, so this waits for a running tab whose class name starts
 * with `name` before it hands out the component.
 */
async function visit(name: string): Promise<Component> {
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelShop(name);
  const shop = await panel(PanelShop);
  await until(() => shop.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return shop.getRunningGameTab()!.com as Component;
}

/** Of a day of the first purchase: its price, the way to it, or what has become of it. */
function stateOf({ com }: PanelPayFrist): string {
  // Puts the switches that are on before the page of 付款: a paid day that can be claimed reads
  // '领取,无', an unpaid first day just '价格'.
  const page = com.tm('弹窗_分页1');
  const shown = (['领取', '已领', '倒计时'] as const).filter((name) => page.tmc(name).isOn);
  return [...shown, page.tmc('付款').selectedPage].join();
}

it('sells seven days of gifts, which open when the server’s day begins', async () => {
  const shown = rewards();
  const first = await openFirst();
  const page = first.com.tm('弹窗_分页1');
  expect(stateOf(first)).toBe('价格');
  await tap(page, '按钮_天数2');
  expect(stateOf(first)).toBe('提示');
  await tap(page, '按钮_天数1');
  await tap(page, '按钮_价格');
  await until(() => stateOf(first) === '领取,无');
  await tap(page, '按钮_领取');
  await until(() => stateOf(first) === '已领,无');

  await tap(page, '按钮_天数2');
  expect(stateOf(first)).toBe('倒计时,无');
  const reset = Game.ModelMgr.ModelTime.getNextResetTime();
  // Stops three seconds before the reset. The countdown must still be running and the server must
  // still refuse day 2; after that the day has to open by the clock alone, without another tap.
  await pass(reset - serverNow() - 3);
  await until(() => page.tm('文本_倒计时').text.startsWith('00:00:0'));
  expect(stateOf(first)).toBe('倒计时,无');
  expect(await Game.AppNetwork.sendQuiet('CmdRechargeFirstTakeRewardReqMsg', { tlRefId: [2] })).toBeUndefined();
  await until(() => serverNow() >= reset);
  await until(() => stateOf(first) === '领取,无');
  await tap(page, '按钮_领取');
  await until(() => stateOf(first) === '已领,无');
  // The server must have noted both days, and the last goods shown must be those of day 2, not of
  // day 1 again.
  expect([record().firstRechargeDayReward, shown.mock.lastCall![0]]).toEqual([
    [1, 2],
    [expect.objectContaining({ refId: 500_407, number: 5 }), expect.objectContaining({ refId: 500_402, number: 5 })],
  ]);
  // Twice, and ahead of time
  for (const day of [2, 3, 8])
    expect(await Game.AppNetwork.sendQuiet('CmdRechargeFirstTakeRewardReqMsg', { tlRefId: [day] })).toBeUndefined();
});

it('has no showcase for packs of which it knows none', async () => {
  const { RefRechargeFirst } = Game.RefMgr;
  const pack = RefRechargeFirst.getData('goods_6')!;
  // The first day names a page that the controller doesn't have and the second one that it has, so
  // the first must show neither picture and the second only the chest.
  vi.spyOn(RefRechargeFirst, 'getData').mockReturnValue({ ...pack, icon1: ['dragon', '展示_宝箱'] });
  const page = (await openFirst()).com.tm('弹窗_分页1');
  const seen = (): boolean[] => (['展示_英雄', '展示_宝箱'] as const).map((name) => page.tm(name).reallyShown);
  const first = seen();
  await tap(page, '按钮_天数2');
  expect([first, seen()]).toEqual([
    [false, false],
    [false, true],
  ]);
});

it('gives both soldiers of a day a place in the city, also over a slow line', async () => {
  rewards();
  await buy(FIRST_PACK);
  // Two days after the purchase the third day is open.
  await pass(2 * DAY);
  const first = await openFirst();
  await tap(first.com.tm('弹窗_分页1'), '按钮_天数3');
  const soldiers = (): number => game.player.store.rows('CmdSoldier').length;
  const before = soldiers();
  // Slow answers stretch the first soldier's move. Were the second one sent before the first is
  // settled, the tip to wait would turn up, which the last line rules out.
  game.server.misbehaviour.delay = 200;
  await tap(first.com.tm('弹窗_分页1'), '按钮_领取');
  await until(() => soldiers() === before + 2);
  expect(game.tips).not.toContain('请稍等');
});

it('turns to the card for good once the last day is taken', async () => {
  rewards();
  await buy(FIRST_PACK);
  // With six days noted as taken and six days gone by, the seventh is the only one left to claim.
  game.player.put('CmdRecharge', { firstRechargeDayReward: [1, 2, 3, 4, 5, 6] });
  await pass(6 * DAY);
  const first = await openFirst();
  await tap(first.com.tm('弹窗_分页1'), '按钮_领取');
  await until(() => first.com.tmc('分页').selectedPage === '2');
  await first.closePanel();
  // Opened again, the panel no longer offers the way back to the days.
  expect((await openFirst()).com.tm('按钮_选择1').visible).toBe(false);
});

it('brings the card’s gifts of each day, also those of days that the player has missed', async () => {
  const shown = rewards();
  await buy(6);
  const first = await openFirst();
  first.turnTo('2');
  const page = first.com.tm('弹窗_分页2');
  const [welcome, daily] = page.tm('list_reward3').children as Component[];
  await tap(welcome!, '按钮_领取');
  await tap((await panel(PanelTip)).com, '按钮_取消');
  // Cancelling must not send anything; only the confirm button in `claim` does.
  expect(game.server.lastRequest('CmdRechargePermanentTakeRewardReqMsg')).toBeUndefined();
  await tap(daily!, '按钮_领取');
  await until(() => !record().dailyRewardStatus);
  expect(shown.mock.lastCall![0]).toMatchObject([{ refId: 11, number: 50 }, { number: 1 }]);
  const account = game.accounts.all.find(({ roles }) => roles.includes(game.player.role!))!;
  const claim = async (): Promise<void> => {
    await tap(welcome!, '按钮_领取');
    await tap((await panel(PanelTip)).com, '按钮_确定');
    await settled();
  };
  // Another role on the account has already had the welcome gift, so the server refuses it and
  // this role's status stays at 1.
  addRole(game.server, account, {} as never).store.put('CmdRecharge', { activeStatus: 2 });
  await claim();
  expect([game.tips.at(-1), record().activeStatus]).toEqual(['Another character of yours has had it', 1]);
  // Once that role is gone from the account, the same claim succeeds.
  account.roles.pop();
  await claim();
  await until(() => page.tmc('豪礼激活').selectedPage === '已领取');

  // Three days without a claim add up: 50 a day becomes 150, and 1 becomes 3.
  await pass(3 * DAY);
  await until(() => !page.tmc('每日领取').isOn);
  await tap(page, '按钮_每日领取');
  await until(() => page.tmc('每日领取').isOn);
  expect(shown.mock.lastCall![0]).toMatchObject([{ refId: 11, number: 150 }, { number: 3 }]);
});

it('has no welcome waiting for whoever has had it with another role', async () => {
  const { accounts, player, server } = game;
  const account = accounts.all.find(({ roles }) => roles.includes(player.role!))!;
  await buy(6);
  const waiting = [record().activeStatus];
  const other = addRole(server, account, {} as never);
  other.store.put('CmdRecharge', { activeStatus: 2 });
  await reconnect(game);
  waiting.push(record().activeStatus);
  game.player.store.put('CmdRecharge', { activeStatus: 0 });
  await buy(6);
  waiting.push(record().activeStatus);
  // The first purchase leaves the gift waiting, which is 1. Reconnecting after another role has
  // had it turns that into 2, and activating the card anew from 0 gives 2 straight away.
  expect(waiting).toEqual([1, 2, 2]);
});

it('comes up by itself when the player rises and has his first hero, and reports that once', async () => {
  const reports = (): number => game.server.received.filter((name) => name === 'CmdGiftBagPopupReqMsg').length;
  // The offer has been mocked up to here; this test needs the real one.
  vi.mocked(Game.CtrlMgr.CtrlUI.offerFirstPurchase).mockRestore();
  // Opens at that level, too
  vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelNewRemove').mockReturnValue();
  game.player.put('CmdPlayer', { level: 5 });
  await settled();
  const before = reports();
  game.player.put('CmdPlayer', { level: 6 });
  await settled();
  // Reaching level 6 isn't enough while the player has no hero.
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
  game.player.change(() => putHero(game.player.store, HERO));
  const first = await panel(PanelPayFrist);
  await settled();
  expect([stateOf(first), reports() - before]).toEqual(['价格', 1]);
  await first.closePanel();
  // Opening the panel by hand must not send another report.
  await (await openFirst()).closePanel();
  expect(reports() - before).toBe(1);
});

it('leads to what counts for the card, once the player can buy it', async () => {
  const first = await openFirst();
  first.turnTo('2');
  // Skips the first way and takes the second, whose function needs a higher level than the player
  // has.
  const [, pass] = first.com.tm('弹窗_分页2', 'list_item').children as Component[];
  await tap(pass!, '按钮_前往');
  expect(game.tips.at(-1)).toBe('等级不足,玩家等级5级解锁');
});

/**
 * Turns each row into its progress and state, such as '60/60 领取'. The progress is the first text
 * with a slash in it.
 */
const goalsIn = (com: Component): string[] =>
  (com.tm('list' as never) as unknown as Component).children.map((child) => {
    const row = child as GoalView;
    return `${texts(row).find((text) => text.includes('/'))} ${row.tmc('领取状态').selectedPage}`;
  });

// `before` holds the first three goals and `after` the first two once the top one is claimed; the
// claimed goal itself must then be the last row.
it.each([
  { name: 'TabConsume', before: ['100/100 领取', '300/300 领取', '400/800 未完成'], after: ['300/300 领取', '400/800 未完成'] },
  {
    name: 'TabDailyRecharge',
    before: ['60/60 领取', '300/300 领取', '300/680 未完成'],
    after: ['300/300 领取', '300/680 未完成'],
  },
  {
    name: 'TabOneDayRecharge',
    before: ['60/60 领取', '300/300 领取', '300/680 未完成'],
    after: ['300/300 领取', '300/680 未完成'],
  },
])('moves what is claimed in $name to the end', async ({ after, before, name }) => {
  const shown = rewards();
  game.player.put('CmdPlayer', { diamond: 1000, level: 10 });
  await buy(DIAMONDS);
  // One recharge and one purchase serve all three cases: the recharge tabs count 300 from the
  // first, and TabConsume counts 400 from the second. Progress stops at the goal, so 300 of 60
  // reads 60/60.
  await Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId: 10, number: 4 });
  const com = await visit(name);
  expect(goalsIn(com).slice(0, 3)).toEqual(before);
  const [first] = (com.tm('list' as never) as unknown as Component).children as GoalView[];
  await tap(first!, '按钮_领取');
  await until(() => shown.mock.calls.length > 0);
  await settled();
  expect(goalsIn(com).slice(0, 2)).toEqual(after);
  expect(goalsIn(com).at(-1)).toMatch(/已领取$/);
});

it('thanks for all purchases in their order, and begins with what comes next', async () => {
  rewards();
  await buy(4);
  for (const id of [1, 2]) await Game.AppNetwork.send('CmdRechargeAccumTakeRewardReqMsg', { id });
  // Claiming the same reward again must be refused.
  expect(await Game.AppNetwork.sendQuiet('CmdRechargeAccumTakeRewardReqMsg', { id: 2 })).toBeUndefined();
  await (await Game.CtrlMgr.getCtrlShopl())!.showPanelTotalRecharge();
  const total = await panel(PanelTotalRecharge);
  await settled();
  // Rewards 1 and 2 are both taken, yet only one claimed row comes before the next claimable one,
  // because the list starts further down than its top.
  expect(
    goalsIn(total.getRunningGameTab()!.com as Component)
      .slice(0, 4)
      .map((goal) => goal.split(' ').at(-1)),
  ).toEqual(['已领取', '领取', '未完成', '未完成']);
});

it('sells boxes at Christmas, and a hero’s pack until it is gone', async () => {
  const { player } = game;
  player.put('CmdPlayer', { level: 20 });
  player.change(() => {
    letItBeChristmas(player.role!, game.server);
    renewGifts(player.store);
  });
  await settled();
  const shown = rewards();
  const held = (): number => game.player.store.get('CmdItem', String(BOX))?.number ?? 0;
  const before = held();
  const christmas = await visit('TabChristmasGift');
  expect(texts(christmas)).toContain('必然获得(3-10个)');
  await tap(christmas, '按钮_购买2');
  await until(() => held() === before + 6);
  expect(shown.mock.lastCall![0]).toEqual([{ refId: BOX, number: 6 }]);

  const hero = await visit('TabHeroShop');
  const offered = (): number => game.player.store.get('CmdGiftBag')!.heroGiftId;
  const pack = offered();
  expect(pack).toBeGreaterThan(0);
  await tap(hero, '按钮_购买');
  // The pack counts as gone as soon as `heroGiftId` differs from it, whether or not another takes
  // its place.
  await until(() => offered() !== pack);
  await FW.GamePanelMgr.removeAllGamePanel();
});

it('counts the purchases of a week up to its Sunday, in money where the game says so', async () => {
  // The player's clock runs in Los Angeles, but the week follows the server's midnight. Monday
  // 00:00 at UTC+8 is Sunday 09:00 there in May, so the week reads from the 12th at 09:00:00 to
  // the 19th at 08:59:59, the last second of the server's Sunday.
  liveIn('America/Los_Angeles');
  // From Wednesday on
  Game.ModelMgr.ModelTime.serverTime = serverNow() + 4 * DAY;
  useTables({
    RefGameConfig: [
      { key: 'rechargeAccumLititOpenDay', value: [1, 2, 3, 4, 5, 6, 7] },
      { key: 'diamondExchangeRate', value: 10 },
    ],
    RefRechargeAccumLimit: [{ id: 1, desc: 'Spend', recharegeNumber: 100, rewards: [] }],
  });
  // At an exchange rate of 10, 55 of 100 diamonds must read as 5.5/10, so both numbers are
  // divided.
  game.server.answers.CmdRechargeAccumLimitInfoReqMsg = () => ({ sevenRechargeNum: 55, tlId: [] });
  const com = await visit('TabOneDayRecharge');
  expect(goalsIn(com)).toEqual(['5.5/10 未完成']);
  // Midnight of the server
  expect(texts(com)).toEqual(expect.arrayContaining(['2030-05-12', '09:00:00', '2030-05-19', '08:59:59']));
});
