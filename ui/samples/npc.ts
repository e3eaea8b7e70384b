import type { Samples } from '.';

export default {
  'ui://mainCity/组件_气泡': { title: ['治疗士兵、修复建筑我最棒！', 'Soldiers or roofs, I mend them all!'] },
} satisfies Samples;
