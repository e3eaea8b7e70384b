/*
 * Supplies samples for the cards of cities and forts on the map. The fort entries are plain data,
 * while the player entry is a function because it sizes its view from the card inside it.
 */
import type { Samples } from '.';

/** What players do with the cities and forts on the map. */
export default {
  'ui://world/组件_世界_玩家信息': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        类型: '其他玩家',
        有联盟: '是',
        高级侦查: '是',
        组件_通用_玩家头像: { 组件_头像: 'heads/avatar02' },
        文本_等级: 31,
        文本_名字: '[OAK] Isolde',
        文本_战力: '128.4M',
        组件_世界_繁荣度_进度条: 2,
        按钮_高级侦查: { 组件_通用_资源: { icon: 'diamond' }, 文本_需要数量: 100 },
        按钮_集结: { 组件_通用_资源: { icon: 'energy' }, 文本_需要数量: 10 },
        按钮_攻击: { 组件_通用_资源: { icon: 'energy' }, 文本_需要数量: 10 },
      },
    });
    // Read after fill, so that any change of size caused by the content is included. The view
    // takes the card's width and 16 more than its height: 300 would give 316.
    const { height, width } = view.tm('组件_弹窗');
    view.setSize(width, height + 16);
  },
  'ui://world/组件_世界_堡垒信息弹窗': {
    组件_弹窗: {
      文本_名字: '[OAK]Oak League',
      文本_等级: { level: 1 },
      文本_进度: '600/1000',
      进度条: 60,
      list: [
        { title: ['邀请迁城', 'Invite'] },
        { title: ['建造', 'Build'], 类型: '建造' },
        { title: ['回收', 'Remove'], 类型: '回收' },
      ],
      list2: [{ title: ['南瓜灯', 'Lantern'], 类型: '南瓜灯' }],
    },
  },
  'ui://world/按钮_世界_堡垒': { title: ['邀请迁城', 'Invite'] },
} satisfies Samples;
