import type { Samples } from '.';

export default {
  'ui://serverList/组件_防沉迷': { 组件_通用_弹窗: { 组件_通用_弹窗: { 按钮_关闭: false } } },
  'ui://serverList/组件_防沉迷_提示': {
    组件_通用_弹窗: { 组件_通用_弹窗: { 按钮_关闭: false } },
    tip: '防沉迷规则,周末每日累计游戏时长不可超过3小时',
    按钮_关闭界面: false,
  },
} satisfies Samples;
