/*
 * Sample contents for the league's research, shop, forts, strongholds, beast and gifts. Small
 * builders and shared constants at the top make the cards, wares, rows and presents, and the
 * entries below put them together into whole views. The same object often appears in a full view,
 * in a detail view and as a single row, so a change to one constant shows in several samples.
 */
import { cell } from '.';
import type { Sample, Samples, Words } from '.';
import type { ShapeAt } from '../../src/uikit';
import type { Shown } from '../language';

/**
 * Derived from the shape of the view itself, so a renamed part or an unknown state in a card fails
 * to compile.
 */
type Card = Sample<ShapeAt<'ui://league/组件_联盟_科技'>>;

/**
 * Unlocked is the default state, so only locked and recommended cards name theirs.
 */
const card = (icon: Shown, title: Words, 文本_等级: string, 科技状态: '未解锁' | '已解锁' | '推荐' = '已解锁'): Card => ({
  icon,
  title,
  文本_等级,
  科技状态,
});

/**
 * These three are named because more than one view uses them or because they show a particular
 * state: wealth is the recommended card and also the subject of the detail view, march is a locked
 * one that pads out the war list.
 */
const members = card('league', ['联盟规模', 'More Members'], '4/10');
const wealth = card('dwelling', ['藏富于民', 'Wealth for All'], '3/10', '推荐');
const march = card('faster', ['急行军', 'Quick March'], '0/5', '未解锁');

/**
 * The remaining count is the same for all wares; only name, goods and price vary.
 */
const ware = (name: readonly [string, string], goods: ReturnType<typeof cell>, price: number) =>
  ({ 文本_名称: name, 组件_通用_物品: goods, 文本_需要贡献: price, 文本_剩余数量: ['剩余:3', 'Left: 3'] }) as const;
/**
 * The const assertion makes this a tuple, so wares[0] and wares[2] are known to exist without an
 * assertion. The purchase sample takes the name and goods of wares[2] but writes its sums by hand:
 * 3 pieces at 50 make 150. Moving the blueprint or changing its price means changing those texts
 * too.
 */
const wares = [
  ware(['联盟迁城令', 'League Moving Scroll'], cell('league', 3, 1), 300),
  ware(['稀有万能碎片', 'Rare Wild Fragment'], cell('fragmentHero', 3, 1), 30),
  ware(['图纸', 'Blueprint'], cell('research', 3, 5), 50),
  ware(['黄金招募券', 'Golden Ticket'], cell('ticketGold', 5, 1), 900),
] as const;

/**
 * The stand with the castle on it, spread into the fort rows, the stronghold and both fort detail
 * views.
 */
const fort = { 组件_展台: { 组件_通用_建筑_世界: { icon: 'castle' } } } as const;
/**
 * The two states need different parts: a fort being built has progress and coordinates, one not
 * yet open has two conditions instead. The second also serves as the sample of a single row.
 */
const forts = [
  { ...fort, 状态: '建造中', 文本_名字: ['联盟堡垒1', 'League Fort 1'], 文本_进度: '6.4K/12000', 文本_坐标: '[137,218]' },
  {
    ...fort,
    状态: '暂未开启',
    文本_名字: ['联盟堡垒2', 'League Fort 2'],
    文本_条件1: { count: 5 },
    文本_条件2: { count: 3, count2: 5 },
  },
] as const;
const stronghold = { ...fort, 文本_名字: ['绿野', 'Green Fields'], 文本_坐标: '[140,236]' } as const;

const goods = [cell('gold', 1, '100K'), cell('research', 3, 10), cell('diamond', 4, 10)] as const;
/**
 * The last prize takes only the first two goods, gold and research, and leaves out the diamonds.
 */
const prizes = [
  { 文本_标题: ['Lv.10联盟异兽奖励', 'Lv. 10 reward'], 列表: goods },
  { 文本_标题: ['Lv.11联盟异兽奖励', 'Lv. 11 reward'], 列表: goods },
  { 文本_标题: ['联盟异兽捐献奖励', 'For feeding it'], 列表: goods.slice(0, 2) },
] as const;

/**
 * The ordinary kind is the default, and the three presents below rely on it. The time is fixed, so
 * these rows show the same one.
 */
const present = (
  icon: Shown,
  文本_名字: readonly [string, string],
  文本_描述: readonly [string, string],
  类型: '普通' | '稀有' = '普通',
) => ({ icon, 文本_名字, 文本_描述, 类型, 文本_时间: { time: '13:20:08' } }) as const;
const presents = [
  present('resourceBox', ['盟友包裹', 'Care Parcel'], ['伊索尔德为联盟出了力', 'Isolde has given to the league']),
  present('chestWood', ['狩猎分成', 'Hunting Share'], ['布拉姆满载而归', 'Bram came home with more than one can carry']),
  present('gift', ['乔迁礼', 'Housewarming'], ['雅拉盖了新房，还剩好多蛋糕', 'Yara has a new roof and a lot of cake']),
] as const;

/**
 * Bars and their texts are separate values that have to be kept in step by hand. Research
 * experience of 230/350 gives 66, a contribution of 120/600 gives 20, and fort progress of
 * 6.4K/12K gives 53.
 */
