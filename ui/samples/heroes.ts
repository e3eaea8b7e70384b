/*
 * Supplies contents for a hero's main page, the list of heroes, and the views for skills and skill
 * books. Builders make the cards, books and skill places; entries spread a result and then add or
 * override fields. All of it is plain data.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * `id` may be any string, and the assertion presents the address as a known picture, so a misspelt
 * id still compiles. The quality goes to both the background and the page: '5' gives
 * skins/heroCard.5 and 品质 '5'.
 */
const card = (id: string, name: string, quality: '4' | '5' | '6', level: number, 星级: '0' | '2' | '3' | '4') =>
  ({
    头像: `cards/${id}` as 'cards/sunna',
    品质背景: `skins/heroCard.${quality}`,
    品质: quality,
    title: [name, name],
    显示等级: '1',
    数量等级: level,
    星级,
  }) as const;

/**
 * 显示等级 has to follow the spread, or the '1' from card would win over '否'. The bar of the last card
 * is worked out by hand: 31 of 60 is 51.67%, rounded to 52. Order matters too, as the view for
 * choosing a hero takes cards[1] and cards[2].
 */
const cards = [
  { ...card('ondur', 'Ondur', '6', 1, '0'), 显示等级: '否', 合成: '是' },
  { ...card('sunna', 'Sunna', '5', 38, '4'), 升星: '是' },
  card('brannoc', 'Brannoc', '6', 38, '3'),
  {
    ...card('verabeth', 'Verabeth', '5', 1, '0'),
    显示等级: '否',
    变灰: '是',
    碎片: '是',
    文本_碎片数量: { num: 31, max: 60 },
    进度条_碎片: 52,
  },
] as const;

/**
 * The amount is a number for whole books and a string such as '9/10' for fragments; cell shows
 * either. One name serves both languages.
 */
const book = (icon: 'attack' | 'defend' | 'boots', quality: 2 | 3 | 4, name: string, amount: number | string) =>
  ({ 组件_通用_物品: cell(icon, quality, amount), 组件_名字: [name, name] }) as const;

/**
 * The icon doesn't follow from the state: callers pair 'lock' with '未解锁' and 'plus' with '空'
 * themselves. What opens a locked place is added by the entry, next to the spread.
 */
const skill = (
  icon: 'attack' | 'defend' | 'lock' | 'plus',
  place: string,
  name: string,
  状态: '固定' | '未解锁' | '空' | '装备',
) => ({ 组件_通用_物品: cell(icon, 3), 类型名字: [place, place], 道具名称: [name, name], 状态 }) as const;

/**
 * The main page sets no 组件_装备4, so that place stays as the view has it.
 */
export default {
  'ui://hero/组件_英雄_主页': {
    组件_通用_弹窗: { title: ['桑娜', 'Sunna'] },
    组件_英雄_形象: { 加载器_背景: 'backdrops/hall', 组件_英雄半身像: { 加载器_英雄头像: 'halves/sunna' } },
    文本_品质: ['传说', 'Legendary'],
    name2: ['正午之矛', 'Spear of Noon'],
    组件_英雄_职业: { 属性图标背景: 'skins/class.infantry', 属性图标: 'infantry' },
    fightPower: '248.6K',
    装备: 'yes',
    组件_装备1: { 状态: '装备', 组件_通用_物品: cell('weapon', 5) },
    组件_装备2: { 状态: '装备', 组件_通用_物品: cell('armour', 4) },
    组件_装备3: { 状态: '加' },
    组件_装备5: { 状态: '锁' },
    通用_弹窗_分页: {
      选中: '0',
      pbtn_0: { title: '属性' },
      pbtn_1: { title: '升级' },
      pbtn_2: { title: '升星', 红点: '是' },
      pbtn_3: { title: '技能', 未开启: '是' },
    },
  },
  'ui://heroList/组件_英雄_英雄列表': {
    分页列表: {
      分页列表: [{ title: '全部', 状态: '选中' }, { title: '陆军' }, { title: ['器械', 'Machines'] }, { title: '空军' }],
    },
    文本_数量: { num: 10, max: 30 },
    list: cards,
  },
  'ui://heroList/组件_英雄_选择英雄': { list: [cards[1], cards[2]] },

  'ui://hero/组件_英雄_技能分页': {
    技能分项1: skill('attack', 'Signature skill', 'Noon Charge', '固定'),
    技能分项2: skill('defend', 'Support book', 'Hot Soup', '装备'),
    技能分项3: skill('plus', 'Free', 'Free', '空'),
    技能分项4: { ...skill('lock', 'Free', '', '未解锁'), 解锁条件文本: ['25级', 'Level 25'] },
    技能分项5: { ...skill('lock', 'Free', '', '未解锁'), 解锁条件文本: ['40级', 'Level 40'] },
  },
  'ui://hero/组件_英雄_技能提示': {
    组件_提示: {
      组件_通用_物品: cell('defend', 3),
      文本_名字: ['稳扎马步', 'Firm Stance'],
      文本_内容: ['陆军受到的伤害减少2%。', 'Infantry takes 2% less damage.'],
    },
  },
  'ui://hero/组件_英雄_分解碎片': {
    分解道具: { 组件_通用_物品: cell('defend', 3, 4), 组件_名字: ['稳扎马步', 'Firm Stance'] },
    获得道具: { 组件_通用_物品: cell('book', 2, 12), 组件_名字: ['残页', 'Torn Page'] },
  },
  'ui://hero/组件_英雄_技能兑换': {
    title: ['拥有残页：45', 'Your torn pages: 45'],
    list: [
      {
        组件_通用_物品: cell('attack', 3),
        title: ['长枪操典', 'Spear Drill'],
        content: ['陆军士兵攻击提高1%。', 'Infantry hits 1% harder.'],
        按钮_确定: { resIcon: 'book', exNum: 20 },
      },
    ],
  },
  'ui://heroSkillEquip/组件_英雄_技能装备': {
    组件_书架: {
      组件_技能: { list: [{ ...book('attack', 3, 'Spear Drill', 5), 选择框: '有' }, book('boots', 3, 'Long Boots', 2)] },
      组件_碎片: { list: [book('defend', 4, 'Living Wall', '9/10')] },
    },
    详情: '是',
    组件_通用_物品: cell('attack', 3),
    文本_数量: { num: 5, max: 3 },
    title: ['长枪操典 Lv. 1', 'Spear Drill Lv. 1'],
    content: ['陆军攻击提高1%。', 'Infantry hits 1% harder.'],
    显示分解: 'true',
  },
  'ui://heroSkillEquip/组件_英雄_获取技能': {
    list: [
      { icon: 'book', title: ['用残页兑换', 'Swap torn pages'], desc: 45, 推荐: '是' },
      { icon: 'attack', title: ['在试炼场赢取', 'Win in the Proving Ground'] },
    ],
  },
} satisfies Samples;
