import { clip, column, frames } from './blocks';

export default {
  尘土: frames('effect-dust', 'effect_dust_', 60),
  com_dust: column({ width: 260, height: 220 }, [clip('ani_1', 'ui://effect_dust/尘土', { playing: true, pin: 0 })]),
};
