/*
 * Plays the opening story: a town in peace, a dragon that burns it, night, and a call to rebuild.
 * Tables of plots, flames and sentences are turned into both the pieces on the stage and the moves
 * that drive them, and the two sides meet through names made of a character and the index in the
 * table. Two timelines run side by side: the outer one moves the scene and the words, and starts
 * the inner one, in which houses fall and fires burn. Both count from the same beginning, so they
 * can share the milliseconds of the chapters.
 */
import { clip, column, frames, loader, notch, part, picture, rectangle, row, skin, text, view } from './blocks';
import type { Clip, Move, Piece } from './blocks';

/** From one plot to the next, in pixels to the side and down. */
const [SIDE, DOWN] = [150, 112];

/** Plots by their columns and rows, from back to front: as the town was, and as the dragon leaves it. */
const TOWN = [
  [-1, -1, 'dwelling_6', 'dwelling_damaged_2'],
  [0, -1, 'barracks_6', 'barracks_damaged_2'],
  [-1, 0, 'academy_6', 'academy_damaged_2'],
  [0, 0, 'castle_9', 'castle_damaged_3'],
  [1, 0, 'dwelling_6', 'dwelling_damaged_2'],
  [0, 1, 'dwelling_5', 'dwelling_damaged_1'],
  [1, 1, 'barracks_6', 'barracks_damaged_2'],
] as const;

/** Height of the words at the lower edge. */
const BAND = 190;

/** Where flames go on for a while. */
const FLAMES = [
  [-20, -120],
  [48, -70],
  [-170, -150],
  [150, -176],
  [128, 60],
  [-140, 66],
  [16, 176],
] as const;

/** Something whose ground is in its middle, on a plot. */
const standing = (name: string, [x, y]: readonly [number, number], kind: `${string}_${string}`, alpha = 1): Piece =>
  row({ width: 0, height: 0, pin: { left: (x - y) * SIDE, top: (x + y) * DOWN } }, [
    picture(`guideAni/${kind}`, undefined, { name, alpha, scale: 0.92, pin: {}, pivot: [0.5, 0.5] }),
  ]);

/**
 * The zero-sized row marks the point and the clip is centred on it. Starting at frame i * 3 keeps
 * the flames from flickering in step, and alpha 0 hides them until burn lights them.
 */
const flame = (name: string, [left, top]: readonly [number, number], i: number): Piece =>
  row({ width: 0, height: 0, pin: { left, top } }, [
    clip(name, 'ui://guideAni/火', { frame: i * 3, scale: 0.7, alpha: 0, pin: {}, pivot: [0.5, 0.5] }),
  ]);

/** Milliseconds at which each part of the story begins, and its end. */
const [PEACE, DRAGON, BREATH, AWAY, NIGHT, HOPE, CALL, END] = [0, 3400, 5000, 6500, 7600, 10_800, 13_300, 15_400];

/**
 * From, to, and the sentence. A line starts 100 to 500 ms after its chapter does and ends with the
 * last chapter it covers, so the previous one has faded out before it: the first is gone at 3400,
 * the second starts at 3700.
 */
const WORDS = [
  [PEACE + 500, DRAGON, '从前，人人都想住在这里。'],
  [DRAGON + 300, NIGHT, '后来，来了一条心情很糟的龙。'],
  [NIGHT + 300, HOPE, '大家都走了。奥菈留了下来，点着灯。'],
  [HOPE + 200, CALL, '城市可以重建，只差一位将军。'],
  [CALL + 100, END, '对，就是你。'],
] as const;

/**
 * Fading out takes the last 250 ms before to, so the first line is hidden from 3150 to 3400. A
 * line has to last longer than 350 + 250 ms, or its two moves would overlap.
 */
const lines: Move[] = WORDS.flatMap(([from, to], i): Move[] => [
  { of: `话${i}`, at: from, ms: 350, alpha: [0, 1], y: [14, 0], ease: 'quadOut' },
  // The last one stays
  { of: `话${i}`, at: to - 250, ms: 250, alpha: to < END ? [1, 0] : [1, 1] },
]);

