/*
 * Plays the gift panels through as a player would, with a local server whose data the tests change
 * directly. Each test starts with enterShop(), which replaces payment by a mock: tapping the buy
 * button only records the order, and confirm() then delivers it. The clock is moved with sleep()
 * and advance(), and until() waits for the panels to catch up.
 */
import { expect, it, vi } from 'vitest';
import { findBuilding } from '../../../localserver/game/city/buildings';
import { renewAssortment } from '../../../localserver/game/trade/assortment';
import { deliver, productOf } from '../../../localserver/game/trade/purchases';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import type { CmdRechargeBargainRecommendGift } from '../../netProto/messages';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import type { List } from '../../uikit';
import type { PackView } from './showPack';
import { PanelDailyGift } from './PanelDailyGift';
import { PanelLimitSpecialGift } from './PanelLimitSpecialGift';
import { PanelPushSpecialGift } from './PanelPushSpecialGift';
import { PanelSpecialGift } from './PanelSpecialGift';

async function enterShop() {
  const client = await enterGame();
  const { player } = client;
  // Without this, the openers that check for payment would show a tip and open nothing.
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue();
  const confirm = (): void => {
    // The first argument of pay() is the product key and the fourth the JSON of the order;
    // delivery needs just these two. A tap must come first, or there is no last call to read.
    const [product, , , extra = ''] = pay.mock.lastCall!;
    deliver(player, productOf(String(product))!, extra);
  };
  // Replaces the whole list of recommended gifts. Fields that a test leaves out come from the row
  // below, and a call without arguments leaves the list empty.
  const offer = (...gifts: Partial<CmdRechargeBargainRecommendGift>[]): void => {
    const row = { time: serverNow(), buyTimes: 0, close: 1, type: 1 } as CmdRechargeBargainRecommendGift;
    player.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: gifts.map((gift) => ({ ...row, ...gift })) });
  };
  return { ...client, confirm, offer, pay, shop: (await Game.CtrlMgr.getCtrlShopl())! };
}

/** Names of the packs, how many of each were bought, and whether it can be bought. */
function wares({ com }: PanelSpecialGift | PanelLimitSpecialGift): unknown[] {
  const list = com.getChild('list') as List<'ui://specialGift/组件_礼包'>;
  return Array.from({ length: list.numItems }, (_, i) => {
    // The list is virtual, so a row out of view has no item, and 'further down' stands in for it.
    const view = list.itemAt(i) as PackView | undefined;
    return view ? [view.tm('文本_名字').text, view.tm('文本_限购').text, view.tmc('购买按钮').selectedPage] : 'further down';
  });
}

it('offers one pack of each kind, and shows what is sold out until the next day', async () => {
  const { confirm, player, shop } = await enterShop();
  await shop.showPanelSpecialGift();
  const opened = await panel(PanelSpecialGift);
  expect(wares(opened)).toEqual([
    ['Marching Pack', '已购0/3', '是'],
    ['Garden Pack', '已购0/3', '是'],
    ["Sergeant's Pack", '已购0/1', '是'],
    'further down',
  ]);
  // The row must be in view before it can be tapped, as itemAt() gives nothing for rows that
  // aren't rendered.
  opened.com.tm('list').scrollToView(2);
  await settled();
  await tap(opened.com.tm('list').itemAt(2) as PackView, '按钮_购买');
  confirm();
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  opened.com.tm('list').scrollToView(0);
  // The Sergeant's Pack could be bought once, so after one purchase the next pack of its kind
  // takes its place.
  await until(() => expect(wares(opened)[2]).toEqual(["Captain's Pack", '已购0/2', '是']));

  // Nothing is left of any kind
  const sold = player.store.get('CmdRechargeBargainRecommend')!.tlCmdRechargeBargainRecommendGift;
  // 9 is above every limit expected here, yet the texts read 3/3 and 2/2: the count shown stops at
  // the limit. The last pack of a kind stays in the list when it is sold out.
  player.put('CmdRechargeBargainRecommend', {
    tlCmdRechargeBargainRecommendGift: sold.map((gift) => ({ ...gift, buyTimes: 9 })),
  });
  await until(() =>
    expect(wares(opened)).toEqual([
      ['Marching Pack', '已购3/3', '否'],
      ['Garden Pack', '已购3/3', '否'],
      ["Captain's Pack", '已购2/2', '否'],
      'further down',
    ]),
  );
  // Times are in seconds and sleep() takes milliseconds. The extra second carries the clock past
  // the reset.
  sleep((Game.ModelMgr.ModelTime.getNextResetTime() - serverNow() + 1) * 1000);
  // The test renews the server's assortment itself; the open panel has to follow without being
  // opened again.
  player.change(() => renewAssortment(player.store));
  await until(() => expect(wares(opened)[0]).toEqual(['Marching Pack', '已购0/3', '是']));
});

