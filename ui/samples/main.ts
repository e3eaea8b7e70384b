/*
 * Sample contents for the main screen: the player's details and amounts as finished text.
 */
import type { Samples } from '.';

export default {
  'ui://main/组件_主UI': {
    组件_头像: { 组件_头像: 'heads/avatar05' },
    文本_名字: ['米拉', 'Rowan of the Vale'],
    文本_等级: { level: 24 },
    文本_服务器: ['晨风谷', 'Golden Vale'],
    文本_金币: '1.52M',
    文本_钻石: '12.8K',
    文本_战斗力: '3.86M',
  },
} satisfies Samples;