/**
 * The index ties a plot to its two pictures, 好 for the whole house and 坏 for the ruin, so the
 * component has to number them in the order of TOWN. Both fade at the same moment, which leaves no
 * gap on the plot. The ruin settles at 0.92, the scale that standing gives it.
 */
const fall: Move[] = TOWN.flatMap((_, i): Move[] => {
  // Houses fall one after another from back to front: the first at 5350, the seventh at 5350 + 6 *
  // 110 = 6010, done by 6170 and thus before the dragon leaves at 6500.
  const begin = BREATH + 350 + i * 110;
  return [
    { of: `好${i}`, at: begin, ms: 160, alpha: [1, 0] },
    { of: `坏${i}`, at: begin, ms: 160, alpha: [0, 1], scale: [1, 0.92], ease: 'backOut' },
  ];
});

/**
 * Flames light up from 5500 on, 90 ms apart, and die from 8200 on, 300 ms apart. The last one
 * starts to fade at 10,000 and is out at 10,900, just after HOPE has begun.
 */
const burn: Move[] = FLAMES.flatMap((_, i): Move[] => [
  { of: `火${i}`, at: BREATH + 500 + i * 90, ms: 250, alpha: [0, 1], scale: [0.2, 0.8], ease: 'backOut' },
  { of: `火${i}`, at: NIGHT + 600 + i * 300, ms: 900, alpha: [1, 0], scale: [0.8, 0.3] },
]);

/**
 * Moves of one piece hand over their values: 暗 goes 0, 0.35, 0.72, 0.12, and a changed end needs
 * the same change in the next start. The town's own moves start at 0 because their play has no at.
 * The trembling takes 20 * 50 = 1000 ms, and after an even number of swings it stands at -7 again,
 * where the next move picks it up. The curtain closes from 15,400 to 15,800.
 */
const story: Move[] = [
  { of: '幕', ms: 600, alpha: [1, 0] },
  { of: '镇', play: 't0' },
  { of: '镇', ms: DRAGON + 1000, scale: [1.25, 1.04], ease: 'sineInOut' },
  // The dragon comes from the upper left, breathes fire, and is gone
  { of: '龙', at: DRAGON, ms: BREATH - DRAGON, x: [-560, 0], y: [-420, 0], scale: [0.8, 1.35], ease: 'sineOut' },
  { of: '龙', at: BREATH, ms: 1, alpha: [1, 0] },
  { of: '怒龙', at: BREATH, ms: 1, alpha: [0, 1] },
  { of: '怒龙', at: AWAY, ms: 1, alpha: [1, 0] },
  { of: '飞龙', at: AWAY, ms: 1, alpha: [0, 1] },
  { of: '飞龙', at: AWAY, ms: 1200, x: [0, 620], y: [0, -260], scale: [1.35, 1.8], ease: 'quadIn' },
  { of: '暗', at: DRAGON, ms: 900, alpha: [0, 0.35] },
  { of: '闪', at: BREATH + 250, ms: 120, alpha: [0, 0.75] },
  { of: '闪', at: BREATH + 370, ms: 500, alpha: [0.75, 0] },
  // The ground trembles
  { at: BREATH + 300, mark: 'quake' },
  { of: '镇', at: BREATH + 300, ms: 50, x: [-7, 7], times: 20, yoyo: true, ease: 'sineInOut' },
  { of: '镇', at: BREATH + 1300, ms: 50, x: [-7, 0] },
  // Night; then somebody with a lantern
  { of: '暗', at: NIGHT, ms: 900, alpha: [0.35, 0.72] },
  { of: '灯', at: NIGHT + 500, ms: 900, alpha: [0, 0.9], scale: [0.3, 1], ease: 'quadOut' },
  { of: '奥菈', at: NIGHT + 500, ms: 700, x: [-520, 0], ease: 'quadOut' },
  { of: '暗', at: HOPE, ms: 1800, alpha: [0.72, 0.12] },
  { of: '灯', at: HOPE, ms: 1800, alpha: [0.9, 0.4] },
  { of: '镇', at: HOPE, ms: END - HOPE, scale: [1.04, 1.16], ease: 'sineInOut' },
  { of: '幕', at: END, ms: 400, alpha: [0, 1] },
];

