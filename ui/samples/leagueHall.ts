/*
 * Sample contents for a league's main screen and for joining, founding, renaming and decorating a
 * league. One builder makes the rows of the join list, one form serves both founding and editing,
 * and the badge and colour pickers are built from lists of names.
 */
import type { Samples, Words } from '.';

/**
 * Strength, member count and level are the same for all leagues. The button type is left out, so
 * the join list adds it to each row and the single row does without.
 */
const league = (文本_名字: string, badge: 'oak' | 'anchor' | 'moon' | 'goose', colour: 'green' | 'teal' | 'blue' | 'pink') =>
  ({
    文本_名字,
    文本_战力: '812M',
    文本_成员: { num: 24, max: 50 },
    文本_等级: { level: 7 },
    装载器_徽章: `badges/${badge}`,
    装载器_颜色: `colours/${colour}`,
  }) as const;

/**
 * One check passes and the other fails, so the form shows both marks at once. The satisfies on the
 * level limit checks that pair against Words without widening the literals.
 */
const form = {
  输入框_联盟名称: 'Bakers of the North',
  名称检查: '正确',
  输入框_联盟代号: 'BUN',
  代号检查: '错误',
  按钮_选择徽章: { 装载器_徽章: 'badges/hammer' },
  按钮_选择颜色: { 装载器_颜色: 'colours/purple' },
  文本_等级限制: ['等级5', 'Level 5'] satisfies Words,
} as const;

/**
 * The names become asset paths such as badges/oak. The const assertion keeps them as literals, so
 * the built paths can be checked by type. In the picker, index 2 marks the swords as chosen.
 */
const badges = ['oak', 'star', 'swords', 'tower', 'sun', 'moon', 'anchor', 'flame', 'rose', 'hammer', 'paw', 'crown'] as const;
/**
 * Index 5 is chosen in the picker, which is blue, the same colour as in the single sample.
 * Inserting a colour before it moves the choice.
 */
const colours = ['red', 'orange', 'gold', 'green', 'teal', 'blue', 'purple', 'pink', 'brown', 'slate'] as const;

const notice = [
  '互相帮助，每天捐一点。\n傍晚集结打巨兽，都来！',
  'Help whoever asks for it, and donate a little each day.\nRallies against large beasts start in the evening: join them!',
] satisfies Words;

export default {
  'ui://league/组件_联盟_有联盟主界面': {
    文本_盟主名字: 'Queen Isolde',
    联盟_成员: { num: 46, max: 50 },
    文本_联盟战力: '1.28B',
    装载器_徽章: 'badges/oak',
    装载器_颜色: 'colours/green',
    文本_公告内容缩略: ['互相帮助…', 'Help whoever asks fo…'],
    组件_公告_内容: { 文本_公告内容: notice },
    邀请迁城: '是',
    新成员: '是',
    按钮_战争: { 红点: '是', 组件_红点: { title: 2 } },
    按钮_帮助: { 红点: '是', 组件_红点: { title: 7 } },
  },
  'ui://league/组件_联盟_加入联盟': {
    列表_加入联盟: [
      { ...league('[OAK]Oak League', 'oak', 'green'), 按钮类型: '加入' },
      { ...league('[SEA]Salt and Sail', 'anchor', 'teal'), 按钮类型: '加入' },
      { ...league('[OWL]The Night Watch', 'moon', 'blue'), 按钮类型: '申请' },
      { ...league('[HNK]Iron Geese of the Far East', 'goose', 'pink'), 按钮类型: '已申请' },
    ],
  },
  'ui://league/组件_联盟_加入联盟_联盟': league('[OAK]Oak League', 'oak', 'green'),
  'ui://league/组件_联盟_表单': form,
  'ui://league/组件_联盟_创建联盟': { 组件_联盟_表单: form, 按钮_创建: { 文本_创建消耗: 200 } },
  'ui://league/组件_联盟_修改信息': { 组件_联盟_表单: form, 按钮_修改名称: { 文本_需要数量: 100 } },
  'ui://league/组件_联盟_联盟改名': {
    文本_规则: ['名称应为3-16个字符，并且合法', 'A name has 3 to 16 letters, and is fit for all ears'],
    输入框_联盟名称: 'Oak League',
    文本_剩余字符: { count: 6 },
    按钮_对错: { 状态: '错' },
    文本_错误提示: '该名字已被占用',
  },
  'ui://league/组件_联盟_徽章选择': {
    列表_徽章: badges.map((badge, i) => ({ 装载器_徽章: `badges/${badge}` as const, 选中状态: i === 2 ? '已选中' : '未选中' })),
  },
  'ui://league/组件_联盟_徽章': { 装载器_徽章: 'badges/oak', 选中状态: '已选中' },
  'ui://league/组件_联盟_颜色选择': {
    list: colours.map((colour, i) => ({ icon: `colours/${colour}` as const, 是否选中: i === 5 ? 'yes' : 'no' })),
  },
  'ui://league/组件_联盟_颜色': { icon: 'colours/blue', 是否选中: 'yes' },
} satisfies Samples;
