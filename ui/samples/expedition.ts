/*
 * Supplies contents for the expedition views: map, hero choice, idle rewards, ranking, shop and
 * battle details. Constants at the top build heroes, rows and goods once, and the exported entries
 * combine them. Where a list and its single row both have an entry, the row is usually taken from
 * the list by index, so the order inside those lists matters. The ranking pages and the
 * strengthening page are functions that call fill and then inWindow; the rest is plain data.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/**
 * The same two cells stand in for rewards, skills, talents and parts alike, so changing them
 * alters many views.
 */
const goods = [cell('gold', 4, '30K'), cell('book', 2, 3)];

/**
 * The const assertion keeps values such as '5' and '4' as literals; without it they would widen to
 * string and could no longer match a view that accepts just certain states.
 */
const card = {
  头像: 'cards/sunna',
  品质背景: 'skins/heroCard.5',
  品质: '5',
  title: ['桑娜', 'Sunna'],
  显示等级: '1',
  数量等级: 38,
  星级: '4',
} as const;
const hero = { 英雄: 'yes', 组件_通用_英雄: card } as const;
/**
 * The state is limited to three words: in progress, passed and not open. The result is wrapped in
 * 组件_地图项, so further flags, such as 额外, are spread in beside that member and not inside it.
 */
const place = (title: string, 状态: '进行中' | '已通过' | '未开启') =>
  ({ 组件_地图项: { 牌: { 文本_名字: title }, 状态 } }) as const;
/**
 * Passed places come first, then the one in progress, then the closed ones. The three map packages
 * share this object, so they need the same five child names.
 */
const map = {
  组件_地图项1: place('1-1', '已通过'),
  组件_地图项2: place('1-2', '已通过'),
  组件_地图项3: place('1-3', '进行中'),
  组件_地图项4: place('1-4', '未开启'),
  组件_地图项5: { ...place('1-5', '未开启'), 额外: 'yes' },
} as const;
/**
 * The first row turns on the optional marks, and the second leaves them out to show the bare look.
 * The first is also the entry for a single row.
 */
const rows = [
  { 组件_英雄_头像: card, 文本_数值: 2460.5, 选中: 'yes', 已选: 'yes', 推荐: 'yes', 文本_加成: '+20%' },
  { 组件_英雄_头像: card, 文本_数值: 1210 },
  { 组件_英雄_头像: card, 文本_数值: 980, 已选: 'yes' },
] as const;

/**
 * Tabs here carry a title alone, with no mark or picture. chosen counts from 0: 0 is the overall
 * ranking, 1 the Hall of Fame.
 */
const window = (chosen: number) =>
  ({
    title: ['远征排行', 'Expedition Ranking'],
    tabs: [[['总挑战', 'All Expeditions']], [['名人堂', 'Hall of Fame']]],
    chosen,
  }) as const;
/**
 * The place goes in twice, once for the row and once for the badge within it, so that both show
 * the same rank. The description is fixed and does not follow the place.
 */
const rank = (place: '1' | '2' | '3', name: string, passed: number) =>
  ({
    排名: place,
    组件_排名: { 排名: place },
    文本_名字: name,
    文本_描述: ['迷雾隘3-2  2030-05-12  18:20:11', '3-2 Misty Pass  2030/05/12 18:20:11'],
    文本_数值: passed,
  }) as const;
const ranks = [rank('1', 'Isolde', 12), rank('2', 'Bram', 11), rank('3', 'Yara', 9)] as const;
/**
 * One record is taken, with a name and a reward to claim; the other is still open, so it has no
 * name.
 */
const firsts = [
  {
    文本_描述: ['率先走出三叶丘', 'First across Clover Downs'],
    文本_名字: 'Isolde',
    状态: '领取',
    组件_通用_物品: cell('diamond', 5, 50),
  },
  { 文本_描述: ['率先穿过迷雾隘', 'First through Misty Pass'], 状态: '未完成', 组件_通用_物品: cell('diamond', 5, 200) },
] as const;
/**
 * 类型 goes with the member that is filled: a hero row brings 组件_通用_英雄, a soldier row 组件_通用_物品.
 */
