/*
 * Checks that a payment brings what was offered when it began, even if the offer has been used up
 * or has ended by the time it arrives. Each test begins orders first, then changes the clock, the
 * draw or the activities, and pays last. Results gather in a list filled by a listener, while
 * refunds are read from the player's mails. Both start afresh with a new game before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { daysLater } from '../../../tests/kit/days';
import { enterGame, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { NetSocket } from '../../../src/framework/net/NetSocket';
import type { CmdGoodsList, CmdPayResult } from '../../../src/netProto/messages';
import { announceActivities, switchActivity } from '../activities';
import { WINTER_ACTIVITY } from '../festivals/christmas2020/goods';
import { drawSurprises } from '../festivals/christmas2020/packs';
import { SPRING } from '../festivals/springFestival/goods';
import { DIAMOND } from '../goods';
import { beat } from '../life';
import { mailsOf } from '../people/mails';
import { deliver, deliverTo, offeredTo, productOf } from './purchases';

const DAY = 24 * 3_600_000;
/** Days from the first, a Wednesday. */
const MONDAY = 5;

let game: Player;
let results: CmdPayResult[];
beforeEach(async () => {
  daysLater(MONDAY);
  game = await enterGame();
  results = [];
  NetSocket.msgEventProxy.addFunctionListener('CmdPayResultBroMsg', ({ tlCmdPayResult }) => results.push(...tlCmdPayResult));
});

const switchTo = (id: number, isOn: boolean): void => {
  switchActivity(game.accounts, id, isOn);
  game.player.change(() => announceActivities(game.accounts, game.player.store));
};

const named = (fromType: string, id: number, contentId = 0): string => JSON.stringify({ fromType, id, contentId });

/** Begins a payment, as the till does, and answers how it ends. */
function order(key: number, payExtra: string): () => Promise<void> {
  // The offer is fixed here, when the order begins. The returned function delivers exactly that,
  // whatever has happened in between, so a test chooses the moment of payment by calling it.
  const { player, server } = game;
  const product = productOf(String(key))!;
  const offered = offeredTo(player.store, product, payExtra)!;
  expect(offered).toBeDefined();
  return async () => {
    deliverTo(player.role!, server, { product, payExtra, offered });
    await settled();
  };
}

const goodsOf = ({ cmdGoodsList }: CmdPayResult): (readonly [number, number])[] =>
  (cmdGoodsList?.tlCmdGoods ?? []).map(({ number, refId }) => [refId, number]);

/** Diamonds in letters that stand for goods. */
const refunds = (): number[] =>
  mailsOf(game.player.store)
    .filter(({ content }) => content.includes('mail_instead_of_goods'))
    .flatMap(({ cmdGameExtend }) => game.server.schema.decode<CmdGoodsList>('CmdGoodsList', cmdGameExtend!.message).tlCmdGoods)
    .map(({ number, refId }) => (refId === DIAMOND ? number : 0));

it.each([
  { what: 'a chosen pack', key: 12, extra: named('activity', 121, 3) },
  { what: 'the recommended pack', key: 12, extra: named('activity', 122, 1) },
  { what: "a hero's pack", key: 11, extra: named('activity', 1, 1) },
  { what: "the day's pack", key: 11, extra: named('rechargeActivitySpecial', 21, 1) },
  { what: 'a pack for a level', key: 11, extra: named('rechargeLevel', 1), level: 10 },
  { what: 'a pack of the start welfare', key: 11, extra: named('rechargeStartWelfare', 1) },
])('delivers $what for each payment that began while it was to be had', async ({ extra, key, level }) => {
  const { player, server } = game;
  if (level) player.put('CmdPlayer', { level });
  beat(server);
  // All three must begin before the first is paid, since the pack can't be ordered after that, as
  // the check below shows.
  const [first, second, late] = [order(key, extra), order(key, extra), order(key, extra)];
  await first();
  expect(offeredTo(player.store, productOf(String(key))!, extra)).toBeUndefined();
  await second();
  // The last payment arrives a week after its order, on a day other than the one stored in the
  // offer.
  sleep(7 * DAY);
  beat(server);
  await late();
  const [goods, ...others] = results.map(goodsOf);
  expect(goods!.length).toBeGreaterThan(0);
  expect(others).toEqual([goods, goods]);
  expect(refunds()).toEqual([]);
});

it('delivers a surprise as it was offered, whatever the player draws meanwhile', async () => {
  switchTo(WINTER_ACTIVITY, true);
  const { store } = game.player;
  // Ids of surprises are (level + 1) * 10 + i, so 10 is the first one of the first level, which is
  // on sale before any draw.
  const pay = order(11, named('activity', WINTER_ACTIVITY, 10));
  // A draw of 1 would leave that same level on sale and prove nothing, so this goes on day by day
  // until another level comes up.
  while (drawSurprises(store) === 1) sleep(DAY);
  await pay();
  expect(results.map(goodsOf)[0]).toContainEqual([DIAMOND, 50]);
});

it('pays in diamonds for what has become useless until it was paid', async () => {
  const { player } = game;
  // Twice the same fund, and crackers and levels of a festival that is over
  const [fund, again] = [order(24, named('rechargeFund', 0)), order(24, named('rechargeFund', 0))];
  switchTo(SPRING, true);
  // These have to be ordered while the festival is on; once it is off, nothing would be offered.
  const [crackers, levels] = [order(11, named('activity', SPRING, 1)), order(12, named('activity', SPRING, 12))];
  switchTo(SPRING, false);
  for (const pay of [fund, again, crackers, levels]) await pay();
  // The first fund is delivered and leaves no letter. The others return 10 diamonds for each unit
  // of money, so prices of 30, 6 and 68 give 300, 60 and 680.
  expect(refunds()).toEqual([300, 60, 680]);
  // The first result belongs to the fund that was delivered; the remaining ones must list no
  // goods, as their worth comes by mail.
  expect(results.slice(1).flatMap(goodsOf)).toEqual([]);
  // Nobody can begin to pay for these
  const wrong = [named('activity', SPRING, 1), named('rechargeTax', 999), named('toString', 1), '{', ''];
  // Covers a festival that is over, an id without a pack, a name that plain objects inherit but
  // that isn't an offer, and text that isn't valid JSON.
  expect(wrong.map((extra) => offeredTo(player.store, productOf('11')!, extra))).toEqual(wrong.map(() => undefined));
  deliver(player, productOf('1')!, '');
  await settled();
  // Diamonds are a product by themselves and need no offer, so they arrive directly and the number
  // of letters stays at 3.
  expect([results.at(-1)!.payDiamond, refunds().length]).toEqual([60, 3]);
});
