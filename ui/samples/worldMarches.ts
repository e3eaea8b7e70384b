import type { Samples } from '.';

/** Armies on the map, and what the player is told of the one that he follows. */
export default {
  'ui://march/组件_行军_信息提示': {
    组件_行军_信息: {
      组件_行军_信息: { 组件_通用_头像: { 组件_头像: 'heads/sunna' }, time: '00:01:24', x: 'X:318', y: 'Y:402' },
    },
  },
} satisfies Samples;