const team = [
  { 类型: '英雄', 组件_通用_英雄: { icon: 'heads/sunna', 装载器_背景: 'skins/cell.5', 文本_等级: 'Lv. 38' } },
  { 类型: '士兵', 组件_通用_物品: cell('infantry', 3, 9) },
] as const;
const part = { 组件_通用_物品: cell('defend', 3), 文本_名字: ['圆盾', 'Buckler'] } as const;

/**
 * The second ware puts its unlock condition into the field where the first shows how many are
 * left. The purchase view reads its name and cell from the first ware, but its prices are written
 * out separately.
 */
const wares = [
  {
    文本_名称: ['训练哨', 'Drill Whistle'],
    组件_通用_物品: cell('speedUpTrain', 3),
    文本_剩余数量: ['剩余:5', 'Left: 5'],
    文本_需要贡献: 2000,
  },
  {
    文本_名称: ['高级券', 'Golden Ticket'],
    组件_通用_物品: cell('ticketGold', 5),
    文本_剩余数量: ['通过2-1解锁', 'Pass 2-1 first'],
    文本_需要贡献: 15_000,
  },
] as const;

/**
 * A taken slot comes first and an empty one second; the hero view repeats the first to show two
 * taken slots and one empty.
 */
const places = [
  { 类型: '英雄', 组件_英雄: { icon: 'heads/sunna', 装载器_背景: 'skins/cell.5', 文本_等级: 'Lv. 38' } },
  { 类型: '选择英雄' },
] as const;

const leader = {
  组件_通用_英雄: { icon: 'heads/sunna', 装载器_背景: 'skins/cell.5', 文本_等级: 'Lv. 38' },
  list_技能: goods,
  list_天赋: goods,
} as const;
const bonus = { 文本_描述: ['全军攻击', 'Attack of all soldiers'], 文本_数值: '15.5%' } as const;

/**
 * Some numbers belong together. The next map yields 55/m against 40/m now, hence the increase of
 * 15. Buying 3 at 2000 each comes to 6000, and 3 of the 5 left is 60 percent, as on the slider.
 * The target of 6400 appears in both the buff and the hero view.
 */
