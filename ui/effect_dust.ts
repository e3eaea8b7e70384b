import { clip, frames } from './blocks';

export default {
  尘土: frames('effect-dust', 'effect_dust_', 60),
  com_dust: clip('ani_1', 'ui://effect_dust/尘土'),
};
