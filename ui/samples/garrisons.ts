/*
 * Supplies contents for the fortress views, with armies built by one helper and then extended by
 * spreading.
 */
import { cell } from '.';
import type { Samples } from '.';

const soldiers = [
  cell('infantry', 2, 20),
  cell('archers', 2, 12),
  cell('cavalry', 3, 8),
  cell('siege', 3, 4),
  cell('airForce', 4, 2),
];

/**
 * The bar is full by default. The garrison overrides it after the spread with 20, since 12K of 60K
 * is 20 percent.
 */
const army = (name: string, power: string) =>
  ({ 组件_通用_头像: { 组件_头像: 'heads/avatar02' }, 文本_名字: name, 文本_战力: power, 进度条: 100 }) as const;

/** Who is stationed on the map. */
export default {
  'ui://majorCity/组件_要塞_加入战斗': {
    类型: '要塞',
    文本_目标名字: ['霜门', 'Frostgate'],
    文本_坐标: { x: 120, y: 240 },
    文本_时间: '00:42:10',
    文本_玩家数量: { num: 2 },
    文本_士兵数量: { num: 76 },
    列表: [
      { ...army('Isolde', '52.6K'), 撤回显示: '是', 显示兵种: '是', 容器: '两行', 列表_士兵: soldiers },
      army('Bram', '48.1K'),
    ],
  },
  'ui://majorCity/组件_要塞_驻军': { ...army('Isolde', '52.6K'), 文本_采集: '12K/60K', 进度条: 20 },
} satisfies Samples;
