import type { Samples } from '.';

/** Signs over buildings and units of the city. */
export default {
  'ui://mainCity/组件_建筑顶部操作': {
    显示其他: '加速',
    显示操作: '是',
    按钮_建筑顶部操作: {
      类型: '兵营',
      进度显示: '是',
      兵营数量显示: '是',
      icon: 'infantry',
      进度条_兵营生产: 60,
      文本_士兵数量: 3,
    },
  },
  'ui://mainCity/组件_建筑顶部操作_维修': { 按钮_建筑顶部操作: { 组件_价格: { title: '200' } } },
  'ui://mainCity/组件_建筑顶部操作_宝藏': { 按钮_建筑顶部操作: { 可领取: '是', loader: 'keyGold' } },
  'ui://mainCity/组件_建筑顶部操作_礼物': { 按钮_建筑顶部操作: { loader: 'gift' } },
  'ui://mainCity/组件_建筑顶部操作_英雄装备': { 选中: 'yes' },
  'ui://mainCity/组件_建筑_状态_生产中': { 显示加速: 'yes' },
  'ui://mainCity/组件_建筑_状态_治疗中': { 等待: '否', 进度条: 60 },
  'ui://mainCity/组件_建筑_状态_维修中': { 等待: '否', 进度条: 60 },
  'ui://mainCity/组件_建筑_状态_维修中2': { 等待: '否', 选中: '是', 进度条: 60 },
} satisfies Samples;
