import { clip, column, frames, view } from './blocks';

// Land has become the player's
export default {
  光: frames('effect-merge', 'effect_merge_', 80),
  com_hit: view(
    { pivot: [0.5, 0.5], anchor: true },
    column([clip('ani_1', 'ui://effect_skill_huoqiu_hit/光', { playing: false, scale: 2 })]),
  ),
};
