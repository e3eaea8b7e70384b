/*
 * Runs the recharge model inside an entered game on the local test server. The tests put
 * CmdRecharge rows into the player's data or buy through a server command, let the change arrive,
 * and then read the model. Most cases sit on a boundary: the second in which a server day turns,
 * the last second of a card, or the sum that unlocks the permanent card.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import type { CmdRecharge } from '../../netProto/messages';
import { Game } from '../Game';
import type { ModelRecharge } from './ModelRecharge';

/**
 * In seconds, as server times are here.
 */
const DAY = 86_400;

let player: Player['player'];
let model: ModelRecharge;

beforeEach(async () => {
  ({ player } = await enterGame());
  model = Game.ModelMgr.ModelRecharge;
});

async function have(row: Partial<CmdRecharge>): Promise<void> {
  player.put('CmdRecharge', row);
  // The row reaches the model only after some time has passed, so nothing may be read before this.
  await advance(50);
}

const now = (): number => Game.ModelMgr.ModelTime.serverTime!;

it('knows what the operator of the local server sells', () => {
  expect(model.getRechargeObj(2)).toEqual({ linkId: 'product-2', payConfig: { id: 2, price: '30' } });
  expect([model.getlinkId(2), model.getlinkId(99)]).toEqual(['product-2', '']);
});

it('asks again after an error page, and sells what it can read of a list', async () => {
  // A list that is already there would keep loadRecharge from asking at all.
  model.tlRechargeInfo = undefined;
  const load = vi.spyOn(FW.Http, 'get').mockResolvedValueOnce('<html>Bad gateway</html>').mockResolvedValueOnce(undefined);
  const loaded = vi.fn();
  const tries = [await model.loadRecharge(model, loaded), await model.loadRecharge(model, loaded)];
  load.mockResolvedValueOnce([
    { linkId: 'broken', payConfig: '{"id":' },
    { linkId: 'empty', payConfig: 'null' },
    null,
    { linkId: 'p7', payConfig: '{"id":"7","price":"12"}' },
    { linkId: 8, payConfig: { id: 8, price: '30' } },
  ]);
  // The first of these calls gets the list, and the second finds it in place. That makes three
  // requests for four tries, and one call of `loaded`.
  tries.push(await model.loadRecharge(model, loaded), await model.loadRecharge(model, loaded));
  expect(tries).toEqual(['网络略卡,请稍候', '网络略卡,请稍候', undefined, undefined]);
  expect([load, loaded].map(({ mock }) => mock.calls.length)).toEqual([3, 1]);
  // Each failed request leaves a report, and so does each entry that can't be read. The null entry
  // has no linkId and is reported as undefined.
  for (const words of ['网络略卡', '网络略卡', 'broken', 'empty', 'undefined']) expectReport(words);
  // payConfig may be text or an object, and its id text or a number. A numeric linkId comes out as
  // a string, and an unknown product as an empty string.
  expect([7, 8, 9].map((id) => model.getlinkId(id))).toEqual(['p7', '8', '']);
});

// Purchase and moment in seconds from when a day of the server begins
it.each([
  { paid: undefined, at: 3600, taken: [], day: undefined, shown: { dayIndex: 1, nowDay: 1, isCanDraw: false }, waits: false },
  { paid: 600, at: 3600, taken: [], day: undefined, shown: { dayIndex: 1, nowDay: 1, isCanDraw: true }, waits: true },
  { paid: 600, at: 3600, taken: [1], day: undefined, shown: { dayIndex: 1, nowDay: 1, isCanDraw: false }, waits: false },
  { paid: 600, at: 3600, taken: [], day: 2, shown: { dayIndex: 2, nowDay: 1, isCanDraw: false }, waits: true },
  // The last second of a day, and the first one of the next
  { paid: -1, at: -1, taken: [1], day: 2, shown: { dayIndex: 2, nowDay: 1, isCanDraw: false }, waits: false },
  { paid: -1, at: 1, taken: [1], day: 2, shown: { dayIndex: 2, nowDay: 2, isCanDraw: true }, waits: true },
  { paid: 0, at: DAY - 1, taken: [1], day: undefined, shown: { dayIndex: 1, nowDay: 1, isCanDraw: false }, waits: false },
  { paid: 0, at: 4 * DAY, taken: [1, 2], day: undefined, shown: { dayIndex: 3, nowDay: 5, isCanDraw: true }, waits: true },
  { paid: 0, at: 4 * DAY, taken: [1, 2, 3], day: 7, shown: { dayIndex: 7, nowDay: 5, isCanDraw: false }, waits: true },
  {
    paid: 0,
    at: 9 * DAY,
    taken: [1, 2, 3, 4, 5, 6, 7],
    day: undefined,
    shown: { dayIndex: 1, nowDay: 10, isCanDraw: false },
    waits: false,
  },
])(
  'shows day $shown.dayIndex of the first purchase at $paid s, $at s into the day, with $taken taken',
  async ({ at, day, paid, shown, taken, waits }) => {
    const { ModelTime } = Game.ModelMgr;
    // Taking the coming reset as the start of the day lets negative offsets fall into the day
    // before it.
    const reset = ModelTime.getNextResetTime();
    // A time of 0 stands for no purchase.
    await have({ firstRechargeDayTime: paid === undefined ? 0 : reset + paid, firstRechargeDayReward: taken });
    ModelTime.serverTime = reset + at;
    // Days are counted by resets, not by 24 hours from the purchase: paid at -1 and seen at 1 is
    // day 2 after two seconds, while paid at 0 and seen at DAY - 1 is still day 1.
    expect(model.getFirstPayInfo(1, day)).toMatchObject({ ...shown, isHavePay: paid !== undefined, totalDay: 7 });
    // What waits doesn't depend on the day that is looked at: a reward for day 1 still waits while
    // day 2 is shown as not yet to be drawn.
    expect([model.isHasFirstPayToday(), model.isHaveFirstPay()]).toEqual([waits, taken.length < 7]);
  },
);

it('counts month cards until their last second', async () => {
  // The end time itself still belongs to the card, so the first card counts now and the second, a
  // second past its end, doesn't. One second later both are over.
  await have({ cardMonthEndTime: now(), cardMonth2EndTime: now() - 1 });
  const cards = (): boolean[] => [model.isHaveMonthCard1(), model.isHaveMonthCard2(), model.isHaveMonthCardOne()];
  const before = cards();
  Game.ModelMgr.ModelTime.serverTime = now() + 1;
  expect([before, cards()]).toEqual([
    [true, false, true],
    [false, false, false],
  ]);
});

it('tells of the permanent card as soon as enough was bought', async () => {
  // Read before the purchases, to show that the badge goes from 0 to 2 through them.
  const badge = [model.getPremanetGiftRedNum()];
  for (const product of [6, 8]) {
    await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${product}` });
    // Gives the purchase time to arrive before the next one is sent.
    await advance(100);
  }
  expect([...badge, model.getPremanetGiftRedNum()]).toEqual([0, 2]);
  // The sum of 6780 is beyond the limit of 980, which makes the card active.
  expect(model.getPermanentInfo()).toMatchObject({ payLimit: 980, hasActive: true, rechargeAccumNum: 6780 });
  // The same purchases also start the first month card and count as the first payment, but leave
  // the second card alone.
  expect([model.isHaveMonthCard1(), model.isHaveMonthCard2(), model.hasFirstPay()]).toEqual([true, false, true]);
});
