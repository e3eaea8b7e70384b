import type { Samples } from '.';

/** What rises from where something happens, and is gone. */
export default {
  'ui://commonAhead/组件_通用_飘字': { text_msg: ['背包已满', 'Your bag is full'] },
  'ui://common/组件_通用_飘数字_属性': { 组件_飘数字: { item_icon1: 'attack', item_text: { title: '+120' } } },
} satisfies Samples;
