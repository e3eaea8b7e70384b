import { clip, frames } from './blocks';

export default {
  火: frames('effect-fire', 'effect_fire_', 80),
  com_burn: clip('ani_1', 'ui://effect_burn/火'),
};
