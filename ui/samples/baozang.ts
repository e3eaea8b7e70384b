/*
 * Supplies sample contents for a hall of treasures, its catalogue, the detail and help pop-ups,
 * and the lists of bonuses. Small builders produce the repeated shapes, and the crown is a full
 * record from which the hall and the catalogue borrow just the name.
 */
import { cell } from '.';
import type { Samples, Words } from '.';
import type { Icon } from '../language';

/**
 * The parameters are named after the fields they fill, so the shorthand object needs no mapping.
 * Renaming a parameter renames the field.
 */
const bonus = (文本_名字: Words, 文本_数值: string) => ({ 文本_名字, 文本_数值 });
const training = bonus(['训练速度', 'Training speed'], '4%');
const life = bonus(['步兵生命', 'Life of infantry'], '7%');

const crown = {
  icon: 'medal',
  文本_名字: ['初王之冠', 'Crown of the First King'],
  文本_描述: ['五颗宝石，象征曾在此交汇的五条路。', 'Five stones for five roads that once met here.'],
  文本_属性: ['步兵生命  +2%', 'Life of infantry  +2%'],
} as const;

/**
 * A niche counts as obtained unless the caller says otherwise; the sword passes 否 to show the
 * other state. The const assertion keeps 是 as a literal type instead of a plain string.
 */
const niche = (宝藏图: Icon, 文本_名字: Words, 是否获取: '是' | '否' = '是') =>
  ({ 是否开放: '是', 是否获取, 宝藏图, 文本_名字 }) as const;
const horn = niche('horn', ['黎明号角', 'Horn of Dawn']);

const entry = (icon: Icon, 文本_名字: Words, 是否获取: '是' | '否' = '是') => ({ 是否获取, icon, 文本_名字 }) as const;

/**
 * The progress of 2/12 is written by hand and matches the catalogue: two obtained entries, then
 * ten copies of one that is not. Adjust the length of the generated part and the text together.
 */
export default {
  'ui://baozang/组件_宝藏_收藏馆': {
    list_tab: [{ icon: 'medal', 选中: '是' }, { icon: 'horn' }, { icon: 'lantern' }],
    组件_书: {
      文本_标题: ['木头时代', 'Age of Wood'],
      组件_宝藏1: niche('medal', crown.文本_名字),
      组件_宝藏2: horn,
      组件_宝藏3: niche('weapon', ['石中剑', 'Sword in the Stone'], '否'),
      组件_宝藏4: {},
      文本_属性状态: '解锁主题可激活状态：',
      文本_属性加成: ['古王时代的智慧', 'Wisdom of the Old Kings'],
      list_Item: [
        { 是否可领取: '是', 组件_通用_物品: cell('gold', 3, '20K') },
        { 是否可领取: '是', 组件_通用_物品: cell('diamond', 4, 100) },
      ],
      按钮_领取: true,
    },
    文本_进度: '2/12',
  },
  'ui://baozang/组件_宝藏_图鉴': {
    文本_进度: '2/12',
    list: [
      entry('medal', crown.文本_名字),
      entry('horn', ['黎明号角', 'Horn of Dawn']),
      ...Array.from({ length: 10 }, () => entry('lantern', ['守夜灯', 'Lamp of the Watch'], '否')),
    ],
  },
  'ui://baozang/组件_宝藏_宝藏详情': { ...crown, 已获得: '是', 文本_时间: '2030-5-15' },
  'ui://baozang/组件_宝藏_获取宝藏': crown,
  'ui://baozang/组件_宝藏_获取帮助': {
    组件_通用_建筑: { icon: 'medal' },
    文本_名字: '遗迹宝藏',
    文本_描述: '掩埋在地上的时代产物，打开会有惊喜哦！',
    文本_提示: ['完成篇章“屋顶与炉火”可获得解锁钥匙', 'Finish the chapter "A Roof and a Fire" to get a key.'],
  },
  'ui://baozang/组件_宝藏_主题加成': {
    文本_名字: ['古王时代的智慧', 'Wisdom of the Old Kings'],
    list: [life, training],
  },
  'ui://baozang/组件_宝藏_增益': {
    list: [
      { 组件_标题: { title: '宝藏加成' }, list: [life, training] },
      { 组件_标题: { title: '主题加成' }, 为空: '是' },
    ],
  },
} satisfies Samples;
