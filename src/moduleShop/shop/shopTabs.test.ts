/*
 * Checks which tabs the shop offers, in which order, and which of them it opens on. Every test
 * starts from a store that holds three Christmas activities and no others, with fixed lists of
 * opening days. The tests then set the server's clock and whether payment is available, and
 * compare what `buttonsOf` and `chosenAmong` make of `shopTabs`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { enterGame, settled } from '../../../tests/kit/game';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { buttonsOf, chosenAmong } from '../../script/controller/ActivityCommon/hubButtons';
import { shopTabs } from './shopTabs';

/**
 * In seconds, like the times in the store; milliseconds from `Date.UTC` are divided by 1000 to
 * match.
 */
const DAY = 24 * 3600;
/** Noon on a Monday of the servers, which are 8 hours ahead of Greenwich. */
const MONDAY = Date.UTC(2030, 4, 13, 4) / 1000;

/** Two of them run. The third has sold until yesterday, although its prizes can still be had. */
const CHRISTMAS = [
  { id: 12, tlCmdActivityTime: [] },
  { id: 13, tlCmdActivityTime: [{ startTime: MONDAY - DAY, endTime: MONDAY + 9 * DAY }] },
  { id: 14, tlCmdActivityTime: [{ startTime: MONDAY - 9 * DAY, endTime: MONDAY - DAY }] },
];

beforeEach(async () => {
  const { player } = await enterGame();
  player.change(() => {
    const { store } = player;
    // Clears the activities that the player came with, as any of them could add a tab that the
    // expected lists don't have.
    for (const { id } of store.rows('CmdActivitySimple')) store.remove('CmdActivitySimple', { id }, id);
    for (const activity of CHRISTMAS)
      store.put(
        'CmdActivitySimple',
        {
          ...activity,
          cmdActivityTypeEnum: CmdActivityTypeEnum.christmas,
          cmdActivityTime: { startTime: MONDAY - 9 * DAY, endTime: MONDAY + 9 * DAY },
        },
        activity.id,
      );
  });
  // Lets the changed store reach the client before a test reads it.
  await settled();
  // Rewards for spending are open on days 1 and 2. Any other setting gets 5, 6 and 7, which serves
  // the recharge rewards. Days 3 and 4 are in neither list, so both tabs are missing then.
  const days = (key: string): readonly number[] => (key === 'consumeAccumLititOpenDay' ? [1, 2] : [5, 6, 7]);
  vi.spyOn(Game.RefMgr.RefGameConfig, 'setting').mockImplementation((key) => days(key));
});

/**
 * These stay when nothing can be sold for money, and then move to the front.
 */
const FREE = ['TabPropShop', 'TabLimitTimeShop'];
const OTHERS = ['TabVipShop', 'TabCaptainShop'];
const PAID = ['TabWeekCard', 'TabDiamondShop', ...FREE, 'TabFund', 'TabRechargeWeekCardShop'];
/**
 * One class gives a tab for each activity that sells, told apart by the id at the end. Activity 14
 * has none, as its own selling time is over.
 */
const GIFTS = ['TabChristmasGift_12', 'TabChristmasGift_13'];

// A wish for a tab that isn't there falls back to the first one: `TabConsume` on day 3 opens
// `TabWeekCard`. A bare `TabChristmasGift` finds the first tab of that class, the one of activity
// 12.
it.each([
  { sold: true, day: 1, tabs: [...PAID, ...GIFTS, 'TabConsume', ...OTHERS], wish: undefined, shown: 'TabWeekCard' },
  { sold: true, day: 3, tabs: [...PAID, ...GIFTS, ...OTHERS], wish: 'TabConsume', shown: 'TabWeekCard' },
  { sold: true, day: 6, tabs: [...PAID, ...GIFTS, 'TabOneDayRecharge', ...OTHERS], wish: 'TabChristmasGift', shown: GIFTS[0] },
  { sold: true, day: 4, tabs: [...PAID, ...GIFTS, ...OTHERS], wish: 'TabChristmasGift_13', shown: GIFTS[1] },
  { sold: true, day: 4, tabs: [...PAID, ...GIFTS, ...OTHERS], wish: 'TabChristmasGift_14', shown: 'TabWeekCard' },
  { sold: false, day: 1, tabs: [...FREE, 'TabConsume', ...OTHERS], wish: 'TabVipShop', shown: 'TabVipShop' },
  { sold: false, day: 6, tabs: [...FREE, ...OTHERS], wish: 'TabFinancial', shown: 'TabPropShop' },
])(
  'has what is on offer on day $day, for money: $sold, and opens on $shown for $wish',
  async ({ day, shown, sold, tabs, wish }) => {
    vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(sold);
    // Day 1 is the Monday itself; day 6 adds five days, which makes it the Saturday.
    Game.ModelMgr.ModelTime.serverTime = MONDAY + (day - 1) * DAY;
    const buttons = await buttonsOf(shopTabs);
    expect(buttons.map(({ className }) => className)).toEqual(tabs);
    expect(chosenAmong(buttons, wish)?.className).toBe(shown);
  },
);

// The clock stands at Monday plus two days. A time of -1 never runs out, one that is nine seconds
// ahead still counts, and one on Monday has passed. A pack that isn't to be shown stays away even
// without an end.
it.each([
  { heroGiftId: 1, heroGiftIsShow: true, heroGiftTime: -1, isThere: true },
  { heroGiftId: 1, heroGiftIsShow: true, heroGiftTime: MONDAY + 2 * DAY + 9, isThere: true },
  { heroGiftId: 1, heroGiftIsShow: true, heroGiftTime: MONDAY, isThere: false },
  { heroGiftId: 1, heroGiftIsShow: false, heroGiftTime: -1, isThere: false },
  { heroGiftId: 0, heroGiftIsShow: true, heroGiftTime: MONDAY, isThere: false },
])('sells heroes while they are on offer: $isThere', async ({ isThere, ...pack }) => {
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  // True lets the tab appear, so that the pack alone decides the outcome.
  vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  vi.spyOn(GameCacheMgr.instance, 'get').mockReturnValue(pack);
  Game.ModelMgr.ModelTime.serverTime = MONDAY + 2 * DAY;
  const heroes = shopTabs.filter(({ btnKey }) => btnKey === 'yingxionglibao');
  expect(await buttonsOf(heroes)).toHaveLength(Number(isThere));
});

it('has its offers last where the table doesn’t know them', async () => {
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  const { RefActivityType } = Game.RefMgr;
  // Bound before the spy takes its place, so that the mock can pass other keys on to the real
  // method without calling itself.
  const getData = RefActivityType.getData.bind(RefActivityType);
  vi.spyOn(RefActivityType, 'getData').mockImplementation((key, warn) => (key === 'youhui' ? undefined : getData(key, warn)));
  // Its own condition is replaced, so that the offers are there whatever it would say.
  const buttons = await buttonsOf(shopTabs.map((tab) => (tab.btnKey === 'youhui' ? { ...tab, isShown: () => true } : tab)));
  // Even without a row from the table the button needs a name to show.
  expect(buttons.at(-1)).toMatchObject({ className: 'TabOffers', row: { name: '优惠' } });
});
