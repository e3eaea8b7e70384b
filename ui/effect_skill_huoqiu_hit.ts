import { clip, column, frames, view } from './blocks';

// Blows the mist off a plot
export default {
  烟: frames('effect-dust', 'effect_dust_', 65),
  com_hit: view(
    { pivot: [0.5, 0.5], anchor: true },
    column([clip('ani_1', 'ui://effect_skill_huoqiu_hit/烟', { playing: false, scale: 2.1 })]),
  ),
};
