import { CHEST, fall, flash, glow, hurl, rise, scatter, strike } from '../blocks';

const SPARK = ['star', 40, 40, 'gold'] as const;

// What heroes bring over an army of the enemy. Each strikes after 200 ms
export default {
  com_fire: strike(
    glow('gold', 320, { ms: 420 }),
    [-70, 66, 0].map((x, i) =>
      rise(`battleSkill/effect_fire_${i * 2}`, 40, { x, y: i < 2 ? -4 : 14, size: i < 2 ? 1.3 : 1.9, after: 50 * i, ms: 620 }),
    ),
    scatter(SPARK, 6, 150, { y: CHEST, after: 200, ms: 420 }),
  ),
  com_lightning: strike(
    flash('battleSkill/bolt', [0.9, 1.05], { y: -224, after: 110, ms: 260 }),
    flash('battleSkill/bolt', [0.8, 0.95], { x: 46, y: -214, after: 240, ms: 220, size: 0.9 }),
    glow('light', 340, { after: 180, ms: 320 }),
    scatter(['star', 40, 40], 6, 160, { y: CHEST / 2, after: 200, ms: 400 }),
  ),
  com_arrows: strike(
    [-84, 40, -30, 84, 4, -60, 62].map((x, i) =>
      fall('battleSkill/arrow', 420, { x, y: -84 + (i % 3) * 20, turn: [10, 10], after: 40 * i, ms: 140, stay: 260 }),
    ),
    flash('battleSkill/effect_dust_2', [0.5, 1], { after: 200, ms: 420 }),
  ),
  com_bombs: strike(
    fall('battleSkill/bomb', 620, { y: -30, size: 1.7, ms: 200, turn: [-30, 0] }),
    glow('gold', 420, { after: 200, ms: 340 }),
    flash('battleSkill/effect_hit_3', [0.6, 3], { y: 60, after: 200, ms: 380, turn: [0, 30] }),
    flash('battleSkill/effect_dust_3', [0.6, 1.5], { after: 260, ms: 460 }),
  ),
  com_sun: strike(
    flash('battleSkill/beam', [0.7, 1.1], { y: -250, ms: 620 }),
    glow('gold', 360, { after: 120, ms: 460 }),
    scatter(SPARK, 8, 170, { y: CHEST, after: 200, ms: 460 }),
  ),
  com_wind: strike(
    [0, 1, 2].map((i) =>
      flash('battleSkill/swirl', [0.5, 1.2], { y: -20 - 60 * i, after: 70 * i, ms: 420, turn: i % 2 ? [30, -14] : [-30, 14] }),
    ),
    flash('battleSkill/effect_dust_4', [0.5, 1.2], { after: 80, ms: 480 }),
  ),
  com_song: strike(
    [0, 1, 2].map((i) => flash(['ring', 320, 240, 'gold'], [0.2, 1.2], { y: CHEST / 2, after: 90 * i, ms: 420 })),
    [-90, 80, -20].map((x, i) => hurl('battleSkill/note', x, -150, { y: CHEST, after: 60 * i, ms: 560, turn: [-16, 16] })),
  ),
  com_mark: strike(
    flash('battleSkill/mark', [1.7, 0.8], { y: CHEST, ms: 300, turn: [-90, 0] }),
    fall('battleSkill/arrow', 620, { y: CHEST, size: 1.4, after: 90, ms: 120 }),
    flash('battleSkill/effect_hit_3', [0.4, 1.8], { y: CHEST + 60, after: 200, ms: 300 }),
    scatter(SPARK, 6, 150, { y: CHEST, after: 200, ms: 400 }),
  ),
  com_water: strike(
    flash(['ring', 320, 200], [0.3, 1.2], { after: 60, ms: 420 }),
    rise('battleSkill/geyser', 70, { y: -100, size: 1.1, after: 80, ms: 560 }),
  ),
  com_ice: strike(
    [-74, 74, -30, 34].map((x, i) =>
      rise('battleSkill/ice', 70, { x, y: -60 + (i < 2 ? -10 : 14), size: i < 2 ? 0.8 : 1.05, after: 50 * i, ms: 600 }),
    ),
    glow('light', 320, { after: 160, ms: 400 }),
  ),
};
