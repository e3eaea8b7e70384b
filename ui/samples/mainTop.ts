/*
 * Sample contents for the top bar, the chat strip and the attack warning. Amounts are finished
 * text or plain numbers, and bars carry their own values beside the texts. The chat lines hold
 * colour and line break markup inside the strings, so translations must keep the tags.
 */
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
  'ui://main/组件_下UI_聊天': {
    红点: '是',
    新好友: '有',
    组件_好友头像: { 组件_通用_头像: { 组件_头像: 'heads/avatar06' } },
    组件_内容: {
      title: [
        '[color=gold]布拉姆：[/color]谢谢你的木头！<br/>[color=gold]米拉：[/color]九点集结打魔像，谁来？',
        '[color=gold]Bram: [/color]Thanks for the wood!<br/>[color=gold]Mira: [/color]Rally on the golem at 9,...',
      ],
    },
  },
  'ui://main/特效_主UI_受击警告': { 显示: '是' },
} satisfies Samples;
