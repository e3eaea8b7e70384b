/*
 * Sample contents for the city screen, with the level as plain text.
 */
import type { Samples } from '.';

export default {
  'ui://mainCity/组件_主城': {
    文本_名字: ['米拉', 'Rowan of the Vale'],
    文本_服务器: ['晨风谷', 'Golden Vale'],
    文本_等级: '24',
    文本_金币: '1.52M',
    文本_钻石: '12.8K',
  },
} satisfies Samples;
