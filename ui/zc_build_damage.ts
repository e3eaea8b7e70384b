import { clip, column, frames, loader } from './blocks';

/** Where they stand, and how large they are. */
const flames = [
  [150, 40, 0.5],
  [62, 82, 0.45],
  [172, 104, 0.65],
] as const;

/** A building that burns. */
export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com: column({ width: 256, height: 192 }, [
    loader('loader', undefined, { color: 'inkSoft', pin: {} }),
    ...flames.map(([x, y, scale], i) =>
      clip('', 'ui://zc_build_damage/火', { frame: i * 3, scale, pin: { left: x - 48, top: y - 104 } }),
    ),
  ]),
};
