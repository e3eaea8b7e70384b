import type { Samples } from '.';

export default {
  'ui://guide/组件_点击': (view) => view.setSize(240, 96),
  'ui://guide/组件_新手引导'(view) {
    const target = view.tm('组件_点击');
    target.visible = true;
    target.tmc('聚焦').selectedPage = '是';
    target.setXY(200, 520);
    target.setSize(240, 96);
  },
  'ui://guide/组件_新手引导_人物': { 图片: 'halves/witch' },
  'ui://guide/组件_新手引导_对话': {
    人物: { 图片: 'halves/adviser' },
    组件_标题: ['奥菈', 'Orla'],
    文本_描述: [
      '这两座兵营一模一样。把一座拖到另一座上，看看会怎样！',
      'These two barracks are alike. Drag one onto the other and see what happens!',
    ],
  },
} satisfies Samples;
