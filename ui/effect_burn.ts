import { clip, column, frames } from './blocks';

export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com_burn: column({ width: 96, height: 120 }, [clip('ani_1', 'ui://effect_burn/火', { playing: true, pin: 0 })]),
};
