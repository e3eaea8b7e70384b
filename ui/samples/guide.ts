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
} satisfies Samples;
