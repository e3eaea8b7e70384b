/*
 * Sample contents for the level-up notice with a hint and two features. The second feature carries
 * an unlock level and also stands alone as a single row.
 */
import type { Samples } from '.';

const first = {
  icon: 'world',
  name: ['世界地图', 'World Map'],
  desc: ['怪物、田地和邻居。', 'Monsters, fields and neighbours.'],
} as const;
const next = {
  icon: 'league',
  name: ['联盟', 'Leagues'],
  desc: ['有盟友，研究更轻松。', 'Allies help with your research.'],
  文本_解锁: { level: 7 },
  预告: '是',
} as const;
const 文本_提示 = ['居民越多，金币越多。', 'More dwellings bring more gold.'] as const;

export default {
  'ui://levelUp/组件_升级提示': { 特效: { number: 12 }, 进度条: 100, 文本_提示, 位置: '2', list: [first, next] },
  'ui://levelUp/组件_升级提示_功能': next,
} satisfies Samples;
