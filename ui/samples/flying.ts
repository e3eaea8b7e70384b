/*
 * Supplies contents for short floating messages, number pop-ups and resource effects. The entries
 * are plain data, and the resource ones share a single gold icon.
 */
import type { Samples } from '.';

/**
 * The icon sits on the child n0. The burst view nests this object once more, under n1 to n6.
 */
const won = { n0: { icon: 'gold' } } as const;

/** What rises from where something happens, and is gone. */
export default {
  'ui://commonAhead/组件_通用_飘字': { text_msg: ['背包已满', 'Your bag is full'] },
  'ui://commonAhead/组件_日志': { 记录: { msg: 'PlayerEnterServerTime: 1893456000 33\ndelta: 2500 10' }, pageAll: 1 },
  'ui://common/组件_通用_飘数字': { 组件_飘数字: { intro: ['经验', 'Experience'], value: '+120' } },
  'ui://common/组件_通用_飘数字_属性': { 组件_飘数字: { item_icon1: 'power', item_text: { title: '+120' } } },
  'ui://common/组件_资源收集_1': won,
  'ui://common/组件_资源收集_2': won,
  'ui://common/组件_资源收集_3': won,
  'ui://common/组件_资源收集_4': won,
  'ui://common/组件_资源收集_5': won,
  'ui://common/组件_资源收集_6': won,
  'ui://common/组件_资源_爆': { n1: won, n2: won, n3: won, n4: won, n5: won, n6: won },
  'ui://mainCity/组件_升级等级_特效': { 文本_等级: { level: 12 } },
  'ui://world/组件_世界_皇城死兵_提示': { text_msg: '-480' },
} satisfies Samples;
