import type { Samples } from '.';

/** What is shown of a thing in the city that the player has selected, and of those around it. */
export default {
  'ui://mainCity/组件_建筑选择': { 类型: '2_2' },
  'ui://mainCity/组件_建筑名牌': {
    文本_名字: ['兵营', 'Barracks'],
    文本_等级: { level: 5 },
    倒计时: '是',
    文本_倒计时: '00:01:05',
  },
  'ui://mainCity/组件_建筑底': { 类型: '2_2' },
  'ui://mainCity/组件_合成预览信息': { 文本_信息: { name: ['民居', 'Dwelling'], level: 12 } },
  'ui://mainCity/组件_建筑信息': { 文本_信息: { name: ['民居', 'Dwelling'], level: 12 } },
  'ui://mainCity/组件_长按进度': { 进度条_建筑长按: 60 },
} satisfies Samples;
