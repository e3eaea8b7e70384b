import type { Samples } from '.';

export default {
  'ui://mainCity/组件_装饰操作菜单': { 合成: 'yes' },
} satisfies Samples;
