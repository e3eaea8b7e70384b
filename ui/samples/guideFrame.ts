/*
 * Gives the tutorial's frame a size and its hint some words.
 */
import type { Samples } from '.';

export default {
  'ui://guide/组件_新手引导_方框': (view) => view.setSize(300, 96),
  'ui://guide/组件_新手引导_提示': {
    组件_文本: ['这一行总知道下一步做什么', 'This line always knows what to do next'],
  },
} satisfies Samples;
