/*
 * Supplies samples for the surprise pack events, with and without discount, and for their detail
 * popup. Two pack names are shared by the plain and discounted lists. Single-item samples reuse
 * the first entry of a list, so both show the same content.
 */
import { cell } from '.';
import type { SampleAt, Samples } from '.';

const [small, large] = [['小惊喜', 'Small Surprise'] as const, ['大惊喜', 'Large Surprise'] as const];

/**
 * The small pack shows the purchase limit and two for one, the large one the extra gift.
 */
const packs: SampleAt<'ui://common/组件_通用_惊喜礼包'>[] = [
  { 文本_名字: small, icon: 'gift', 次数限制: '是', 文本_次数: { count: 2 }, 按钮_购买: ['￥6', '$0.99'], 买一送一: '是' },
  { 文本_名字: large, icon: 'chestGold', 按钮_购买: ['￥30', '$4.99'], 额外: '是', 文本_赠送: '+50%' },
];

/**
 * Old price and discount are filled in either way; the argument only sets the page. The figures
 * agree: 6 of 20 and 30 of 100 are both 30 percent, hence -70%.
 */
const discounted = (折扣: '是' | '否'): SampleAt<'ui://common/组件_通用_惊喜礼包'>[] => [
  {
    文本_名字: small,
    icon: 'gift',
    次数限制: '是',
    文本_次数: { count: 2 },
    按钮_购买: ['￥6', '$0.99'],
    文本_原价: ['￥20', '$3.30'],
    文本_折扣: ['3折', '-70%'],
    折扣,
  },
  {
    文本_名字: large,
    icon: 'chestGold',
    按钮_购买: ['￥30', '$4.99'],
    文本_原价: ['￥100', '$16.64'],
    文本_折扣: ['3折', '-70%'],
    折扣,
  },
];

/**
 * Taken from an array type, so the checker can't tell that both exist; hence the `!` where they
 * are used.
 */
const [diamonds, bonus]: SampleAt<'ui://activityTypeSupriseInfo/组件_惊喜物品'>[] = [
  { 组件_通用_物品: cell('diamond', 5, 60), 文本_名字: ['钻石', 'Diamonds'], 文本_描述: ['能节省时间。', 'They save time.'] },
  {
    组件_通用_物品: cell('diamond', 5, 30),
    文本_名字: ['钻石', 'Diamonds'],
    文本_描述: ['能节省时间。', 'They save time.'],
    额外赠送: '是',
    激活: '否',
  },
];

export default {
  'ui://activityTypeSuprise/组件_活动类型_惊喜特权': {
    titleIcon: 'gift',
    文本_特权: { value: ['买一送一', 'Two for one'] },
    文本_倒计时: '71:47:20',
    状态: '已激活',
    list: packs,
  },
  'ui://common/组件_通用_惊喜礼包': discounted('是')[0]!,
  'ui://activityTypeSuprise_discount/组件_活动类型_惊喜特权_折扣': { 文本_倒计时: '71:47:20', list: discounted('否') },
  'ui://activityTypeSupriseInfo/组件_活动类型_惊喜详情': {
    list: [diamonds!, bonus!],
    限购: '是',
    文本_限制: { count: 2, allCount: 3 },
    按钮_支付: ['￥6', '$0.99'],
  },
  'ui://activityTypeSupriseInfo/组件_惊喜物品': diamonds!,
} satisfies Samples;
