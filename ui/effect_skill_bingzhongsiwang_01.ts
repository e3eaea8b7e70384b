/*
 * Builds a single burst for `strike` from two dust flashes, a sword, a shield and a nested array
 * of three gold stars.
 */
import { CHEST, flash, hurl, strike } from './blocks';

/**
 * The sword goes right and the shield left, and each turns towards its own side. The stars get
 * their height and delay from their index: -150, -170, -190 after 0, 30, 60.
 */
export default {
  /** Soldiers fall: what they have held flies off, and dust settles. */
  com_bingzhongsiwang_01: strike(
    flash('effect_skill_bingzhongsiwang_01/effect_dust_4', [0.5, 1.2], { y: -8, after: 60, ms: 560 }),
    flash('effect_skill_bingzhongsiwang_01/effect_dust_2', [0.3, 0.9], { y: CHEST / 3, ms: 380 }),
    hurl('effect_skill_bingzhongsiwang_01/sword', 96, -170, { y: CHEST, ms: 640, turn: [0, 540] }),
    hurl('effect_skill_bingzhongsiwang_01/shield', -104, -130, { y: CHEST, ms: 600, turn: [0, -400] }),
    [-60, 70, 6].map((x, i) => hurl(['star', 36, 36, 'gold'], x, -150 - 20 * i, { y: CHEST, after: 30 * i, ms: 560 })),
  ),
};
