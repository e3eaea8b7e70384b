import type { Samples } from '.';

export default {
  'ui://taxCenter/组件_税收中心_界面': {
    最大: '是',
    组件_通用_建筑: { icon: 'farm' },
    红点: '是',
    文本_民居拥有: 3,
    文本_工作最大数量: { max: 3 },
    文本_收割: '52.3K',
    文本_收割上限: { number: '80K' },
    进度条_税收: 65,
  },
  'ui://taxCenter/组件_金矿详情': {
    list: [
      { 民居: { level: 12, number: 3 } },
      { 民居: { level: 11, number: 1 } },
      { 民居: { level: 8, number: 4 } },
      { 民居: { level: 1, number: 12 } },
    ],
    文本_工作: { max: 3 },
  },
  'ui://taxCenter/组件_快速征收': {
    收费: '是',
    图片_树: 'farm',
    文本_收益: '17K',
    文本_次数: { count: 3, max: 10 },
    按钮_征收_收费: { 文本_需要数量: 20, 组件_通用_资源: { icon: 'diamond' } },
    按钮_征收_免费: { 文本_需要数量: 10, 组件_通用_资源: { icon: 'diamond' } },
  },
  'ui://taxCenter/组件_友情提示': { 按钮_数量确认: { 状态: '对' }, 文本_等级要求: { level: 24 } },
  'ui://taxCenter/组件_获得金币': { 组件_金币: '+17K' },
  // In the middle of their jump
  'ui://taxCenterAsyn/组件_特效_税收中心_收割': (view) => view.getTransition('t0').play(undefined, 1, 0, 1200, 1200),
  'ui://taxCenterAsyn/组件_特效_税收中心_快速收割': (view) => view.getTransition('t0').play(undefined, 1, 0, 330, 330),
} satisfies Samples;
