import { cell } from '.';
import type { Samples } from '.';

export default {
  'ui://serverList/组件_公告': {
    组件_通用_弹窗: { 组件_通用_弹窗: { 按钮_关闭: false } },
    list: [
      {
        desc: [
          `亲爱的将军：<br>&nbsp;<br>${'灯塔换了新灯，夜里的港口亮多了。今晚世界频道有一场小小的庆祝，欢迎来坐坐。<br>&nbsp;<br>'.repeat(4)}奥菈`,
          `Dear generals,<br>&nbsp;<br>${'the lighthouse has a new lamp, and the harbour sleeps in its light. We celebrate in the world chat tonight. Do come by.<br>&nbsp;<br>'.repeat(4)}Orla`,
        ],
      },
    ],
  },
  'ui://serverList/组件_公告_内容': { desc: ['灯塔换了新灯。', 'The lighthouse has a new lamp.'] },
  'ui://commonAhead/组件_滚动公告': {
    com_notice: { desc: ['今晚港口有集市！', 'A fair at the harbour tonight!'] },
  },
  'ui://common/组件_联盟引导': {
    组件_通用_头像: { 组件_头像: 'heads/adviser' },
    文本_描述: '您的盟友赠送您一份礼物',
    list: [cell('diamond', 5, 100), cell('ticketGold', 4, 1)],
  },
} satisfies Samples;
