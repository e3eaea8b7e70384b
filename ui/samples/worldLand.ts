import type { Samples } from '.';

/** What players do on the ground of the world. */
export default {
  'ui://world/组件_世界_迁移基地_方块': { 颜色: '红' },
  'ui://world/组件_世界_创建建筑': { 组件_通用_建筑_世界: { icon: 'league' } },
} satisfies Samples;
