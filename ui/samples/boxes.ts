/*
 * Supplies sample contents for decoration boxes: choosing and opening them, the goods gained, a
 * catalogue of buildings, and the bonuses these bring. Constants hold the records that appear both
 * in a list and as a single sample, so the two stay alike.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * The last kind is the chosen one and also the single sample. Its amount of 25 is repeated as the
 * box count on the main screen.
 */
const kinds = [
  { 宝箱等级: '初级', title: ['初级装饰宝箱', 'Garden Box'], 显示数量: 'yes', 文本_数量: 12 },
  { 宝箱等级: '中级', title: ['中级装饰宝箱', 'Park Box'] },
  { 宝箱等级: '高级', title: ['高级装饰宝箱', 'Palace Box'], 显示数量: 'yes', 文本_数量: 25, 是否选中: '是' },
] as const;

const bed = {
  组件_通用_建筑: { icon: 'castle' },
  文本_名字: ['花坛', 'Flower Bed'],
  文本_描述: ['让整条街都有夏天的味道。', 'Makes the whole street smell of summer.'],
} as const;

const levels = [
  { 文本_等级: 'Lv. 5', 文本_加成: ['16.0%（生效2个）', '16.0% from 2 of them'], 文本_数量: ['2个', '2 in the city'] },
  { 文本_等级: 'Lv. 2', 文本_加成: ['不生效', 'No effect'], 文本_数量: ['1个', '1 in the city'] },
] as const;

const bonuses = [
  { 文本_描述: ['生命', 'Life'], 文本_数值: '21.2%' },
  { 文本_描述: ['民居金币产量', 'Gold from dwellings'], 文本_数值: '9%' },
] as const;

/**
 * The prices fit together at 150 a box: ten cost 1500, less 20% is 1200, and 99 cost 14,850 with
 * no discount. In the catalogue, i > 3 greys out the last two of six. The cast of quality to 1 is
 * needed because mapping over a plain array widens its numbers.
 */
export default {
  'ui://box/组件_宝箱_种类': kinds[2],
  'ui://box/组件_宝箱_主界面': {
    宝箱_类型: '2',
    显示全开按钮: '是',
    宝箱_tip: '是',
    组件_宝箱个数1: { title: 25 },
    文本_tip: ['再开8个必得紫色装饰', '8 more to a certain rarity'],
    list: kinds,
    按钮_确定: { title: ['打开10个', 'Open 10'] },
  },
  'ui://box/组件_宝箱_获得物品': {
    宝箱_类型: '2',
    类型: '买宝箱',
    list: [4, 4, 3, 5, 2, 1].map((quality) => ({ 组件_通用_物品: cell('gift', quality as 1, 2) })),
    按钮_透明1: { title: ['再买10个', '10 more'], 折扣: '有', 文本_原价: 1500, 文本_需要数量: 1200, 文本_提示: 'VIP4 -20%' },
    按钮_透明2: { title: ['再买99个', '99 more'], 文本_需要数量: 14_850 },
  },

  'ui://box/组件_宝箱_建筑图鉴': {
    列表_城垛: (['5', '4', '4', '3', '2', '1'] as const).map((品质, i) => ({ 品质, ...bed, 变灰: i > 3 ? '是' : '否' })),
  },
  'ui://box/组件_图鉴': { 品质: '4', 类型: '描述', ...bed },
  'ui://box/组件_城垛': {
    倒计时: '是',
    生效: '是',
    组件_通用_建筑: { icon: 'castle' },
    文本_描述: ['让整条街都有夏天的味道。', 'Makes the whole street smell of summer.'],
    文本_加成效果: ['生命 20%', 'Life 20%'],
    文本_倒计时: ['11:20:08 （自动消失）', '11:20:08 left'],
    文本_生效数量: 3,
    文本_最大数量: '/3',
    列表_建筑数量: levels,
  },
  'ui://box/组件_城垛_等级': levels[0],
  'ui://box/组件_宝箱_城市增益': {
    保护罩_开启: '已开启',
    文本: '07:41:20',
    list: [{ 类型: '标题', 文本_标题: ['建筑加成', 'From decorations'] }, ...bonuses],
  },
  'ui://box/组件_宝箱_增益': bonuses[0],
} satisfies Samples;
