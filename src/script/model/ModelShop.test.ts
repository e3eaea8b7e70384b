/*
 * Checks which shop offers the model reports at a given server time, and what purchases change.
 * Each test gets a newly entered game and its model through the two shared variables. The tests of
 * opening hours, packs of a day and the month card set the clock first, because the model compares
 * against server time on every call. The last two go through the test server and check its records
 * as well as the model's answers.
 */
import { beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import type { CmdRechargeBargainRecommendGift } from '../../netProto/messages';
import { Game } from '../Game';
import type { ModelShop } from './ModelShop';

const HOUR = 3600;
const DAY = 24 * HOUR;
/** A midnight of the servers, which are 8 hours ahead of Greenwich. */
const MIDNIGHT = Date.UTC(2030, 4, 14, 16) / 1000;

let game: Player;
let model: ModelShop;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelShop;
});

/**
 * Takes hours from MIDNIGHT, also negative or fractional ones. Rounding keeps the clock at whole
 * seconds: 4.99 becomes 17,964.
 */
const setHour = (hour: number): void => void (Game.ModelMgr.ModelTime.serverTime = MIDNIGHT + Math.round(hour * HOUR));

// With a first opening at 10 and an interval of 6, the shop opens at 10, 16 and 22. The end is
// exclusive, so at 12 a two-hour opening is over and 16 comes next. After the last one of a day
// comes 10 of the next, written as 34.
it.each([
  { lasts: 2, at: 11 + 59 / 60, opening: 10, isOpen: true },
  { lasts: 2, at: 12, opening: 16, isOpen: false },
  { lasts: 2, at: 23, opening: 22, isOpen: true },
  { lasts: 1, at: 23, opening: 34, isOpen: false },
  // The last one of yesterday runs past midnight
  { lasts: 4, at: 1.5, opening: -2, isOpen: true },
  { lasts: 4, at: 2, opening: 10, isOpen: false },
])('opens at $opening for who comes at $at to a shop that is open for $lasts hours', ({ at, isOpen, lasts, opening }) => {
  useTables({
    RefShopConfig: [
      { key: 'timeLimitShopFristOpenTime', value: 10 },
      { key: 'timeLimitShopIntervalTime', value: 6 },
      { key: 'timeLimitShopContinueTime', value: lasts },
    ],
  });
  setHour(at);
  const startTime = MIDNIGHT + opening * HOUR;
  expect(model.initTabLimitTimeShopDate()).toEqual({ startTime, endTime: startTime + lasts * HOUR });
  expect(model.isOpenTabLimitTimeShop()).toBe(isOpen);
});

it.each([
  { count: undefined, id: 1 },
  { count: 30, id: 3 },
  { count: 500, id: 4 },
])('finds the pack for $count pieces', ({ count, id }) => {
  // Sizes are out of order and the largest occurs twice. For 30 the first that suffices is 50, id
  // 3; 500 is capped at 100, whose first pack is id 4.
  const packs = [10, 5, 50, 100, 100].map((number, i) => ({ id: i + 1, goods: [{ refId: 7, number }] }));
  useTables({ RefShopDiamond: packs });
  expect([model.getShopRefDataByRefId(7, count)?.id, model.getShopRefDataByRefId(8, count)]).toEqual([id, undefined]);
});

