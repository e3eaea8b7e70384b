/*
 * Supplies contents for common frames, tab lists and small parts such as resources and item cells.
 * Two tab lists, one of words and one with pictures, are shared by the frames and the bare list
 * views. Views that need more tabs spread a list into a new array, which leaves the shared one as
 * it is.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * The three tabs show the selected, the marked and the plain look. The number in 组件_红点 comes with
 * 红点 '是'; the two are set separately.
 */
const tabs = [
  { title: ['系统', 'System'], 状态: '选中' },
  { title: ['战报', 'Reports'], 红点: '是', 组件_红点: 3 },
  { title: ['联盟', 'League'] },
] as const;

/**
 * Same three looks as above, with an icon added. The event frame appends two more: one marked
 * without a number, and a locked one that shows its opening date in place of a title.
 */
const pictured = [
  { title: ['个人信息', 'Profile'], icon: 'vip', 状态: '选中' },
  { title: ['开服福利', 'Start gifts'], icon: 'gift', 红点: '是', 组件_红点: 2 },
  { title: ['世界首领', 'World boss'], icon: 'defeated' },
] as const;

/** Frames, tabs and what else many screens stand in. */
export default {
  'ui://common/组件_通用_弹窗': { title: ['提示', 'Note'] },
  'ui://common/模板_通用_全屏弹窗': {
    title: ['商店', 'Shop'],
    按钮_标题帮助: true,
    组件_全屏弹窗标题栏_钻石: { 显示: 'yes', 文本_剩余钻石: '1,840' },
  },
  'ui://common/组件_通用_全屏主界面_分页': { 组件_通用_弹窗: { title: ['邮件', 'Mail'] }, 分页列表: { 分页列表: tabs } },
  'ui://common/组件_通用_全屏主界面_分页不显示': { 组件_通用_弹窗: { title: ['城堡装饰', 'Decorate the castle'] } },
  'ui://common/组件_通用_全屏主界面_活动': {
    组件_通用_弹窗: { 组件_通用_弹窗: { title: ['活动', 'Events'] } },
    通用_弹窗_分页: {
      右箭头: '显示',
      list: [
        ...pictured,
        { title: ['天空宝箱', 'Sky chests'], icon: 'chestGold', 红点: '是' },
        { 文本_时间: ['1月8日开启', 'From Jan 8'], icon: 'dice', 锁: '是' },
      ],
    },
  },
  'ui://common/模板_通用_弹框_分页': {
    组件_通用_弹窗: { title: ['排行榜', 'Ranking'] },
    问号: '是',
    分页列表: { 分页列表: tabs },
  },
  'ui://common/组件_分页列表1': { 分页列表: tabs },
  'ui://common/组件_分页列表2': { 分页列表: pictured },
  'ui://common/组件_分页列表3': { 分页列表: tabs },
  'ui://common/组件_分页列表4': { 分页列表: pictured },
  'ui://common/组件_分页列表5': { 分页列表: [...tabs, { title: ['其他', 'Other'], 未开启: '是' }] },
  'ui://common/组件_数量选择_滑动条': { 滑动条: 40, 文本_数量: 40 },
  'ui://common/组件_通用_资源': { icon: 'gold' },
  'ui://common/组件_通用_资源小': { icon: 'gold' },
  'ui://common/组件_通用_物品': cell('chestIron', 4, 3),
  'ui://heroTalent/组件_通用_碎片': cell('helmet', 5),
  'ui://async/组件_活动_宣传背景': { image0: 'backdrops/hall' },
  'ui://common/组件_通用_文本_自动滚动': {
    title: ['这段话比它的位置长得多，所以会来回移动', 'These words are longer than their place'],
  },
  'ui://common/组件_通用_物品提示': {
    组件_提示: {
      组件_通用_物品: cell('chestIron', 4),
      文本_名字: ['铁宝箱', 'Iron chest'],
      文本_内容: [
        '装有一到三件加速道具，以及够用一天的粮食、木材或石料。三个铁宝箱可以合成一个金宝箱。',
        'Holds one to three speed-ups and food, wood or stone for a day. Three iron chests make a golden one.',
      ],
    },
  },
} satisfies Samples;