export default {
  'ui://league/组件_联盟_科技': wealth,
  'ui://league/组件_联盟_科技发展': {
    组件_联盟规模: members,
    组件_勤俭节约: card('gold', ['勤俭节约', 'Thrift'], '6/10'),
    组件_藏富于民: wealth,
    组件_开疆拓土: card('castle', ['开疆拓土', 'New Land'], '2/10'),
    组件_战争火力: card('attackUp', ['战争火力', 'Fire Power'], '1/10'),
    组件_家园防御: card('defenceUp', ['家园防御', 'Home Guard'], '0/10'),
    组件_负重激活: card('bag', ['满载而归', 'Long Haul'], '0/10', '未解锁'),
    组件_快速作战: march,
    科技树2: '有',
    科技树3: '有',
    科技树4: '有',
    科技树5: '有',
    科技树6: '有',
  },
  'ui://league/组件_联盟_科技战争': {
    科技树1: 'yes',
    科技树2: 'yes',
    列表_科技: [
      card('infantry', ['陆军火力', 'Sharp Spears'], '4/10', '推荐'),
      card('siege', ['器械火力', 'Heavy Stones'], '3/10'),
      card('airForce', ['空军火力', 'Keen Talons'], '1/10'),
      card('defend', ['陆军体魄', 'Thick Shields'], '0/10'),
      card('wood', ['器械强度', 'Oak Frames'], '0/10'),
      card('cape', ['空军体魄', 'Warm Feathers'], '0/10', '未解锁'),
      march,
      march,
      march,
      march,
    ],
  },
  'ui://league/组件_联盟_科技详细信息': {
    组件_科技: wealth,
    文本_描述: ['盟友的民居产出更多金币。', 'Dwellings of all members yield more gold.'],
    文本_当前效果: '3%',
    文本_下级效果: '4%',
    文本_经验等级: ['科技经验  Lv. 3', 'Lv. 3'],
    文本_经验: '230/350',
    进度条_经验: 66,
    文本_今日贡献: '120/600',
    文本_总贡献: 4520,
    进度条_贡献: 20,
    文本_每次经验: { num: 10 },
    文本_每次贡献: { num: 20 },
    文本_剩余次数: ['剩余次数:7', 'Gifts left: 7'],
    按钮_钻石捐献: { 文本_需要数量: 10 },
    按钮_金币捐献: { 文本_需要数量: '56K' },
  },

  'ui://league/组件_联盟_商店': { 文本_贡献: 4520, 文本_倒计时: '07:12:40', 列表_商品列表: wares },
  'ui://league/组件_联盟_商品': wares[0],
  'ui://league/组件_联盟_商店购买': {
    文本_名称: wares[2].文本_名称,
    组件_通用_物品: wares[2].组件_通用_物品,
    文本_单价: ['单价： 50', 'Each: 50'],
    文本_总价: ['总价： 150', 'Total: 150'],
    组件_数量选择: { 文本_数量: 3, 滑动条: 60 },
    按钮_购买: { 文本_价格: 150 },
  },

  'ui://league/组件_联盟_堡垒': { 列表: forts },
  'ui://league/组件_联盟_堡垒_行': forts[1],
  'ui://league/组件_联盟_要塞': { 前往: '否', 列表: [stronghold, stronghold] },
  'ui://league/组件_联盟_要塞_行': stronghold,
  'ui://league/组件_联盟_堡垒捐献': {
    ...fort,
    文本_等级: 3,
    文本_范围: '5 × 5',
    进度条: 53,
    文本_进度: '6.4K/12K',
    文本_当前效果: ['盟友在本区域采集速度+15%', 'Members gather 15% faster in this region'],
    文本_下级效果: ['盟友在本区域采集速度+20%', 'Members gather 20% faster in this region'],
    文本_次数: '2/10',
    文本_增加进度: ['进度+100', 'Progress +100'],
    按钮_钻石捐献: { 文本_需要数量: 10 },
    按钮_金币捐献: { 文本_需要数量: '110K' },
  },
  'ui://league/组件_联盟_堡垒详细信息': { ...fort, 文本_名字: '[OAK]Oak League', 文本_进度: '6400/12000' },

  'ui://league/组件_联盟_机甲': {
    状态: '攻击',
    召唤倒计时: '是',
    icon: 'dragon',
    文本_名字: ['古龙', 'Old Dragon'],
    文本_等级: 'Lv. 10',
    文本_时间: '01:42:10',
    文本_生命: '7M/10M',
    进度条_修理进度: 35,
    文本_召唤倒计时: '00:48:12',
    列表_奖励: prizes,
    按钮_捐献: { 免费: '否', 组件_图标: 'resourceBox', 文本_需要数量: 1 },
  },
  'ui://league/组件_联盟_机甲_奖励': prizes[0],

  'ui://leagueGift/组件_联盟_礼物': {
    类型: '普通',
    一键领取: '有',
    空: '否',
    按钮_宝箱: { 文本_数量: 'x2', 红点: '是', 组件_红点: { title: 2 } },
    文本_等级: 'Lv. 2',
    文本_钥匙: '27/12',
    进度条: 60,
    文本_每日: { count: 20, max: 50 },
    文本_倒计时: { time: '13:20:08' },
    列表_普通: presents,
  },
  'ui://leagueGift/组件_联盟_礼物_行': presents[0],
} satisfies Samples;
