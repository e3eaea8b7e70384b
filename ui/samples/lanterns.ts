/*
 * Sample contents for a lantern festival event with three pages that share one tabbed window, plus
 * the rows and panels shown in them. The page entries are functions that fill the page and then
 * hand it to inWindow with the index of their own tab, while the smaller pieces are plain data.
 * Packs and options serve both as list rows and as samples of a single row.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';

/**
 * The index counts from zero in the order of the tabs: 0 is the quiz, 1 the garden walk, 2 the
 * offers. Reordering the tabs means changing the numbers passed by the pages below.
 */
const windowOn = (chosen: number): Window => ({
  title: ['元宵灯会', 'Lantern Festival'],
  tabs: [
    [['元宵答题', 'Quiz'], false, 'help'],
    [['元宵游园', 'Garden Walk'], true, 'lantern'],
    [['限时购买', 'Offers'], false, 'shop'],
  ],
  chosen,
  scene: 'backdrops/festival',
});

const period = { 文本_开始时间: '2027-02-15 00:00:00', 文本_结束时间: '2027-02-21 23:59:59' } as const;
const energy = (amount: number) => cell('potionGreen', 3, amount);

const packs: SampleAt<'ui://activityLantern/组件_元宵购买_礼包'>[] = [
  { list: [cell('diamond', 5, 60), energy(5)], 按钮_购买: ['￥6', '$0.99'], 文本_条件: { number: 1, count: 3 } },
  {
    list: [cell('diamond', 5, 300), cell('ticketGold', 5, 2), energy(12)],
    按钮_购买: ['￥30', '$4.99'],
    文本_条件: { number: 2, count: 2 },
    可购买: '否',
  },
];

const option = (words: readonly [string, string]) => ({ 文本_内容: words }) as const;
/**
 * One chosen wrong answer, one chosen right answer and two untouched options, so a single list
 * shows the three looks.
 */
const options: SampleAt<'ui://activityLantern/组件_元宵答题_选项'>[] = [
  { ...option(['巨龙', 'A dragon']), 选中: '是', 答案: '错' },
  { ...option(['金币', 'A coin']), 选中: '是', 答案: '对' },
  option(['风筝', 'A kite']),
  option(['木马', 'A toy horse']),
];

export default {
  'ui://activityLantern/组件_元宵活动_元宵答题': (page, fill) => {
    fill(page, { ...period, 状态: '消失', 文本_倒计时: '01:47:20' });
    inWindow(page, fill, windowOn(0));
  },
  'ui://activityLantern/组件_元宵活动_元宵游园': (page, fill) => {
    const passed = { 通过: '是' } as const;
    fill(page, {
      ...period,
      显示: '是',
      文本_数量: 12,
      按钮_游园: { 文本_消耗: { num: 3 } },
      组件_元宵游园_项1: passed,
      组件_元宵游园_项2: passed,
      组件_元宵游园_项3: passed,
      组件_元宵游园_项4: passed,
      当前: { icon: 'halves/witch' },
    });
    // The figure takes its position from the fourth stop, the last one marked as passed, so it
    // follows the layout instead of repeating coordinates here.
    const [figure, spot] = [page.tm('当前'), page.tm('组件_元宵游园_项_站4')];
    figure.x = spot.x;
    figure.y = spot.y;
    inWindow(page, fill, windowOn(1));
  },
  'ui://activityLantern/组件_元宵活动_限时购买': (page, fill) => {
    fill(page, { ...period, list: packs });
    inWindow(page, fill, windowOn(2));
  },
  'ui://activityLantern/组件_元宵购买_礼包': packs[0]!,
  'ui://activityLantern/组件_元宵活动_答题': {
    文本_题目: ['有头没有身，有尾没有脚，抛上天才作数。', 'It has a head and a tail but no body, and decides things in the air.'],
    状态: '结果',
    list: options,
    list1: [cell('gold', 2, 2000), energy(2)],
    文本_数量: 3,
  },
  'ui://activityLantern/组件_元宵答题_选项': options[1]!,
} satisfies Samples;
