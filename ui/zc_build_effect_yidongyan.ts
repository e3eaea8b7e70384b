import { clip, column, frames, view } from './blocks';

// What is put down stirs up dust
export default {
  尘土: frames('effect-dust', 'effect_dust_', 50),
  com_yidongyan: view(
    { pivot: [0.5, 0.5], anchor: true, moves: { t0: [{ of: 'n0', ms: 390, scale: [0.8, 1.1], alpha: [1, 0.4] }] } },
    column([clip('n0', 'ui://zc_build_effect_yidongyan/尘土')]),
  ),
};
