import { column, motes, part, picture, skin, turning, view } from './blocks';
import type { Colour, Move, Piece, View } from './blocks';

interface Part {
  readonly pieces: readonly Piece[];
  readonly moves: readonly Move[];
}

/** Goes on by itself around the place where code puts it. */
const effect = (...parts: readonly Part[]): View =>
  view(
    { moves: { t0: parts.flatMap(({ moves }) => moves) }, always: 't0' },
    column(
      { width: 0, height: 0 },
      parts.flatMap(({ pieces }) => pieces),
    ),
  );

// ---- Behind heroes, by the soldiers that they lead ----

const breathing = (name: string, size: number, color: Colour, top = 0): Part => ({
  pieces: [
    skin(name, 'light.glow', { width: size, height: size, pin: { left: -size / 2, top: top - size / 2 }, alpha: 0.2, color }),
  ],
  moves: [{ of: name, ms: 2600, alpha: [0.2, 0.55], times: -1, yoyo: true, ease: 'sineInOut' }],
});

/** Large and pale, at so many pixels from the middle. */
const gear = (name: string, size: number, x: number, y: number, degrees: number): Part => ({
  pieces: [
    picture('heroEffects/cogwheel', size, {
      name,
      pin: { left: x - size / 2, top: y - size / 2 },
      pivot: [0.5, 0.5],
      color: 'dust',
      alpha: 0.3,
    }),
  ],
  moves: [{ of: name, ms: 24_000, rotation: [0, degrees], times: -1, ease: 'linear' }],
});

const turningRays: Part = {
  pieces: [skin('光芒', 'rays', { width: 900, height: 900, pin: { left: -450, top: -520 }, pivot: [0.5, 0.5], alpha: 0.4 })],
  moves: [turning('光芒', 60_000)],
};

// ---- Before the rarest ones ----

interface Glint {
  /** From the middle of the lower edge of the hero. */
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

/** Milliseconds between two flashes. */
const APART = 1100;

/** Something of his flashes now and then, one after the other. */
const glints = (places: readonly Glint[], color?: Colour): Part => {
  const pieces: Piece[] = places.map(({ size, x, y }, i) =>
    skin(`${i}`, 'light.star', {
      width: size,
      height: size,
      pin: { left: x - size / 2, top: y - size / 2 },
      pivot: [0.5, 0.5],
      alpha: 0,
      color,
    }),
  );
  const moves = places.flatMap((_, i): Move[] => [
    { of: `${i}`, at: i * APART, ms: 260, alpha: [0, 1], scale: [0.2, 1.2], times: 2, yoyo: true, ease: 'quadOut' },
    { of: `${i}`, at: i * APART, ms: 520, rotation: [0, 90] },
  ]);
  const all = view({ moves: { t0: [...moves, { at: (places.length + 1) * APART, mark: '完' }] }, always: 't0' }, column(pieces));
  return { pieces: [part('闪光', all, { pin: { left: 0, top: 0 } })], moves: [] };
};

export default {
  背景_陆军: effect(
    breathing('火光', 760, 'brass', 240),
    motes('火星', { count: 12, width: 560, height: 620, by: [30, -220], ms: 5200, size: 16 }),
  ),
  背景_器械: effect(
    gear('齿轮1', 380, -200, -170, 360),
    gear('齿轮2', 260, 190, 30, -360),
    motes('蒸汽', {
      count: 6,
      width: 520,
      height: 500,
      by: [20, -260],
      ms: 6400,
      light: 'glow',
      size: 190,
      alpha: 0.5,
      color: 'light',
    }),
  ),
  背景_空军: effect(
    motes('云', {
      count: 6,
      width: 700,
      height: 620,
      by: [240, -20],
      ms: 11_000,
      light: 'glow',
      size: 260,
      alpha: 0.55,
      color: 'light',
    }),
    motes('星', { count: 7, width: 600, height: 560, by: [120, 60], ms: 6000, size: 14 }),
  ),
  背景_辅助: effect(
    turningRays,
    motes('微光', { count: 9, width: 520, height: 560, by: [0, -90], ms: 4600, size: 18, color: 'gold' }),
  ),

  英雄_布兰诺: effect(
    glints([
      { x: -200, y: -545, size: 54 },
      { x: 142, y: -108, size: 40 },
      { x: -200, y: -350, size: 36 },
    ]),
  ),
  英雄_苏霖: effect(
    motes('羽光', { count: 9, width: 500, height: 360, by: [0, 120], ms: 4200, size: 16, color: 'light' }),
    glints([
      { x: 6, y: -560, size: 40 },
      { x: -170, y: -500, size: 32 },
    ]),
  ),
  英雄_阿德玛: effect(
    glints(
      [
        { x: 4, y: -590, size: 46 },
        { x: -86, y: -600, size: 34 },
        { x: 92, y: -596, size: 34 },
      ],
      'gold',
    ),
  ),
  英雄_昂杜尔: effect(
    motes('寒气', {
      count: 5,
      width: 420,
      height: 260,
      by: [30, -120],
      ms: 5600,
      light: 'glow',
      size: 150,
      alpha: 0.4,
      color: 'light',
    }),
    glints([
      { x: -50, y: -620, size: 44 },
      { x: 44, y: -640, size: 52 },
      { x: -178, y: -480, size: 36 },
    ]),
  ),
};
