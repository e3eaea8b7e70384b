/*
 * Supplies samples for the talent tree, the choice of profession and the views around a single
 * talent. The helper talent builds the icon part that the tree, the previews and the detail
 * samples share. The tree is kept as rows of steps; the base-talents page wraps each row in an
 * object, fills the page, sets the spacing row by row and then calls inWindow. Single-item samples
 * pick entries from the same constants by position.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples } from '.';

type Talent = SampleAt<'ui://commandCollege/组件_指挥学院_天赋'>;
type Step = SampleAt<'ui://commandCollege/组件_指挥学院_天赋项'>;

/**
 * 锁 defaults to 'no'; the two locked steps of the tree pass 'yes'. The object is checked against
 * Talent but keeps its own narrower type.
 */
const talent = (icon: 'attackUp' | 'boots' | 'march' | 'train' | 'rally' | 'armour', 锁: 'no' | 'yes' = 'no') =>
  ({ 图片_背景: 'skins/cell.3', icon, 锁 }) satisfies Talent;

const gains = [
  { title: ['攻击力', 'Attack'], 文本_当前: '2.00%', 文本_下一级: '3.00%', add: 'yes' },
  { title: ['部队战斗力', 'Army power'], 文本_当前: 200, 文本_下一级: 300, add: 'yes' },
] as const;

/**
 * Shared by three samples, so its level step from 2 to 3 and the gains from 2.00% to 3.00% appear
 * in each of them.
 */
const info: SampleAt<'ui://commandCollege/组件_指挥学院_天赋信息'> = {
  组件_天赋: talent('attackUp'),
  文本_描述: ['士兵攻击更高。', 'Soldiers hit harder.'],
  文本_等级: 'Lv. 2',
  文本_下一级: 'Lv. 3',
  进度条: 40,
  list: gains,
};

/**
 * Each inner array is one row of the tree, with one, two and three talents. Where a line is
 * active, its number and field go together: line '4' comes with line4. A locked step states it
 * twice, as 锁 on the step and as 'yes' for its talent. The entries at [1][1] and [2][0] are also
 * used as samples of their own, so reordering affects those.
 */
const steps: readonly (readonly Step[])[] = [
  [{ 组件_天赋: talent('attackUp'), title: ['锐利号令', 'Sharp Orders'], 满级: 'yes', 文本_进度: { num: 5, max: 5 } }],
  [
    {
      line: '1',
      line1: { 激活: 'yes' },
      组件_天赋: talent('boots'),
      title: ['好靴子', 'Good Boots'],
      文本_进度: { num: 3, max: 5 },
    },
    {
      line: '2',
      line2: { 激活: 'yes' },
      升级中: 'yes',
      组件_天赋: talent('march'),
      title: ['清早出发', 'Early Start'],
      文本_进度: { num: 2, max: 5 },
    },
  ],
  [
    {
      line: '4',
      line4: { 激活: 'yes' },
      组件_天赋: talent('train'),
      title: ['大练兵场', 'Drill Yard'],
      文本_进度: { num: 0, max: 5 },
    },
    {
      line: '3',
      line3: { 激活: 'yes' },
      锁: 'yes',
      组件_天赋: talent('rally', 'yes'),
      title: ['第二位厨子', 'Second Cook'],
    },
    { line: '5', 锁: 'yes', 组件_天赋: talent('armour', 'yes'), title: ['轻装', 'Light Packs'] },
  ],
];

/**
 * Runs parallel to the rows of steps: the single talent gets 0, the pair 76 and the three 66. A
 * further row needs a further number, since the lookup would otherwise give undefined.
 */
const gaps = [0, 76, 66];

/**
 * Gold is covered, 52.3K against 30K, and has no 不足. One blueprint against three is not, so 不足 is
 * 'yes'; the flag is written by hand and does not follow the numbers.
 */
const costs = [
  { 组件_通用_物品: cell('gold', 4), title: ['金币', 'Gold'], 文本_拥有: '52.3K', 文本_需要: '/30K' },
  { 不足: 'yes', 组件_通用_物品: cell('goods/blueprint', 3), title: ['蓝图', 'Blueprint'], 文本_拥有: 1, 文本_需要: '/3' },
] as const;

const needed = { 组件_天赋: talent('boots'), title: ['好靴子', 'Good Boots'], 文本_等级: { lv: 3 }, 不足: 'yes' } as const;

const previews = [talent('attackUp'), talent('march'), talent('rally')];

export default {
  'ui://commandCollege/组件_指挥学院_天赋': talent('attackUp'),
  'ui://commandCollege/组件_指挥学院_选择职业': {
    组件_职业1: {
      已拥有: 'yes',
      title: ['队长', 'Captain'],
      图片: 'halves/brannoc',
      文本_描述: ['冲在最前面：士兵更强，部队更大。', 'Leads from the front: stronger soldiers, larger armies.'],
      list: previews,
    },
    组件_职业2: {
      title: ['总管', 'Steward'],
      图片: 'halves/merchant',
      文本_描述: ['让仓库总是满的：金币更多。', 'Keeps storehouses full: more gold, and workshops on fields.'],
      list: previews,
    },
  },
  'ui://commandCollege/组件_指挥学院_重选职业': {
    list: [cell('gold', 4, '310K'), cell('goods/blueprint', 3, 24), cell('speedUpResearch', 1, 40)],
    文本_拥有: { num: 2 },
    按钮_确定: { icon: 'goods/charter', 文本_需要数量: 1 },
  },
  'ui://commandCollege/组件_指挥学院_基础天赋'(page, fill) {
    fill(page, {
      list: steps.map((list) => ({ list })),
      升级中: 'yes',
      组件_天赋: talent('march'),
      文本_名字: ['清早出发 Lv. 3', 'Early Start Lv. 3'],
      进度条: 40,
      文本_倒计时: '03:12:45',
      按钮_转职: { 变灰: '是' },
    });
    // Comes after fill, which gives the list its three rows. The callback uses the row's index to
    // look up its gap, so index 1 sets a columnGap of 76 on the list inside the second row.
    page.tm('list').updateShowItem(page, (index, row) => {
      row.tm('list').columnGap = gaps[index]!;
    });
    inWindow(page, fill, { title: ['队长', 'Captain'], tabs: [[['基础天赋', 'Base talents']]] });
  },
  'ui://commandCollege/组件_指挥学院_天赋行': { list: [steps[2]![0]!] },
  'ui://commandCollege/组件_指挥学院_天赋项': steps[1]![1]!,
  'ui://commandCollege/组件_指挥学院_天赋信息': info,
  'ui://commandCollege/组件_指挥学院_属性': gains[0],
  'ui://commandCollege/组件_指挥学院_天赋未解锁': {
    组件_通用_弹窗: ['大练兵场', 'Drill Yard'],
    组件_信息: info,
    文本_等级: { num: 23 },
    前置: 'yes',
    list: [needed, { ...needed, 不足: 'no' }],
  },
  'ui://commandCollege/组件_指挥学院_前置': needed,
  'ui://commandCollege/组件_指挥学院_研究天赋': {
    组件_通用_弹窗: ['锐利号令', 'Sharp Orders'],
    组件_信息: info,
    list: costs,
    按钮_立即研究: { 组件_通用_资源: 'diamond', 文本_需要数量: 30 },
  },
  'ui://commandCollege/组件_指挥学院_消耗': costs[1],
} satisfies Samples;
