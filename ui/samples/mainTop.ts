import type { Samples } from '.';

export default {
  'ui://main/组件_主UI_上UI': {
    头像: { 组件_通用_玩家头像: { 组件_头像: 'heads/avatar01' }, 红点: '是' },
    经验: { 进度条_升级: 62, 文本: { level: 24 } },
    金币: { 文本: '52.3K' },
    钻石: { 文本: 1840 },
    体力: { 进度条_体力: 86, 文本: 86 },
    战斗力: { 文本: '3.86M' },
    VIP: { 文本_VIP等级: { level: 6 }, 红点: '是' },
    buff: '是',
    描述: '经验',
    组件_描述: {
      描述_文本: ['经验：2.1K/3.4K\n来自合成、建造和胜利。', 'Experience: 2.1K/3.4K\nComes from merging, building and winning.'],
    },
  },
} satisfies Samples;
