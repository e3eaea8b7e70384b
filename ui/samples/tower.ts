/*
 * Supplies example contents for the climbing tower, its stage card, its difficulty choice and its
 * shop. Helpers build wares, floors and difficulties once; the pieces that show a single row, ware
 * or difficulty then take an entry out of those same lists, so both views agree. The `satisfies
 * Samples` check tests the whole object yet keeps its exact literal types.
 */
import { cell } from '.';
import type { Samples } from '.';

const ware = (name: readonly [string, string], goods: ReturnType<typeof cell>, price: number) =>
  ({ 文本_名称: name, 组件_通用_物品: goods, 文本_需要贡献: price, 文本_剩余数量: ['剩余:3', 'Left: 3'] }) as const;
const wares = [
  ware(['稀有万能碎片', 'Rare Wild Fragment'], cell('fragmentHero', 3, 5), 10),
  ware(['高级招募券', 'Golden Ticket'], cell('ticketGold', 5), 110),
  ware(['战争日记', 'War Diary'], cell('book', 3), 15),
] as const;

/**
 * `more` is typed as a plain object, so its keys are merged at run time but stay unknown to the
 * type check.
 */
const platform = (bg: '1' | '4' | '6', more: object = {}) => ({ 内容: { 组件_小关_平台: { bg, ...more } } }) as const;
const monster = { 状态: '可以打', 类型: '怪', 组件_通用_建筑_世界: { icon: 'attack' } } as const;
const chest = { 状态: '可以打', 类型: 'box', icon: 'chestIron' } as const;
const rows = [
  {
    list: [
      { ...platform('4'), ...monster },
      { ...platform('6', { 灯: '左' }), ...chest },
    ],
  },
  { list: [{ ...platform('6', { 左梯上: '石头', 右梯上: '绳子', 灯: '左' }), 状态: '停这里' }] },
] as const;
/**
 * Pairs number and picture by position, so both lists need the same length and order: '3' sits at
 * index 2 and gets backdrops/climbHard.
 */
const degrees = (['1', '2', '3', '4'] as const).map((难度, i) => ({
  难度,
  icon: `backdrops/climb${(['Easy', 'Normal', 'Hard', 'Nightmare'] as const)[i]!}` as const,
}));

/**
 * The purchase piece takes its name and goods from `wares[0]`, but its sums are typed by hand: 3
 * at 10 each make 30.
 */
export default {
  'ui://tower/组件_通天塔': {
    文本_难度: ['简单', 'easy'],
    文本_次数: 3,
    文本_倒计时: '102:10:44',
    组件_层: { list: rows },
  },
  'ui://tower/组件_通天塔_行': rows[0],
  'ui://tower/组件_通天塔_格': { ...platform('4', { 灯: '左', 左梯上: '石头', 右梯上: '绳子' }), ...chest },
  'ui://tower/组件_通天塔_关卡信息': {
    组件_弹窗: {
      怪: '是',
      大怪: '是',
      icon: 'attack',
      文本_名字: ['洞穴蛮怪', 'Cave Brute'],
      文本_等级: 'Lv. 16',
      文本_战力: '12.4K',
      物品: '有',
      list: [cell('medal', 4, 8)],
      按钮: '有',
    },
  },
  'ui://tower/组件_通天塔_选择难度': { 文本_倒计时: '102:10:44', list: degrees },
  'ui://tower/组件_通天塔_难度': degrees[2]!,
  'ui://tower/组件_通天塔_商店': { 文本_贡献: 460, 文本_倒计时: '17:00:00', 列表_商品列表: wares },
  'ui://tower/组件_通天塔_商品': wares[0],
  'ui://tower/组件_通天塔_商店购买': {
    文本_名称: wares[0].文本_名称,
    组件_通用_物品: wares[0].组件_通用_物品,
    文本_单价: ['单价： 10', 'Each: 10'],
    文本_总价: ['总价： 30', 'In all: 30'],
    组件_数量选择: { 文本_数量: 3, 滑动条: 60 },
    按钮_购买: { 文本_价格: 30 },
  },
} satisfies Samples;