/**
 * Three clips lie on the same spot and are exchanged by alpha within 1 ms; 龙 alone starts visible.
 * The scale 1.35 is where the arrival of 龙 ends and the departure of 飞龙 begins, so the exchange
 * doesn't jump.
 */
const dragon = (name: string, item: Clip): Piece =>
  row({ width: 0, height: 0, pin: { left: -70, top: -150 } }, [
    clip(name, item, { scale: 1.35, pin: {}, pivot: [0.5, 0.5], alpha: name === '龙' ? 1 : 0 }),
  ]);

/**
 * Later children lie in front, and the order matters: 暗 darkens town and dragon but not the lamp
 * or 奥菈, who come after it, and the skip button follows the curtain 幕 so that it isn't covered.
 * The backdrop is 800 wide, so even at the smallest scale, 1.04, it has room to spare beyond 640
 * for the trembling.
 */
export default {
  火: frames('effect-fire', 'effect_fire_', 90),
  龙飞: frames('monster-dragon', 'dragon_0_', 100, [1, 6]),
  龙喷火: frames('monster-dragon', 'dragon_0_', 120, [7, 11]),

  // Why the player is here
  组件_开场动画: view(
    { opaque: true, moves: { t0: [...story, ...lines] } },
    column({ width: 640, height: 1136, on: 'panel.dark' }, [
      rectangle('', { fill: 'night', pin: 0 }),
      column({ along: 'center', across: 'center', pin: { left: 0, right: 0, top: 0, bottom: BAND } }, [
        column({ width: 0, height: 0 }, [
          part(
            '镇',
            view(
              { moves: { t0: [...fall, ...burn] } },
              column({ width: 0, height: 0 }, [
                loader('', [800, 1416], { shows: 'backdrops/town', pin: {} }),
                ...TOWN.flatMap(([x, y, whole, ruin], i) => [
                  standing(`好${i}`, [x, y], whole),
                  standing(`坏${i}`, [x, y], ruin, 0),
                ]),
                ...FLAMES.map((place, i) => flame(`火${i}`, place, i)),
              ]),
            ),
            { scale: 1.25 },
          ),
          dragon('龙', 'ui://guideAni/龙飞'),
          dragon('怒龙', 'ui://guideAni/龙喷火'),
          dragon('飞龙', 'ui://guideAni/龙飞'),
        ]),
      ]),
      rectangle('暗', { fill: 'night', alpha: 0, pin: 0 }),
      rectangle('闪', { fill: 'paper', alpha: 0, pin: 0 }),
      skin('灯', 'light.glow', {
        color: 'brass',
        width: 760,
        height: 760,
        alpha: 0,
        pin: { left: -200, bottom: 120 },
        pivot: [0.5, 0.5],
      }),
      loader('奥菈', [400, 538], { shows: 'halves/adviser', pin: { left: 20, bottom: BAND } }),
      rectangle('', { fill: 'night', height: BAND, pin: { left: 0, right: 0, bottom: 0 } }),
      ...WORDS.map(([, , words], i) =>
        column({ height: BAND, along: 'center', pin: { left: 36, right: 36, bottom: 0 } }, [
          text(`话${i}`, 'title', words, { wrap: true, align: 'center', alpha: 0 }),
        ]),
      ),
      rectangle('幕', { fill: 'night', pin: 0 }),
      column([
        notch(),
        row({ pad: 16, along: 'end' }, [
          part(
            '组件_按钮',
            row({ press: 'button.small', width: 120, height: 64, along: 'center' }, [text('title', 'label', '跳过')]),
          ),
        ]),
      ]),
    ]),
  ),
};
