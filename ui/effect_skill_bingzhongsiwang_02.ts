/*
 * Builds two effects that belong together: a burst of light, dust and flung wreckage, and a single
 * scorch mark that takes far longer, 1600 ms against at most 700.
 */
import { CHEST, flash, glow, hurl, strike } from './blocks';

/**
 * Wheel and plank are each thrown twice from one picture. The second throw goes to the other side,
 * turns the other way and has size 0.8, so that the pair doesn't look like a copy.
 */
export default {
  /** A machine bursts. */
  com_bingzhongsiwang_02_up: strike(
    glow('gold', 360, { y: CHEST / 2, ms: 320 }),
    flash('effect_skill_bingzhongsiwang_02/effect_dust_3', [0.6, 1.4], { y: CHEST / 2, after: 100, ms: 600 }),
    flash('effect_skill_bingzhongsiwang_02/effect_hit_3', [0.6, 2.4], { y: 30, ms: 340, turn: [0, 30] }),
    hurl('effect_skill_bingzhongsiwang_02/wheel', 130, -190, { y: CHEST / 2, ms: 680, turn: [0, 500] }),
    hurl('effect_skill_bingzhongsiwang_02/wheel', -150, -120, { y: CHEST / 2, size: 0.8, ms: 620, turn: [0, -500] }),
    hurl('effect_skill_bingzhongsiwang_02/plank', -60, -220, { y: CHEST / 2, ms: 700, turn: [0, -420] }),
    hurl('effect_skill_bingzhongsiwang_02/plank', 80, -90, { y: CHEST / 2, size: 0.8, ms: 560, turn: [40, 460] }),
  ),
  /** The ground that it has burnt. */
  com_bingzhongsiwang_02_down: strike(flash('effect_skill_bingzhongsiwang_02/scorch', [0.7, 1.05], { ms: 1600 })),
};
