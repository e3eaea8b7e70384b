import type { Samples } from '.';

export default {
  'ui://player/组件_角色_玩家信息': {
    组件_玩家信息: {
      组件_通用_头像: { 组件_头像: 'heads/avatar07' },
      name: 'Isolde',
      lv: 'Lv. 31',
      lm_name: ['[OAK]橡树联盟', '[OAK]Oak League'],
      area: ['金谷', 'Golden Vale'],
    },
    操作官职: '是',
    操作礼包: '是',
    官职礼包: '是',
  },
} satisfies Samples;
