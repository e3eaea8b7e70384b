import { clip, frames, row, view } from './blocks';
import type { View } from './blocks';

/** Of a picture, which has the middle of the ground in its own. */
const [WIDTH, HEIGHT] = [300, 360];

/** Over a square of so many cells along each side. */
const shield = (cells: number): View => {
  const size = { width: (WIDTH * cells) / 2, height: (HEIGHT * cells) / 2 };
  return view({ pivot: [0.5, 0.5], anchor: true }, row(size, [clip('', 'ui://worldbaohuzhao/光罩', { ...size, alpha: 0.85 })]));
};

export default {
  光罩: frames('effect-shield', 'effect_shield_', 90),
  组件_世界_保护罩_1: shield(1),
  组件_世界_保护罩_2: shield(2),
  组件_世界_保护罩_3: shield(3),
};