it('offers packs of a day until that ends, and others for a whole day', async () => {
  useTables({
    RefRechargeBargainGift: [
      { id: 1, times: 2, recommend: 0 },
      { id: 2, times: 2, recommend: 1 },
    ],
    RefGameResetConfig: [{ key: 'common', value: 5 }],
    // The HUD asks for the army's tasks of the new day
    RefFunctionLimit: [{ key: 'taskCaptain', condition: [{ type: 'attribute', subType: 1, number: 9 }] }],
  });
  setHour(4);
  const gift = (refId: number, more: Partial<CmdRechargeBargainRecommendGift> = {}): CmdRechargeBargainRecommendGift => ({
    refId,
    time: MIDNIGHT + 4 * HOUR,
    buyTimes: 0,
    close: 1,
    type: 1,
    ...more,
  });
  // Only the third waits for its popup. The first two have been presented already, the fourth is
  // bought out at 2 of 2, the fifth isn't of the limited type, and the last has no row, which
  // counts as 0 purchases allowed.
  const tlCmdRechargeBargainRecommendGift = [
    gift(1),
    gift(2),
    gift(1, { close: 0 }),
    gift(2, { close: 0, buyTimes: 2 }),
    gift(2, { close: 0, type: 0 }),
    gift(3, { close: 0 }),
  ];
  game.player.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift });
  await advance(50);
  const offered = (hour: number): unknown[] => {
    setHour(hour);
    return [model.checkPushSpecialGift(), (model.limitSpecialGiftMaxTime() - MIDNIGHT) / HOUR, model.isShowLimitSpecialGift()];
  };
  // Pack 1 ends at the reset at 5, pack 2 a day after its time: 4 + 24 = 28.
  expect(offered(4.99)).toEqual([[1], 28, true]);
  expect(offered(5)).toEqual([[], 28, true]);
  // At 28 nothing is left, so the latest end is 0, and taking MIDNIGHT from it leaves this
  // negative number.
  expect(offered(28)).toEqual([[], -MIDNIGHT / HOUR, false]);
});

it('has a reward of the month card on every day of the server', () => {
  const isWaiting = (taken: number, hour: number): boolean => {
    setHour(hour);
    return model.getMonthCardRedByData({ cardMonthEndTime: MIDNIGHT + DAY, cardMonthTakeTime: MIDNIGHT + taken * HOUR });
  };
  // A reward taken 36 seconds before midnight belongs to yesterday. The card's last second, at 24,
  // still counts and is already a new day.
  expect([isWaiting(-0.01, 0), isWaiting(0, 23.9), isWaiting(0, 24), isWaiting(0, 24.01)]).toEqual([true, false, true, false]);
});

it('buys for diamonds, as often as the day allows', async () => {
  const { player, tips } = game;
  const buy = async (refId: number, number: number): Promise<unknown> =>
    (await model.sendBuyShopItem(refId, number))?.cmdGoodsList.tlCmdGoods;
  expect([await buy(1, 1), tips.length]).toEqual([undefined, 1]);
  player.put('CmdPlayer', { diamond: 1300, gold: '0', level: 2 });
  // The amount that suits the player's level
  expect(await buy(1, 10)).toMatchObject([{ refId: 12, number: 24_000 }]);
  // Diamonds are left, yet one more of offer 1 is refused after the ten.
  expect([await buy(1, 1), await buy(23, 0), await buy(999, 1)]).toEqual([undefined, undefined, undefined]);
  expect(await buy(23, 2)).toMatchObject([{ refId: 504_003, number: 2 }]);
  expect(player.store.get('CmdPlayer')).toMatchObject({ diamond: 694, gold: '24000' });
  expect(Game.ModelMgr.ModelItem.getTlCmdItem()).toMatchObject([{ refId: 504_003, number: 2 }]);
});

it('has the server offer a pack with what is missing', async () => {
  await model.sendRechargeBargainGiftUnenough(12);
  // Both requests reach the server, but the pack is offered just once. Item 12 is in no condition
  // for a lack, so nothing was sent for it.
  for (let i = 0; i < 2; i++) await model.sendRechargeBargainGiftUnenough(504_003);
  expect(model.checkPushSpecialGift()).toEqual([3]);
  expect(game.server.received.filter((name) => name === 'CmdRechargeBargainGiftUnenoughReqMsg')).toHaveLength(2);
  const extra = JSON.stringify({ fromType: 'rechargeBargain', id: 3 });
  // Of two such packs; the first payment is for a cheaper product
  for (const product of [7, 11, 11]) await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${product} ${extra}` });
  await advance(100);
  expect(model.checkPushSpecialGift()).toEqual([]);
  // Two paid packs of 60 each.
  expect(game.player.store.get('CmdItem', '504003')).toMatchObject({ number: 120 });
});