export default {
  'ui://expedition/组件_远征行动_界面': {
    文本_名字: ['迷雾隘3-7', '3-7 Misty Pass'],
    按钮_挂机奖励: '120/m',
    奖励提升: 'yes',
    礼包: 'yes',
    buff: 'yes',
    按钮_礼包: '02:14:09',
    组件_英雄1: hero,
    组件_英雄2: hero,
    进度条_挂机: 60,
    按钮_挑战: ['挑战3-7', 'Challenge 3-7'],
  },
  'ui://expedition/组件_远征行动_地图_界面': {
    组件_地图: {
      组件_地图项1: { 牌: { 文本_名字: ['1.三叶丘', '1.Clover Downs'] }, 状态: '已通过' },
      组件_地图项2: { 牌: { 文本_名字: ['2.鸣沙地', '2.Singing Sands'] }, 状态: '进行中' },
      组件_地图项3: { 牌: { 文本_名字: ['3.迷雾隘', '3.Misty Pass'] }, 状态: '未开启' },
      组件_地图锁2: false,
    },
  },
  'ui://expedition/组件_远征行动_地图项': { 牌: { 文本_名字: ['1.三叶丘', '1.Clover Downs'] }, 状态: '进行中' },
  'ui://expedition/组件_远征行动_地图信息': {
    文本_标题: ['1.三叶丘', '1.Clover Downs'],
    组件_文本: ['山丘柔软，野狼顽固，正适合启程。', 'Soft hills, stubborn wolves. A good place to begin.'],
  },
  'ui://expedition/组件_远征行动_关卡_界面': { 文本_名字: ['迷雾隘3-7', '3-7 Misty Pass'] },
  'ui://expedition/组件_远征行动_关卡项': { ...place('1-5', '进行中'), 额外: 'yes' },
  'ui://expeditionMap1/组件_关卡': map,
  'ui://expeditionMap2/组件_关卡': map,
  'ui://expeditionMap3/组件_关卡': map,
  'ui://expedition/组件_远征行动_选择英雄': { 文本_数值: 3670.5, list: rows },
  'ui://expedition/组件_远征行动_选择英雄_项': rows[0],
  'ui://expedition/组件_远征行动_挂机奖励': {
    组件_当前: { 文本_名字: '2-3', 文本_采集: '40/m', list1: goods, list2: goods },
    组件_下一地图: { 文本_名字: '3-1', 文本_采集: '55/m', 增加: 'yes', 文本_增加: { num: 15 }, list1: goods, list2: goods },
  },
  'ui://expedition/组件_远征行动_挂机奖励_领取': {
    文本_时间: '03:25:10',
    文本_名字: '2-3',
    文本_采集: '40/m',
    list: [{ 组件_通用_物品: cell('medal', 4, 8200) }, { 组件_通用_物品: cell('gold', 4, '60K') }],
  },
  'ui://expedition/组件_远征行动_礼包': {
    文本_名字: ['远征军3关超级进击补给', 'Supplies for checkpoint 3'],
    文本_倒计时: '01:30:00',
    list: [...goods, cell('ticketGold', 5, 1)],
    按钮_购买: ['￥6', '$0.99'],
  },
  'ui://expedition/组件_远征行动_排行榜分页_总挑战'(view, fill) {
    // The third rank is passed a second time, outside the list, for the separate row of the page.
    fill(view, { list: ranks, 组件_排行榜项: ranks[2] });
    inWindow(view, fill, window(0));
  },
  'ui://expedition/组件_远征行动_排行榜_行': ranks[0],
  'ui://expedition/组件_远征行动_排行榜分页_名人堂'(view, fill) {
    fill(view, { list: firsts });
    inWindow(view, fill, window(1));
  },
  'ui://expedition/组件_远征行动_名人堂_行': firsts[0],
  'ui://expedition/组件_远征行动_通关阵容': {
    文本_名字: 'Isolde',
    文本_联盟: '[OAK]Oak League',
    部件: 'yes',
    list: team,
    list_部件: [part, part],
  },
  'ui://expedition/组件_远征行动_阵容_项': team[0],
  'ui://expedition/组件_远征行动_部件_项': part,
  'ui://expedition/组件_远征行动_商店': { 文本_贡献: 12_600, 文本_倒计时: '17:00:00', 列表_商品列表: wares },
  'ui://expedition/组件_远征行动_商品': wares[0],
  'ui://expedition/组件_远征行动_商店购买': {
    文本_名称: wares[0].文本_名称,
    组件_通用_物品: wares[0].组件_通用_物品,
    文本_单价: ['单价： 2000', 'Each: 2000'],
    文本_总价: ['总价： 6000', 'In all: 6000'],
    组件_数量选择: { 文本_数量: 3, 滑动条: 60 },
    按钮_购买: { 文本_价格: 6000 },
  },
  'ui://expedition/组件_远征行动_buff': { 进度条: 60, 文本_提示: { num: 6400 }, list1: goods, list2: goods },
  'ui://expedition/组件_远征行动_英雄': {
    list_推荐: [card, card, card],
    文本_当前: 5550,
    文本_目标: { num: 6400 },
    list: [places[0], places[0], places[1]],
    list_奖励: goods,
  },
  'ui://expedition/组件_远征行动_英雄_位': places[0],
  'ui://expedition/组件_强化部队_英雄'(view, fill) {
    fill(view, { list: [card, card] });
    // This frame is written out here because its title and tabs differ from those of the ranking;
    // chosen 1 is the Heroes tab.
    inWindow(view, fill, { title: ['强化', 'Get Stronger'], tabs: [[['兵种装备', 'Parts']], [['英雄', 'Heroes']]], chosen: 1 });
  },
  'ui://expedition/组件_战斗信息_主界面': {
    组件_内容: {
      部件: 'yes',
      克制: 'yes',
      增益: 'yes',
      list_英雄: [leader, leader],
      list_部件: [{ list: goods }],
      list_克制: [part, part],
      list_增益: [bonus, bonus],
    },
  },
  'ui://expedition/组件_战斗信息_英雄': leader,
  'ui://expedition/组件_战斗信息_部件': { 类型: '2', list: goods },
  'ui://expedition/组件_战斗信息_增益': bonus,
  'ui://expedition/组件_远征行动_关卡信息': { 额外: 'yes', 战力: '有', 文本_战力: '63K', list_阵容: team, list_奖励: goods },
  'ui://expedition/组件_远征行动_快速战斗': {
    状态: '有次数',
    文本_次数: { num: 2 },
    文本_倒计时: '07:20:00',
    按钮_确定: { 文本_需要数量: 20 },
  },
} satisfies Samples;
