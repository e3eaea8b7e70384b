import type { Samples } from '.';

export default {
  'ui://moneyTree/组件_摇钱树_界面': {
    组件_树: { icon: 'gold' },
    文本_基地产量: '1.2M',
    文本_民居增益: '86%',
    文本_次数: { count: 2, limit: 10 },
  },
} satisfies Samples;
