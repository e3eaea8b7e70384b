/*
 * Supplies samples for the screens where an army is put together and sent out. Two helpers build
 * heroes and soldier rows, and one deployment serves three screens. These spread it and then set
 * what differs, so the overriding keys must come after the spread. Parts shown alone repeat the
 * values they have inside the larger screens.
 */
import { cell } from '.';
import type { Samples } from '.';
import type { Icon, Shown } from '../language';

/**
 * The quality picks the frame, so 5 gives 'skins/cell.5'. The face is any string, so the cast, not
 * the checker, vouches that its picture exists.
 */
const hero = (face: string, quality: 3 | 4 | 5, level: number, 星级: '2' | '3' | '4') =>
  ({
    装载器_背景: `skins/cell.${quality}`,
    icon: `heads/${face}` as Shown,
    文本_等级: `Lv. ${level}`,
    星级,
    显示等级: '是',
  }) as const;

/**
 * The count and the title are separate: the title is the ready-made text on the health bar.
 */
const soldiers = (icon: Icon, level: number, count: number, title: string) => ({
  font_level: { level },
  font_count: { count },
  组件_通用_士兵: { icon },
  progress_hp: { title },
});

/**
 * One formation of each state is listed: chosen, not chosen and locked. The first hero place is
 * taken while the second is only free to fill.
 */
const deployment = {
  显示英雄: '是',
  道具添加: 'yes',
  阵容: 'yes',
  组件_英雄添加1: { 类型: '英雄', 组件_通用_英雄: hero('sunna', 5, 38, '4') },
  组件_英雄添加2: { 可上阵: '是' },
  组件_道具添加0: { have: 'yes', 组件_通用_物品: cell('trap', 3) },
  组件_编队: {
    list: [
      { title: 1, 状态: '选中' },
      { title: 2, 状态: '未选中' },
      { title: 3, 状态: '未解锁' },
    ],
  },
  font_place: { place: 60, allPlace: 72 },
  list: [
    soldiers('infantry', 9, 24, '1.2K'),
    soldiers('infantry', 8, 36, '1.1K'),
    soldiers('archers', 8, 12, '820'),
    soldiers('siege', 6, 18, '2.4K'),
  ],
} as const;

/**
 * Spread into the world screen only; the plain battle screen writes its own name and strengths.
 */
const target = {
  组件_玩家头像: { 组件_头像: 'heads/grakka' },
  文本_名字: ['石头巨人  Lv. 12', 'Stone Golem  Lv. 12'],
  文本_行军时间: '00:01:24',
  文本_目的地: 'X:318 Y:402',
  文本_战斗力1: '52.6K',
  文本_敌方战斗力: { power: '48.2K' },
} as const;

const rally = { 时间: '左右', 文本_时间: '5m', 文本_规模: '60/300' } as const;

/**
 * Spreading copies one level deep, so the nested hero and soldier lists are the same objects on
 * these screens. In the plain battle screen, 道具添加 and 阵容 replace the 'yes' of the shared
 * deployment with 'no'.
 */
export default {
  'ui://battle/组件_战场_出征_世界': { ...target, 难料: '是', 倒计时: '是', 文本_倒计时: '00:10:00', 组件_布阵: deployment },
  'ui://battle/组件_战场_出征_世界_集结': rally,
  'ui://battle/组件_战场_出征': {
    出征类型: '野怪强',
    文本_名字: ['狼穴', 'The Wolf Den'],
    文本_战斗力1: '12.4K',
    文本_敌方战斗力: { power: '48.2K' },
    组件_布阵: { ...deployment, 道具添加: 'no', 阵容: 'no' },
  },
  'ui://battle/组件_出征_布阵': {
    ...deployment,
    阵容: 'no',
    一键上阵: '隐藏',
    引导上阵: '是',
    文本_上阵开放等级: ['6级开放', 'Level 6'],
  },
  'ui://battle/组件_战场_出征_士兵': {
    组件_通用_士兵: { icon: 'infantry' },
    组件_士兵_进度条: { 条: 100, title: '8.1K' },
    组件_士兵_数量: { count: '5/5' },
  },
  'ui://battle/组件_战场_出征_士兵_底座': {
    显示士兵: '是',
    组件_战场_出征_士兵: { 组件_通用_士兵: { icon: 'infantry' }, 组件_士兵_进度条: { 条: 100, title: '12/12', 数值: '人数' } },
  },
  'ui://battle/组件_出征_士兵': soldiers('infantry', 9, 24, '1.2K'),
  'ui://battle/组件_出征_编队': { title: 2, 状态: '选中' },
  'ui://battle/组件_出征_英雄列表': {
    组件_英雄1: { 类型: '英雄', 组件_英雄: hero('sunna', 5, 38, '4') },
    list_attr: [
      { 文本_名字: ['攻击力', 'Attack'], 文本_值: '+17.1%' },
      { 文本_名字: ['生命', 'Life'], 文本_值: '+19.1%' },
    ],
    list: [
      { 组件: { 类型: '英雄', 组件_英雄: hero('wrenna', 4, 34, '3') } },
      { 组件: { 类型: '英雄', 组件_英雄: hero('grakka', 5, 40, '4') } },
      { 组件: { 类型: '英雄', 组件_英雄: hero('hedda', 3, 22, '2') } },
    ],
  },
  'ui://battle/组件_出征_英雄': { 组件: { 类型: '英雄', 组件_英雄: hero('wrenna', 4, 34, '3') } },
  'ui://battle/组件_出征_英雄属性': { 文本_名字: ['攻击力', 'Attack'], 文本_值: '+17.1%' },
  'ui://battle/组件_出征_陷阱列表': {
    list: [{ 组件_通用_物品: cell('trap', 3, 4), 选择框: '有' }, { 组件_通用_物品: cell('iron', 4, 2) }],
    文本_描述: ['拖慢进攻高塔的敌人。', 'Slow down whoever attacks your tower.'],
  },
  'ui://battle/组件_出征_陷阱': { 组件_通用_物品: cell('trap', 3, 4), 选择框: '有' },
} satisfies Samples;
