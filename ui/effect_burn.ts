import { clip, frames, row, view } from './blocks';

/** A flame among roofs, from the middle of a city's ground. */
const flame = (left: number, top: number, scale: number) =>
  clip('', 'ui://effect_burn/火', { scale, pivot: [0.5, 0.87], anchor: true, pin: { left, top } });

export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com_burn: clip('ani_1', 'ui://effect_burn/火'),
  组件_世界_燃烧: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({ width: 2, height: 2 }, [flame(-60, -20, 0.8), flame(4, -62, 1), flame(62, 2, 0.9)]),
  ),
};
