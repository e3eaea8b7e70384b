/*
 * Runs login rewards, gift packs, surprise packs and a discount box as tabs of one hub. Small
 * subclasses answer from module variables instead of a server, and the tables come from one mocked
 * loader. A test sets the variables, opens a page through visit, then taps or sends events and
 * reads the views. Since login and box outlive a test, tests must set or restore what they rely
 * on. The last two blocks check price and bonus sums without a page.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { tap, until } from '../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { RefActivityData } from '../../model/activity/RefActivityData';
import { DAY, serverNow } from '../../utils/serverCalendar';
import { PanelActivityBase } from './PanelActivityBase';
import { TabActivityTypeGiftItem } from './TabActivityTypeGiftItem';
import { TabActivityTypeReward } from './TabActivityTypeReward';
import { PanelActivityTypeSupriseGifBuy } from './PanelActivityTypeSupriseGifBuy';
import { bonusOf, TabActivityTypeSuprise } from './TabActivityTypeSuprise';
import { fullPrice, TabActivityTypeSupriseDiscount } from './TabActivityTypeSupriseDiscount';
import type { HubEntry } from './hubButtons';

const DIAMONDS = [{ refId: 11, number: 60 }];
const ICON = 'icons/gift.png';
const ACTIVITY = 901;

/**
 * One set serves all the pages, each of which reads the table that its class names. The values
 * differ where a page has to choose: by type among the packs, by subType among the discounts.
 */
const tables = {
  days: [1, 2, 3, 4, 5].map((day) => ({ day, rewardDaily: DIAMONDS })),
  packs: [
    { id: 1, type: 2, name: 'elsewhere', payChannelKey: 11, rewards: DIAMONDS },
    { id: 2, type: 3, name: 'here', payChannelKey: 12, rewards: DIAMONDS },
  ],
  surprises: [
    { id: 5, type: 1, name: 'limited', icon: ICON, payChannelKey: 11, limitTimes: 1, rewards: DIAMONDS, extraRate: 500 },
    { id: 6, type: 1, name: 'endless', icon: ICON, payChannelKey: 12, limitTimes: -1, rewards: DIAMONDS },
  ],
  settings: [{ key: 'privilegeRefId', value: 2 }],
  discounts: [1, 3].map((subType) => ({
    id: subType,
    subType,
    type: 1,
    name: `level ${subType}`,
    icon: ICON,
    payChannelKey: 11,
    limitTimes: -1,
    rewards: DIAMONDS,
    discount: subType,
    discountTitle: `${subType}折`,
    discountIcon: ICON,
  })),
};

/** What the player has taken, and on how many days he has come. */
const login = { taken: [] as number[], days: 3 };

class TabLogin extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabLogin';
  protected readonly table = 'days';
  getPoolUrl() {
    return 'ui://activityTypeReward/组件_活动类型_登录奖励' as const;
  }
  protected ask = () => Promise.resolve({ loginDay: login.days, tlRewardDailyId: login.taken });
  /**
   * Makes a new array, because login.taken may be the very array of a test case, which a push
   * would alter.
   */
  protected take(day: number) {
    login.taken = [...login.taken, day];
    return Promise.resolve({ tlRewardDailyId: login.taken, cmdGoodsList: { tlCmdGoods: [], tlRewardCmdGoods: [] } });
  }
}

class TabPacks extends TabActivityTypeGiftItem {
  static override readonly __cname: string = 'TabPacks';
  protected readonly packTable = 'packs';
  getPoolUrl() {
    return 'ui://activityTypeGiftItem/组件_活动类型_礼包列表' as const;
  }
}

/** How often packs have been bought. */
let sales: { refId: number; buyTimes: number }[];

class TabSurprise extends TabActivityTypeSuprise {
  static override readonly __cname: string = 'TabSurprise';
  protected readonly packTable = 'surprises';
  protected readonly settingsTable = 'settings';
  /**
   * Reads sales at each call, so that a refresh finds what a test has set in the meantime.
   */
  protected ask = () => Promise.resolve({ privilegeOpen: true, tlCmdActivityGoods: sales });
}

