/*
 * Sample data for drawing heroes and skills: the four recruitment pages, the previews, the odds
 * and the results of a draw. The four pages are functions that fill their own view and then place
 * it in a shared window, with the tab that belongs to them. Previews nest small constants, from
 * single cell to group to list, and each level is also sampled by itself. Draw buttons come from
 * one helper, so label and cost agree.
 */
import { cell, inWindow } from '.';
import type { Samples, Words } from '.';

/**
 * The order matters, because pages choose their tab by position: 0 for heroes, 1 for limited, 2
 * for elite and 3 for skills. Putting a tab in between means renumbering the calls to window.
 */
const TABS = [
  [['普通招募', 'Heroes'], true],
  [['限时招募', 'Limited']],
  [['精英招募', 'Elite']],
  [['技能获取', 'Skills'], true],
] as const;
const title = ['招募', 'Recruitment'] as const;
const window = (chosen: number) => ({ title, tabs: TABS, chosen });

/**
 * One number serves as both label and cost, at one ticket a draw: draw(10, 'ticketGold') reads
 * 'Draw 10' and asks for 10.
 */
const draw = (times: number, ticket: 'ticket' | 'ticketGold' | 'scrollSkill') =>
  ({
    title: [`招募${times}次`, `Draw ${times}`],
    组件_通用_资源: { icon: ticket },
    文本_需要数量: times,
  }) as const;

const sunna = { 组件_通用_物品: cell('heads/sunna', 5), 组件_名字: ['桑娜', 'Sunna'] } as const;
const isfar = { 组件_通用_物品: cell('heads/isfar', 4), 组件_名字: ['伊斯法', 'Isfar'] } as const;
const book = { 组件_通用_物品: cell('book', 2), 组件_名字: ['战地笔记', 'War Notes'] } as const;
/**
 * Two heroes repeated to make five cells, enough to show a longer row.
 */
const heroes = { 文本_标题: ['英雄预览', 'Heroes'], headList: [sunna, isfar, sunna, isfar, sunna] } as const;
const books = { 文本_标题: ['可获得技能', 'Skill books'], list: [book, book, book] } as const;

/**
 * The odds are ready-made text; nothing here adds them up or checks them.
 */
const chance = (chinese: string, english: string, gailv: Words, background: '0' | '1') =>
  ({ title: [chinese, english], gailv, background }) as const;
/**
 * The first two rows add up to 100% (2.5% and 97.5%). The third names what the fragments row holds
 * and so repeats its 97.5%. background alternates between '1' and '0', so a new row in the middle
 * shifts those after it.
 */
const chances = [
  chance('传说英雄', 'Legendary hero', '2.5%', '1'),
  { ...chance('史诗英雄碎片', 'Fragments of an epic hero', '97.5%', '0'), 标题: '是' },
  chance('3-6个伊斯法碎片', 'Isfar Fragment x3–6', '97.5%', '1'),
] as const;

/**
 * The front place of the elite page. The places on either side spread it and then override 位置 with
 * '后'; the last one adds 阵营 as well, which has to come after the spread in the same way if camp
 * ever gains that key.
 */
const camp = { 位置: '前', icon: 'halves/sunna' } as const;

