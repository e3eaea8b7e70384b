import type { Samples } from '.';

export default {
  'ui://main/组件_下UI_任务': {
    组件_任务: {
      按钮_主线任务: {
        文本_主线: { title: ['合成两座12级民居', 'Merge two dwellings to Lv. 12'] },
        文本_进度: '0/1',
        文本_完成度: ['今日 6/10', 'Today 6/10'],
        组件_红点: { title: 1 },
        红点: '是',
      },
    },
    每日任务: '是',
    按钮_功能: { 红点: '是' },
    红包: '显示',
    组件_红包: { 文本_倒计时: '04:12' },
  },
} satisfies Samples;
