/*
 * Supplies sample contents for the news and calendar pages of the events window, and for the card
 * with details of one event. The three pages first pass the same window description to inWindow
 * and then fill in their own contents. The bars of the calendar are computed from a start column
 * and a length, so that start, length and remainder agree. The detail card is filled, finished and
 * then centred, in that order.
 */
import { cell, finishMapCard, inWindow } from '.';
import type { SampleAt, Samples, Window, Words } from '.';
import type { Icon } from '../language';

type Bar = SampleAt<'ui://activityCalendar/组件_日历_活动项目'>;
type Page = '0' | '1' | '2' | '3' | '4' | '5' | '6';

/**
 * Width that the detail card is centred in.
 */
const SCREEN = 640;

const events: Window = {
  title: ['活动', 'Events'],
  tabs: [
    [['天降宝箱', 'Sky Chests'], 1, 'chestGold'],
    [['皇城争夺战', 'Capital'], 0, 'castle'],
    [['活动公告', 'News'], 0, 'notice'],
    [['围剿巨兽', 'League Hunt'], 0, 'league'],
  ],
  chosen: 2,
};

/**
 * Start, length and remainder have to add up to the seven columns. Lucky Hoard starts at column 2
 * and lasts 3 days, so 7 - 2 - 3 leaves 2; Spending fills the week and leaves 0. Keep column plus
 * days at 7 or less: the casts would let a negative remainder through without a compile error.
 */
const bar = (
  title: Words,
  icon: Icon,
  颜色: '1' | '2' | '3' | '4' | '5',
  column: number,
  days: number,
  isChosen = false,
): Bar => ({
  开始: String(column) as Page,
  持续天数: String(days) as Exclude<Page, '0'>,
  剩余: String(7 - column - days) as Page,
  按钮_活动: { title, icon, 颜色, 选中: isChosen ? '是' : '否' },
});

/**
 * Four bars start at column 0 with one to seven days and the last starts at 2, so the samples
 * cover both short and full rows. That last one also serves as the sample for a single bar.
 */
const bars: readonly Bar[] = [
  bar(['招募英雄', 'Recruit Day'], 'scrollRecruit', '2', 0, 1),
  bar(['巨龙宝藏', 'Dragon Treasure'], 'dragon', '3', 0, 1),
  bar(['神兽拼图', 'Beast Board'], 'tileBoard', '5', 0, 2),
  bar(['福利礼盒', 'Gift Box'], 'gift', '3', 0, 5, true),
  bar(['累计消费', 'Spending'], 'statistics', '2', 0, 7),
  bar(['幸运夺宝', 'Lucky Hoard'], 'dice', '4', 2, 3),
];

const week: readonly (readonly [Words, string])[] = [
  [['今天', 'Today'], '12/23'],
  [['周四', 'Thu'], '12/24'],
  [['周五', 'Fri'], '12/25'],
  [['周六', 'Sat'], '12/26'],
  [['周日', 'Sun'], '12/27'],
  [['周一', 'Mon'], '12/28'],
  [['周二', 'Tue'], '12/29'],
];
/**
 * Takes 0 to 6. The assertions only quiet the compiler, so an index past the end would throw when
 * the words are read.
 */
const day = (i: number) => ({ 文本_星期: week[i]![0], 文本_日期: week[i]![1] });

/**
 * Zero selects the first tab and any other number the second; the flags are mutually exclusive
 * because both test the same value.
 */
const choices = (chosen: number) =>
  ({
    分页列表: {
      分页列表: [
        { title: ['世界资讯', 'World News'], 状态: chosen ? '未选中' : '选中' },
        { title: ['活动日历', 'Calendar'], 状态: chosen ? '选中' : '未选中' },
      ],
    },
  }) as const;

/**
 * The first article is complete and the second is closed, without picture or text, so the list
 * shows both states. Checking with satisfies after the const assertion keeps the literal types
 * while still catching wrong fields.
 */
const articles = [
  {
    按钮_开关: ['巨龙带来了宝藏', 'Dragons Bring Treasures'],
    文本_时间: ['2026-12-21  00:00:00', '2026/12/21 00:00:00'],
    按钮_点赞: { title: '742', 点赞: '是' },
    图片: '有',
    装载器_图片: 'backdrops/realm',
    文本_内容: [
      '每天都有巨龙飞过大陆，爪子里的宝箱总是抓不牢。把宝箱带回家，全联盟都能分到一份。',
      'Every day dragons cross the land, and they never hold their chests tight. Bring one home, and your whole league has a share.',
    ],
  },
  {
    按钮_开关: ['发射塔修好了', 'The Launch Towers Work Again'],
    状态: '关闭',
    文本_时间: ['2026-12-18  00:00:00', '2026/12/18 00:00:00'],
    按钮_点赞: { title: '1,151' },
  },
] as const satisfies readonly SampleAt<'ui://activityCalendar/组件_资讯'>[];

/** News, and what goes on in the next days. */
export default {
  'ui://activityCalendar/组件_活动_活动公告': (page, fill) => {
    inWindow(page, fill, events);
    // Adds the inner tabs to the page that has just been given its window; no list is filled here.
    fill(page, choices(1));
  },
  'ui://activityCalendar/组件_活动_活动日历': (page, fill) => {
    inWindow(page, fill, events);
    // The seven day columns are numbered from 0, as are the start columns of the bars, so a bar
    // starting at 2 begins under day(2).
    fill(page, {
      组件_日期0: day(0),
      组件_日期1: day(1),
      组件_日期2: day(2),
      组件_日期3: day(3),
      组件_日期4: day(4),
      组件_日期5: day(5),
      组件_日期6: day(6),
      list: bars,
    });
  },
  'ui://activityCalendar/组件_日历_详情': (card, fill) => {
    fill(card, {
      组件_弹窗: {
        icon: 'gift',
        文本_名称: ['福利礼盒', 'Gift Box'],
        文本_持续时间: '2026/12-21 00:00:00--2026/12-28 00:00:00',
        文本_描述: ['礼盒每天都在变好', 'The box grows with each day'],
        文本_活动介绍: [
          '完成任务积攒福气，素纸礼盒也能变成皇家礼盒，每周最后几天可以打开。',
          'Tasks bring good wishes, and these turn a plain box into a royal one. It opens in the last days of the week.',
        ],
        list: [cell('chestGold', 4), cell('diamond', 5)],
        显示奖励: '是',
        前往: '是',
      },
    });
    // The position below reads the width of the card, so it has to stay after this call. A card
    // 400 wide would land at (640 - 400) / 2 = 120.
    finishMapCard(card);
    // It was placed while it had no width yet
    card.x = (SCREEN - card.width) / 2;
  },
  'ui://activityCalendar/组件_日历_活动项目': bars[5]!,
  'ui://activityCalendar/组件_活动_世界资讯': (page, fill) => {
    inWindow(page, fill, events);
    fill(page, { list: articles });
  },
  'ui://activityCalendar/组件_资讯': { ...articles[0], 文本_内容: ['汤好了。', 'Soup is ready.'] },
} satisfies Samples;