/** What the box answers; nothing after a refusal. */
const box = { answers: [undefined, { privilege: 3 }], level: 0 };

class TabDiscount extends TabActivityTypeSupriseDiscount {
  static override readonly __cname: string = 'TabDiscount';
  protected readonly packTable = 'discounts';
  getPoolUrl() {
    return 'ui://activityTypeSuprise_discount/组件_活动类型_惊喜特权_折扣' as const;
  }
  protected ask = () => Promise.resolve({ privilege: box.level, tlCmdActivityGoods: [] });
  /**
   * Uses up the next prepared answer and notes its privilege, so that a later ask reports the same
   * level. A refusal leaves 0.
   */
  protected openBox() {
    const answer = box.answers.shift();
    box.level = answer?.privilege ?? 0;
    return Promise.resolve(answer);
  }
}

class PanelFestival extends PanelActivityBase {
  static override readonly __cname: string = 'PanelFestival';
  /**
   * They share one activity type, so the single row that visit puts in the store serves each of
   * them.
   */
  protected override readonly entries: readonly HubEntry[] = [TabLogin, TabPacks, TabSurprise, TabDiscount].map((_class) => ({
    _class,
    btnKey: 'kaigongfuli',
    cmdActivityTypeEnum: CmdActivityTypeEnum.halloween,
  }));
}

let game: Player;

beforeEach(async () => {
  sales = [];
  game = await enterGame();
  // Parses the tables anew on each call, so that no page can alter the rows of another test. The
  // arguments are ignored.
  vi.spyOn(Game.ModelMgr.ModelActivity, 'getActivityTables').mockImplementation(() =>
    Promise.resolve(RefActivityData.parseActivityData(JSON.stringify(tables))),
  );
});

/**
 * The activity has to be in the store before the hub opens. Times are in seconds: this run began a
 * day ago and ends in 30, soon enough for a test to wait for its end.
 */
async function visit(name: string): Promise<unknown> {
  const cmdActivityTime = { startTime: serverNow() - DAY, endTime: serverNow() + 30 };
  const row = { id: ACTIVITY, cmdActivityTypeEnum: CmdActivityTypeEnum.halloween, cmdActivityTime };
  game.player.put('CmdActivitySimple', row, ACTIVITY);
  await settled();
  const hub = await open(PanelFestival, name);
  await until(() => hub.getRunningGameTab()?.className === name);
  await settled();
  return hub.getRunningGameTab()!.com;
}

/**
 * Writes the rows in list order, each as its day, the first character of its state and '!' for the
 * mark of tomorrow. Reading a single digit is enough for days 1 to 5.
 */
const daysOf = (page: ViewAt<'ui://activityTypeReward/组件_活动类型_登录奖励'>): string =>
  page
    .tm('list')
    .children.map((child) => {
      const row = child as ViewAt<'ui://common/组件_通用_登录奖励'>;
      const next = row.tmc('明日可领').isOn ? '!' : '';
      return /\d/.exec(row.tm('组件_任务描述').text)![0] + row.tmc('状态').selectedPage[0] + next;
    })
    .join(' ');

// With 3 days of login and day 1 taken, days 2 and 3 wait while 4 and 5 aren't due. The tap claims
// the first row, day 2. In the second case nothing waits after that, so day 4 gets the mark.
it.each([
  { taken: [1], before: '2未 3未 4不 5不 1已', after: '3未 4不 5不 1已 2已' },
  { taken: [1, 3], before: '2未 4不 5不 1已 3已', after: '4不! 5不 1已 2已 3已' },
])('shows the days that wait first, and tells of tomorrow after the last: $taken', async ({ after, before, taken }) => {
  login.taken = taken;
  const page = (await visit('TabLogin')) as ViewAt<'ui://activityTypeReward/组件_活动类型_登录奖励'>;
  expect(daysOf(page)).toBe(before);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  await tap(page.tm('list').children[0] as ViewAt<'ui://common/组件_通用_登录奖励'>, '按钮_领取');
  await settled();
  expect(daysOf(page)).toBe(after);
});

