import type { Samples } from '.';

export default {
  'ui://player/组件_角色_修改区域': {
    文本_区域: { title: ['风暴岭', 'Stormcrest'] },
    list: [
      { title: ['霜门', 'Frostgate'] },
      { title: ['白峰', 'Whitepeak'] },
      { title: ['风暴岭', 'Stormcrest'], 选中: '是' },
      { title: ['鹰岩', 'Eagle Rock'] },
      { title: ['银松\n(北)', 'Silverpine\n(north)'] },
      { title: ['高冢', 'Highcairn'] },
    ],
  },
  'ui://player/组件_区域': { title: ['风暴岭', 'Stormcrest'] },
} satisfies Samples;
