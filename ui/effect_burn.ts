import { clip, frames, row, view } from './blocks';

/** Of a flame's picture, which burns from its middle upwards. */
const [WIDTH, HEIGHT] = [96, 208];

/** A flame among roofs, with its foot at a place around the middle of the ground. */
const flame = (x: number, y: number, size: number) =>
  clip('', 'ui://effect_burn/火', {
    width: WIDTH * size,
    height: HEIGHT * size,
    pin: { left: x - (WIDTH * size) / 2, top: y - (HEIGHT * size) / 2 },
  });

export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com_burn: clip('ani_1', 'ui://effect_burn/火'),
  组件_世界_燃烧: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({ width: 2, height: 2 }, [flame(-54, -4, 0.6), flame(8, -44, 0.8), flame(52, 14, 0.7)]),
  ),
};