it('has free supplies, also without a bank', async () => {
  const { player, shop, tips } = await enterShop();
  // Makes sure that the player really has no such building, or the test would prove nothing.
  expect(findBuilding(player.store, 'jinrongzhongxin')).toBeUndefined();
  await shop.showPanelSpecialGift();
  const supply = (await panel(PanelSpecialGift)).com.tm('组件_物资补给');
  await until(() => supply.tm('按钮_领取').text === '点击领取');
  await tap(supply, '按钮_领取');
  const got = await panel(PanelShowReward);
  expect(player.store.get('CmdPlayer')!.diamond).toBe(10);
  await tap(got.com, '按钮_确定');
  // Four hours of waiting begin with the claim, so the first full second shows 03:59:59.
  await until(() => supply.tm('按钮_领取').text === '03:59:59');
  // A tap during the wait gives a tip and leaves the supplies unavailable.
  await tap(supply, '按钮_领取');
  expect([supply.tmc('可领取').isOn, tips.at(-1)]).toEqual([false, '补给还未准备好，请耐心等待']);
});

it('lists packs for a time from the newest on, until the last one ends', async () => {
  const { offer, shop } = await enterShop();
  // The first gift began 86,397 seconds ago, three short of a day, so it runs out during the test.
  // The second has only just begun and therefore comes first in the list. The third has close 0
  // and isn't expected there.
  offer({ refId: 3, time: serverNow() - 86_397 }, { refId: 4 }, { refId: 5, close: 0 });
  await settled();
  // A gift with close 0 can open a panel by itself, as the next test shows, so the screen is
  // cleared first.
  await FW.GamePanelMgr.removeAllGamePanel();
  await shop.showPanelLimitSpecialGift();
  const opened = await panel(PanelLimitSpecialGift);
  expect([wares(opened), opened.com.tmc('多行').isOn]).toEqual([
    [
      ['Drill Pack', '已购0/2', '是'],
      ["Scholar's Pack", '已购0/2', '是'],
    ],
    true,
  ]);
  await until(() => expect([wares(opened).length, opened.com.tmc('多行').isOn]).toEqual([1, false]));
  // Both purchases of the only gift left are used up, which leaves nothing to list, and the panel
  // closes itself.
  offer({ refId: 4, buyTimes: 2 });
  await until(() => opened.isDestroyed());
});

it('presents a pack once, and has it among the limited ones from then on', async () => {
  const { confirm, offer, server, shop } = await enterShop();
  // Nothing is opened by hand here: the arrival of a gift with close 0 is enough to bring up its
  // panel.
  offer({ refId: 3, close: 0 });
  const opened = await panel(PanelPushSpecialGift);
  // Asks for the same gift again while it is on show; the counts further down prove that this
  // causes no second round of messages.
  shop.showPanelPushSpecialGiftAwait(3, true);
  await until(() => Game.ModelMgr.ModelShop.limitedGifts(true).length === 1);
  expect(opened.com.tm('文本_限购').text).toBe('还可购买2次');
  // The limit is 2, so the text goes from 1 to 0 purchases left, and the panel stays open even
  // then.
  for (const left of [1, 0]) {
    await tap(opened.com, '按钮_购买');
    confirm();
    await tap((await panel(PanelShowReward)).com, '按钮_确定');
    await until(() => opened.com.tm('文本_限购').text === `还可购买${left}次`);
  }
  expect(opened.com.tmc('购买按钮').selectedPage).toBe('否');
  const count = (name: string): number => server.received.filter((each) => each === name).length;
  expect([count('CmdRechargeBargainRecommendCloseReqMsg'), count('CmdGiftBagPopupReqMsg')]).toEqual([1, 1]);
  // With the gift gone from the list, the open panel has nothing to show and must close.
  offer();
  await until(() => opened.isDestroyed());
});

it('sells the packs of the day one after the other', async () => {
  const { confirm, pay, shop } = await enterShop();
  for (const [i, name] of ['轻装口粮', '行军口粮', '远征盛宴'].entries()) {
    // Only the first panel is opened by hand. After each of the first two purchases the next one
    // has to appear by itself.
    if (!i) await shop.showPanelDailyGift();
    const opened = await panel(PanelDailyGift);
    await until(() => opened.com.tm('list').numItems > 0);
    await tap(opened.com, '按钮_购买');
    // Checks the name and the order by their places among the arguments of pay(). contentId counts
    // from 1 while i counts from 0, so the first pack is 1.
    expect(pay.mock.lastCall).toMatchObject({
      1: name,
      3: `{"fromType":"rechargeActivitySpecial","id":21,"contentId":${i + 1}}`,
    });
    confirm();
    const got = await panel(PanelShowReward);
    await until(() => opened.isDestroyed());
    await tap(got.com, '按钮_确定');
  }
  // Leaves time for a fourth panel to appear, so that its absence means something.
  await advance(500);
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelDailyGift)).toBeUndefined();
  const last = (await shop.showPanelDailyGift())!;
  await until(() => last.com.tm('list').numItems > 0);
  expect([last.com.tmc('购买').isOn, last.com.tm('文本_标题').text]).toEqual([false, '单买价的4折']);
  // All are new to whoever has it open when the next day begins
  sleep((Game.ModelMgr.ModelTime.getNextResetTime() - serverNow() + 1) * 1000);
  await until(() => last.com.tmc('购买').isOn);
  // A second or more of the new day is over, so under 24 hours remain, and the hours are rounded
  // down to 23.
  expect(last.com.tm('文本_倒计时_时').text).toBe('23');
});
