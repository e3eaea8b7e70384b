import { CHEST, flash, glow, hurl, strike } from './blocks';

export default {
  /** Light over the whole field as a hero acts. */
  com_jinengshifang: strike(flash('effect_skill_jinengshifang/streak', [0.6, 1.6], { ms: 420 })),
  /** An army is given new strength. */
  com_guwu: strike(
    glow('gold', 300, { ms: 480 }),
    [-70, 72, -24, 30].map((x, i) => hurl(['star', 40, 40, 'gold'], x, -150, { y: -20, after: 50 * i, ms: 480 })),
    flash(['glow', 150, 260, 'gold'], [0.6, 1.1], { y: CHEST, ms: 420 }),
  ),
};
