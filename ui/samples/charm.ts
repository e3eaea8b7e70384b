/*
 * Supplies sample content for the views of the popularity contest, keyed by component address.
 * Plain objects are the content itself, while the three function entries take a view and a fill
 * callback, call inWindow first and then fill the page. One list of six people feeds the rankings,
 * the single rows and, through who, the player pairs of the gift entries, so an edit to one person
 * shows up in several samples.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

const people = (
  [
    ['Queen Isolde', 'avatar09', 'Oakheart'],
    ['Bram', 'avatar02', 'Highmoor'],
    ['Old Harrow', 'avatar05', 'Redmarsh'],
    ['Mira', 'avatar07', 'Oakheart'],
    ['Tobias', 'avatar03', 'Saltford'],
    ['Wren', 'avatar01', 'Highmoor'],
  ] as const
).map(([name, face, town], i) => {
  // Indexes 0 to 2 find '1' to '3'; from index 3 on the lookup is undefined and 其他 takes over. The
  // fourth person thus has 其他 here while 文本_排名 still reads 4.
  const place = (['1', '2', '3'] as const)[i] ?? '其他';
  return {
    排名: place,
    自己: i === 3 ? '是' : '否',
    组件_排名: { 排名: place },
    文本_排名: i + 1,
    文本_名字: name,
    文本_描述: town,
    组件_通用_头像: { 组件_头像: `heads/${face}` },
    文本_数值: 900 - 110 * i,
  } as const;
});

const rose = cell('favourite', 3);
/**
 * The index must lie between 0 and 5: the assertion silences the type checker, and a miss would
 * throw on reading the field. who(3) is Mira, the person marked as 自己.
 */
const who = (i: number) => ({ 组件_通用_头像: people[i]!.组件_通用_头像, 文本_名字: people[i]!.文本_名字 });
const record = { 组件_玩家1: who(1), 组件_玩家2: who(3), 组件_通用_物品: rose, 文本_数量: { num: 9 } } as const;
const gifts: SampleAt<'ui://activityCharm/组件_赠送礼物_物品'>[] = [
  { 组件_通用_物品: cell('favourite', 3, 3), 文本_信息: ['玫瑰', 'Rose'], 选择框: '有' },
  { 组件_通用_物品: cell('gift', 4, 0), 文本_信息: ['花束', 'Bouquet'] },
];

/**
 * Leaves out chosen, so the first ranking uses it unchanged and the second spreads it and adds
 * chosen: 1.
 */
const ranks: Window = { title: ['人气之星', 'Popularity'], tabs: [[['收礼排行', 'Popular']], [['送礼排行', 'Generous']]] };
/**
 * The separate row repeats the fourth row of the list. Its index has to match the i === 3 test in
 * people, which is what sets 自己 to 是.
 */
const page = { list: people, 组件_排行榜项: people[3]!, 按钮_本服: { 选中: '是' } } as const;

/** The contest for the most popular player. */
export default {
  'ui://activityCharm/组件_活动_人气之星': (view, fill) => {
    inWindow(view, fill, {
      title: ['活动', 'Events'],
      tabs: [
        [['人气之星', 'Popularity'], false, 'favourite'],
        [['活动招募', 'Recruit'], 1, 'scrollRecruit'],
      ],
    });
    fill(view, {
      list: people,
      组件_宣传背景: { image0: 'backdrops/festival' },
      组件_道具1: { 组件_通用_物品: rose, 文本_数量: 3 },
      组件_道具2: { 组件_通用_物品: cell('gift', 4), 文本_数量: 12 },
      文本_开始时间: '2026/12-21 00:00:00',
      文本_结束时间: '2026/12-28 00:00:00',
    });
  },
  'ui://activityCharm/组件_人气之星_收礼_行': people[0]!,
  'ui://activityCharm/组件_人气之星_送礼_行': people[3]!,
  'ui://activityCharm/组件_人气之星_排行榜_收礼': (view, fill) => {
    inWindow(view, fill, ranks);
    fill(view, page);
  },
  'ui://activityCharm/组件_人气之星_排行榜_送礼': (view, fill) => {
    inWindow(view, fill, { ...ranks, chosen: 1 });
    fill(view, page);
  },
  'ui://activityCharm/组件_人气之星_礼物记录': {
    list: [
      { ...record, 文本_时间: ['12月24日19时04分', '12/24 19:04'] },
      { ...record, 送: '是', 文本_时间: ['12月23日08时30分', '12/23 08:30'] },
    ],
  },
  'ui://activityCharm/组件_人气之星_礼物记录_行': { ...record, 文本_时间: ['12月24日19时04分', '12/24 19:04'] },
  'ui://activityCharm/组件_人气之星_赠送表现': {
    组件_玩家1: who(1),
    组件_玩家2: who(0),
    礼物: { 组件_通用_物品: rose, 文本_数量: { num: 99 } },
  },
  'ui://activityCharm/组件_赠送礼物_固定数量': {
    组件_玩家信息: {
      组件_通用_头像: { 组件_头像: 'heads/avatar09' },
      name: 'Queen Isolde',
      lv: 'Lv. 31',
      lm_name: ['[OAK]橡树联盟', '[OAK]Oak League'],
      area: ['金谷', 'Golden Vale'],
    },
    list: gifts,
    文本_数量: 25,
    数量: '是',
    listBtn: [1, 9, 99, 520, 999, 1314].map((count) => ({ title: [`送${count}个`, `Give ${count}`] as const })),
  },
  'ui://activityCharm/组件_赠送礼物_物品': gifts[0]!,
  'ui://activityCharm/组件_赠送礼物_按钮': { title: ['送9个', 'Give 9'] },
} satisfies Samples;
