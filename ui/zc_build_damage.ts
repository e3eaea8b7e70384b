import { clip, column, frames, loader } from './blocks';

/** A building that burns. */
export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com: column({ width: 256, height: 192 }, [
    loader('loader', undefined, { color: 'inkSoft', pin: {} }),
    clip('', 'ui://zc_build_damage/火', { frame: 3, scale: 0.8, pin: { left: 60, top: -60 } }),
    clip('', 'ui://zc_build_damage/火', { pin: { left: 0, top: -10 } }),
    clip('', 'ui://zc_build_damage/火', { frame: 5, scale: 1.2, pin: { left: 90, top: 10 } }),
  ]),
};