/** Where heroes and skills are drawn. */
export default {
  'ui://herozhaomuCommon/组件_英雄_普通招募': (view, fill) => {
    fill(view, {
      组件_英雄半身像1: { 组件_英雄半身像: { 加载器_英雄头像: 'halves/saiyara' } },
      组件_英雄半身像2: { 加载器_英雄头像: 'halves/okoru' },
      高级剩余时间: ['剩余时间:07:42:10', 'Free in 07:42:10'],
      组件_英雄_高级招募一次: draw(1, 'ticketGold'),
      组件_英雄_高级招募十次: draw(10, 'ticketGold'),
      组件_进度条: 64,
      free1: 'yes',
      免费剩余次数: ['当前免费次数:3/5', 'Free today: 3/5'],
      组件_英雄_普通招募十次: draw(10, 'ticket'),
      高级当前拥有: ['当前拥有:4', 'Tickets: 4'],
      当前拥有: ['当前拥有:12', 'Tickets: 12'],
    });
    // Tab 0 is the plain recruitment this view shows.
    inWindow(view, fill, window(0));
  },
  'ui://herozhaomu/组件_英雄_限时招募': (view, fill) => {
    fill(view, {
      组件_英雄_形象: { 加载器_背景: 'backdrops/parchment', 组件_英雄半身像: { 加载器_英雄头像: 'halves/ondur' } },
      文本_品质: ['神话', 'Mythic'],
      文本_倒计时: '80:00:31',
      组件_英雄_名字类型: { 文本_名字: { name: ['昂杜尔', 'Ondur'] }, type: '2' },
      组件_通用_物品: cell('frozen', 1),
      文本_技能名字: ['长冬', 'Long Winter'],
      文本_描述: ['麾下士兵受到的伤害减少12.5%。', 'His soldiers take 12.5% less damage and have 12.5% more life.'],
      券: 'ticketGold',
      按钮_1次: draw(1, 'ticketGold'),
      按钮_10次: draw(10, 'ticketGold'),
    });
    inWindow(view, fill, window(1));
  },
  'ui://herozhaomuElite/组件_英雄_精英招募': (view, fill) => {
    fill(view, {
      券: 'ticketGold',
      list: [{ ...camp, 位置: '后' }, camp, { ...camp, 位置: '后', 阵营: '空军' }],
      剩余抽卡次数: 50,
      按钮_研究1次: draw(1, 'ticketGold'),
      按钮_研究10次: draw(10, 'ticketGold'),
    });
    inWindow(view, fill, window(2));
  },
  'ui://herozhaomuElite/组件_英雄_精英招募_阵营': camp,
  'ui://heroSkill/组件_英雄_技能': (view, fill) => {
    // Skill draws cost 'scrollSkill' instead of the hero tickets, one scroll for one draw and ten
    // for ten.
    fill(view, {
      剩余次数: ['剩余时间:00:04:10', 'Free in 00:04:10'],
      研究一次: draw(1, 'scrollSkill'),
      研究十次: draw(10, 'scrollSkill'),
    });
    inWindow(view, fill, window(3));
  },
  'ui://heroSkill/组件_英雄_技能预览': { list: [books, books] },
  'ui://heroSkill/组件_英雄_技能预览_组': books,
  'ui://heroSkill/组件_英雄_技能预览_格': book,

  'ui://herozhaomu/组件_英雄_招募预览': { list: [heroes, heroes] },
  'ui://herozhaomu/组件_英雄_招募预览_组': heroes,
  'ui://herozhaomu/组件_英雄_招募预览_格': sunna,
  'ui://herozhaomu/组件_英雄_概率': { 列表: chances },
  'ui://herozhaomu/组件_英雄_概率_行': chances[0],

  'ui://herozhaomu/组件_英雄_招募奖励': {
    title: ['成功购买蓝色经验书,获得下列奖励', 'Your Golden Draw'],
    list: [
      { 组件_通用_物品: cell('heads/sunna', 5, 1), 稀有: '是' },
      { 组件_通用_物品: cell('heads/isfar', 4, 5) },
      { 组件_通用_物品: cell('book', 2, 3) },
      { 组件_通用_物品: cell('heads/hedda', 4, 3) },
      { 组件_通用_物品: cell('heads/khoril', 4, 4) },
    ],
    图标: 'ticketGold',
    数量: 4,
    按钮_招募一次: draw(10, 'ticketGold'),
  },
  'ui://herozhaomu/组件_英雄_招募奖励_格': { 组件_通用_物品: cell('heads/sunna', 5, 1), 稀有: '是' },
  'ui://herozhaomu/组件_英雄_获得': {
    组件_英雄半身像: { 加载器_英雄头像: 'halves/sulin' },
    品质: '6',
    夜: false,
    聚光: false,
    环: false,
    闪: false,
    介绍: {
      文本_品质: ['神话', 'Mythic'],
      name: ['苏霖', 'Sulin'],
      按钮_透明: {
        组件_通用_物品: cell('archers', 1),
        技能_提示: ['技能: 银雨', 'Skill: Silver Rain'],
        文本_描述: ['麾下士兵攻击提高12.5%。', 'Her soldiers hit 12.5% harder and land 6% more critical hits.'],
      },
    },
  },
} satisfies Samples;