it('shows the next day to whoever stays until it begins, and the times of the next run', async () => {
  login.taken = [1, 2, 3];
  const page = (await visit('TabLogin')) as ViewAt<'ui://activityTypeReward/组件_活动类型_登录奖励'>;
  // Other tests count on 3 days, and login is shared with them.
  onTestFinished(() => void (login.days = 3));
  login.days = 4;
  // The page has to ask again by itself on this event; it isn't opened anew.
  Game.dispatchEvent(EventCenterEventType.theNextDay);
  await until(() => daysOf(page) === '4未 5不 1已 2已 3已');
  Object.assign(login, { days: 1, taken: [] });
  const former = page.tm('文本_开始时间').text;
  game.player.put('CmdActivitySimple', { cmdActivityTime: { startTime: serverNow(), endTime: serverNow() + DAY } }, ACTIVITY);
  await until(() => daysOf(page) === '1未 2不 3不 4不 5不');
  expect(page.tm('文本_开始时间').text).not.toBe(former);
});

it('lists the packs of its kind until the time is over, and then sells none', async () => {
  const page = (await visit('TabPacks')) as ViewAt<'ui://activityTypeGiftItem/组件_活动类型_礼包列表'>;
  const rows = page.tm('list').children as ViewAt<'ui://common/组件_通用_礼包'>[];
  expect(rows.map((row) => row.tm('文本_标题').text)).toEqual(['here']);
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  await tap(rows[0]!, '按钮_确定');
  // This first tip comes as the time runs out, not from a tap. The tap below adds the second,
  // while pay stays at the one call made before the end.
  await until(() => game.tips.includes('活动已结束'));
  await tap(rows[0]!, '按钮_确定');
  expect([pay.mock.calls.length, game.tips]).toEqual([1, ['活动已结束', '活动已结束']]);
});

it('sells until the first further time of its activity, and counts down to nothing where that is withdrawn', async () => {
  const page = (await visit('TabSurprise')) as ViewAt<'ui://activityTypeSuprise/组件_活动类型_惊喜特权'>;
  const left = () => page.tm('文本_倒计时').text;
  // 5000 seconds are 01:23:20, far from the 30 seconds of the activity's own time, so the
  // countdown tells which of the two is used.
  const part = { startTime: serverNow() - DAY, endTime: serverNow() + 5000 };
  game.player.put('CmdActivitySimple', { tlCmdActivityTime: [part] }, ACTIVITY);
  await until(() => left().startsWith('01:23:'));
  game.player.remove('CmdActivitySimple', { id: ACTIVITY }, ACTIVITY);
  await until(() => left() === '00:00:00');
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  // The second card has no limit, so only the end of the time can be the reason for a refusal.
  await tap(cardsOf(page)[1]!, '按钮_购买');
  expect([pay.mock.calls.length, game.tips.at(-1)]).toEqual([0, '活动已结束']);
});

const cardsOf = (page: ViewAt<'ui://activityTypeSuprise/组件_活动类型_惊喜特权'>) =>
  page.tm('list').children as ViewAt<'ui://common/组件_通用_惊喜礼包'>[];

