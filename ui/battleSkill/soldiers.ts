import { CHEST, fall, flash, glow, scatter, strike, throwing } from '../blocks';
import type { View } from '../blocks';

/** Milliseconds from one army to the other, as the tables say. */
const FLIGHT = 240;

const SPARK = ['star', 34, 34, 'gold'] as const;

/** The way of the blade through the air: one stroke after the other, each in its own direction. */
const slash = (...directions: number[]): View => {
  const last = 80 * (directions.length - 1);
  return strike(
    flash('battleSkill/effect_hit_3', [0.3, 1.1], { y: CHEST + 42, after: 30 + last, ms: 240 }),
    directions.map((turn, i) =>
      flash('battleSkill/slash', [0.6, 1.3], { y: CHEST, after: 80 * i, ms: 240, turn: [turn - 50, turn + 20] }),
    ),
    scatter(SPARK, 5, 120, { y: CHEST, after: 30 + last, ms: 380 }),
  );
};

/** Bursts at the feet. */
const boom = (size: number): View =>
  strike(
    glow('gold', 260 * size, { ms: 260 }),
    flash('battleSkill/effect_dust_2', [0.4 * size, 1.1 * size], { y: -10, after: 60, ms: 420 }),
    flash('battleSkill/effect_hit_3', [0.4 * size, 1.9 * size], { y: CHEST / 2 + 60 * size, ms: 300, turn: [0, 25] }),
    scatter('battleSkill/stone', 5, 130 * size, { y: -30, size: 0.35, ms: 460 }),
  );

export default {
  com_slash: slash(0),
  com_slash_2: slash(0, 180),
  com_slash_3: slash(0, 180, 70),

  com_stone: strike(throwing('battleSkill/stone', 130, FLIGHT, { turn: [0, 360] })),
  com_ball: strike(flash(['glow', 120, 120, 'gold'], [1, 0.6], { ms: FLIGHT }), throwing('battleSkill/ball', 24, FLIGHT)),
  com_flame: strike(
    flash(['glow', 240, 240, 'gold'], [0.5, 1.2], { ms: FLIGHT * 2 }),
    throwing('battleSkill/effect_fire_2', 30, FLIGHT, { size: 1.4, turn: [0, 60] }),
  ),

  /** Before the mouth of a machine. */
  com_shot: strike(
    flash('battleSkill/effect_dust_1', [0.3, 0.8], { x: -14, y: CHEST, ms: 380 }),
    flash('battleSkill/effect_dust_0', [0.2, 0.8], { x: 24, y: CHEST - 20, after: 40, ms: 420 }),
    flash(['glow', 200, 180, 'gold'], [0.3, 1.1], { y: CHEST, ms: 180 }),
  ),

  com_boom: boom(1),
  com_boom_2: boom(1.35),

  // They fall from those who fly above
  com_bomb: strike(fall('battleSkill/bomb', 110, { y: CHEST / 2, size: 0.8, ms: 160 })),
  com_bomb_3: strike(
    [-60, 0, 60].map((x, i) => fall('battleSkill/bomb', 120, { x, y: CHEST / 2, size: 0.7, after: 35 * i, ms: 150 })),
  ),

  /** The ground breaks under a heavy blow. */
  com_quake: strike(
    flash('battleSkill/crack', [0.4, 1.05], { ms: 600 }),
    flash(['ring', 320, 200], [0.3, 1.2], { ms: 320 }),
    flash('battleSkill/effect_dust_3', [0.5, 1.2], { ms: 460 }),
    scatter('battleSkill/stone', 6, 150, { y: -20, size: 0.5, ms: 520 }),
  ),
};
