/*
 * Shows a ruined square at night with soldiers dancing around a fire, in a loop that plays by
 * itself. One table of positions yields both the dancers and their hops, joined by names made of 人
 * and the index. Depth comes from the order of the children: backdrop, ruins, darkness and glow,
 * then the dancers behind the fire, the fire, and those in front.
 */
import { clip, column, frames, loader, part, picture, rectangle, row, skin, view } from './blocks';
import type { Move, Piece } from './blocks';

/** Who dances, from the fire: pixels to the side and down, from back to front. */
const DANCERS = [
  [-72, -100],
  [72, -100],
  [-164, -20],
  [164, -20],
  [-138, 78],
  [138, 78],
  [0, 124],
] as const;

/** Milliseconds of a hop. */
const HOP = 320;

/**
 * Starts are staggered by 0, 110 and 220 ms. A dancer rises and lands in 2 * 320 ms while tilting
 * to one side, then tilts back for as long; odd and even ones lean opposite ways. The last finish
 * at 220 + 1280 = 1500.
 */
const hops: Move[] = DANCERS.flatMap((_, i): Move[] => [
  { of: `人${i}`, at: (i % 3) * 110, ms: HOP, y: [0, -26], times: 2, yoyo: true, ease: 'quadOut' },
  { of: `人${i}`, at: (i % 3) * 110, ms: HOP * 2, rotation: i % 2 ? [-6, 6] : [6, -6], ease: 'sineInOut' },
  { of: `人${i}`, at: (i % 3) * 110 + HOP * 2, ms: HOP * 2, rotation: i % 2 ? [6, -6] : [-6, 6], ease: 'sineInOut' },
]);

const RUINS = [
  ['dwelling_damaged_1', -190, -190],
  ['barracks_damaged_1', 190, -190],
] as const;

/**
 * A point without size, so that a centred piece has its middle exactly at left and top.
 */
const placed = (left: number, top: number, piece: Piece): Piece => row({ width: 0, height: 0, pin: { left, top } }, [piece]);

/**
 * The first four dancers are drawn before the fire and the other three after it. The second map
 * adds 4 because slice counts from 0 again; without it names would repeat and 人4 to 人6 would be
 * missing.
 */
export default {
  火: frames('effect-fire', 'effect_fire_', 90),
  // Those who have stayed after the dragon has gone
  组件_跳舞: view(
    { opaque: true },
    column({ width: 640, height: 1136 }, [
      rectangle('', { fill: 'night', pin: 0 }),
      part(
        '广场',
        view(
          { moves: { t0: hops }, always: 't0' },
          column({ width: 0, height: 0 }, [
            loader('', [864, 1530], { shows: 'backdrops/town', pin: {} }),
            ...RUINS.map(([kind, x, y]) => placed(x, y, picture(`guideFireDance/${kind}`, undefined, { scale: 0.92, pin: {} }))),
            rectangle('', { fill: 'night', alpha: 0.6, width: 900, height: 1600, pin: {} }),
            skin('', 'light.glow', { color: 'brass', width: 620, height: 480, alpha: 0.8, pin: {} }),
            ...DANCERS.slice(0, 4).map(([x, y], i) => dancer(i, x, y)),
            placed(0, 10, clip('', 'ui://guideFireDance/火', { scale: 1.8, pin: {}, pivot: [0.5, 0.5] })),
            ...DANCERS.slice(4).map(([x, y], i) => dancer(i + 4, x, y)),
          ]),
        ),
        { pin: {} },
      ),
    ]),
  ),
};

/**
 * A function declaration is hoisted, which the calls above need: they run while the module loads,
 * before a const at this place would have its value.
 */
function dancer(i: number, x: number, y: number): Piece {
  // Those to the right of the fire get the second picture; the one at x = 0 counts as left.
  const kind = (['infantry_2_0_0', 'infantry_2_1_0'] as const)[x > 0 ? 1 : 0];
  return placed(x, y, picture(`guideFireDance/${kind}`, undefined, { name: `人${i}`, scale: 1.15, pin: {}, pivot: [0.5, 0.5] }));
}