it('sells surprises as often as allowed, and tells of each once, also where its contents are shown', async () => {
  const page = (await visit('TabSurprise')) as ViewAt<'ui://activityTypeSuprise/组件_活动类型_惊喜特权'>;
  const shown = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  const [limited] = cardsOf(page);
  expect([limited!.tm('文本_赠送').text, limited!.tmc('额外').isOn]).toEqual(['+50%', true]);
  await tap(limited!, '按钮_信息');
  const details = await panel(PanelActivityTypeSupriseGifBuy);
  expect(details.com.tm('list').children).toHaveLength(2);
  await tap(details.com, '按钮_支付');

  // Set before the payment is reported, so that the refresh after it finds the pack bought once,
  // which is its whole limit.
  sales = [{ refId: 5, buyTimes: 1 }];
  // With what a privilege adds
  const sent = [{ refId: 11, number: 15 }];
  const cmdGoodsList = { tlCmdGoods: sent, tlRewardCmdGoods: [] };
  const paid = (payExtra: string): void =>
    game.player.push('CmdPayResultBroMsg', () => ({ tlCmdPayResult: [{ payExtra, cmdGoodsList }] }));
  paid('');
  // Hands back the payExtra that pay got as its fourth argument, which ties the result to the
  // pack. Two results arrive, yet a single reward is expected.
  paid(pay.mock.calls[0]![3]!);
  await until(() => details.com.tmc('售罄').isOn);
  expect(shown.mock.calls.map(([goods]) => goods)).toMatchObject([sent]);
  await details.closePanel();
  await settled();
  expect(cardsOf(page).map((card) => card.tm('按钮_购买').text)).toEqual(['已售罄', '￥30']);
  await tap(cardsOf(page)[0]!, '按钮_购买');
  expect([pay.mock.calls.length, game.tips.at(-1)]).toEqual([1, '购买次数已用完']);
});

it('opens the box again after a refusal, and then sells at the price that was in it', async () => {
  const page = (await visit('TabDiscount')) as ViewAt<'ui://activityTypeSuprise_discount/组件_活动类型_惊喜特权_折扣'>;
  const names = (): string[] =>
    (page.tm('list').children as ViewAt<'ui://common/组件_通用_惊喜礼包'>[]).map((card) => card.tm('文本_名字').text);
  // The first answer is undefined, so the box stays shut and level 1 remains listed.
  await tap(page.tm('组件_特效'), '按钮_宝箱');
  expect(names()).toEqual(['level 1']);
  await tap(page.tm('组件_特效'), '按钮_宝箱');
  await settled();
  // Privilege 3 switches the list to level 3 at once, but the page becomes active only with the
  // tap on clickAare.
  expect([names(), page.tmc('状态').selectedPage]).toEqual([['level 3'], '未激活']);
  await tap(page.tm('组件_特效'), 'clickAare');
  expect([page.tmc('状态').selectedPage, page.tm('文本_折扣').text]).toEqual(['已激活', '3折']);
  // The next day brings another box
  Object.assign(box, { answers: [{ privilege: 1 }], level: 0 });
  Game.dispatchEvent(EventCenterEventType.theNextDay);
  await until(() => page.tmc('状态').selectedPage === '未激活');
  await tap(page.tm('组件_特效'), '按钮_宝箱');
  await tap(page.tm('组件_特效'), 'clickAare');
  expect([page.tmc('状态').selectedPage, page.tm('文本_折扣').text]).toEqual(['已激活', '1折']);
});

// The full price is the price divided by discount / 10. 30 / 0.9 is 33.33 and becomes 34, so yuan
// are rounded up, while dollars keep their cents. 42 / 0.7 is 60.00000000000001 in floating point
// and must still give 60, not 61.
it.each([
  { price: '￥6', discount: 3, full: '￥20' },
  { price: '￥42', discount: 7, full: '￥60' },
  { price: '￥30', discount: 9, full: '￥34' },
  { price: '$0.99', discount: 5, full: '$1.98' },
])('$price at $discount tenths was $full', ({ discount, full, price }) => {
  expect(fullPrice(price, discount)).toBe(full);
});

// A rate in thousandths wins over diamondReward: 30 * 250 / 1000 is 7.5, given as 8 of the pack's
// own goods. Without a rate, diamondReward is given as goods 11; with neither there is no bonus.
it.each([
  { extraRate: 250, diamondReward: 9, bonus: { refId: 12, number: 8 } },
  { diamondReward: 100, bonus: { refId: 11, number: 100 } },
  { bonus: undefined },
])('adds $bonus to a pack', ({ bonus, ...more }) => {
  const pack = { id: 1, type: 1, name: '', icon: '', payChannelKey: 11, limitTimes: -1, rewards: [{ refId: 12, number: 30 }] };
  expect(bonusOf({ ...pack, ...more }, true)).toEqual(bonus && { ...bonus, isActive: true });
});
