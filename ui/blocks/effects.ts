import { column, part, picture, skin, view } from '../language';
import type { Colour, Move, Picture, Piece, View } from '../language';

/** Things that move to and fro for ever, each at its own pace. */
export const swaying = <N extends string>(
  things: readonly { readonly name: N; readonly ms: number }[],
  how: Omit<Move, 'of' | 'ms'>,
): Move<N>[] => things.map(({ ms, name: of }) => ({ of, ms, ...how, times: -1, yoyo: true, ease: 'sineInOut' }));

/** Something turns for ever, such as rays behind a reward. Milliseconds are those of a whole turn. */
export const turning = <N extends string>(of: N, ms = 40_000): Move<N> => ({
  of,
  ms,
  rotation: [0, 360],
  ease: 'linear',
  times: -1,
});

interface Burst {
  /** How far it reaches to the sides. */
  reach: number;
  ms: number;
  stars: number;
  /** Rays behind what stands there. */
  rays?: boolean;
  color?: Colour;
}

/** From above, circles on the ground look so much lower than they are wide. */
const TILT = 0.75;
const FULL = 2 * Math.PI;

/**
 * Light that bursts from the ground as "t0" plays: a flash, a ring that widens, and stars that fly off. Code places its middle.
 */
export function burst({ reach, ms, stars, rays, color }: Burst): View {
  const middle = { pin: {}, color } as const;
  const names = Array.from({ length: stars }, (_, i) => `星${i + 1}`);
  const pieces: Piece[] = [
    skin('光', 'light.glow', { ...middle, width: reach * 2, height: reach * 2 * TILT }),
    skin('环', 'light.ring', { ...middle, width: reach * 2, height: reach * 2 * TILT }),
    ...names.map((name) => skin(name, 'light.star', { pin: {} })),
  ];
  const moves: Move[] = [
    { of: '光', ms, scale: [0.4, 1.1], alpha: [1, 0], ease: 'sineOut' },
    { of: '环', ms, scale: [0.2, 1], ease: 'cubicOut' },
    { of: '环', at: ms / 3, ms: (ms * 2) / 3, alpha: [1, 0], ease: 'sineIn' },
    ...names.flatMap((of, i): Move[] => {
      const angle = (i / stars) * FULL;
      // Every other one flies higher and is smaller
      const far = reach * (i % 2 ? 0.95 : 0.75);
      const lift = far * (i % 2 ? 0.5 : 0.15);
      return [
        { of, ms, x: [0, Math.cos(angle) * far], y: [0, Math.sin(angle) * far * TILT - lift], ease: 'cubicOut' },
        { of, ms, scale: [i % 2 ? 0.9 : 1.3, 0.2], rotation: [0, i % 2 ? 120 : -120], ease: 'quadIn' },
      ];
    }),
  ];
  if (rays) {
    pieces.unshift(skin('芒', 'rays', { ...middle, width: reach * 2.6, height: reach * 2.6 }));
    moves.push({ of: '芒', ms, scale: [0.3, 1], rotation: [0, 30], alpha: [1, 0], ease: 'quadOut' });
  }
  return view({ pivot: [0.5, 0.5], anchor: true, moves: { t0: moves } }, column({ width: reach * 2, height: reach * 2 }, pieces));
}

/** Somebody who stands and breathes, or a machine that hums: with his feet in the middle, where code places him. */
export const standing = (who: Picture, ms: number, by: number): View =>
  view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: { t0: [{ of: '人', ms, scaleY: [1, by], times: 2, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
      calm: true,
    },
    column([picture(who, undefined, { name: '人' })]),
  );

/** Holds a whole scene, which "t0" shakes from one place to the next and back, each time in so many milliseconds. */
export const shaking = (ms: number, places: readonly (readonly [x: number, y: number])[]): View =>
  view(
    {
      moves: {
        t0: [...places, [0, 0] as const].map(([x, y], i): Move<'组件_震屏_节点'> => {
          const [fromX, fromY] = places[i - 1] ?? [0, 0];
          return { of: '组件_震屏_节点', at: i * ms, ms, x: [fromX, x], y: [fromY, y] };
        }),
      },
    },
    column({ width: 640, height: 1136 }, [part('组件_震屏_节点', column([]), { pin: { left: 0, top: 0 } })]),
  );

interface Motes {
  readonly count: number;
  /** Around the middle. */
  readonly width: number;
  readonly height: number;
  /** How far each drifts, in so many milliseconds. */
  readonly by: readonly [x: number, y: number];
  readonly ms: number;
  readonly light?: 'star' | 'glow';
  readonly size?: number;
  readonly alpha?: number;
  readonly color?: Colour;
}

/** Shares of the whole that lie well spread, always the same. */
const spread = (i: number, step: number): number => (0.5 + i * step) % 1;

/** Small lights that drift, one after the other, for ever: `moves` go on by themselves where a view plays them so. */
export function motes(
  name: string,
  { alpha = 1, by, color, count, height, light = 'star', ms, size = 20, width }: Motes,
): { readonly pieces: Piece[]; readonly moves: Move[] } {
  const all = Array.from({ length: count }, (_, i) => ({ i, of: `${name}${i}`, at: Math.round((i * ms) / count) }));
  return {
    pieces: all.map(({ i, of }) => {
      const own = size * (0.6 + 0.6 * spread(i, 0.47));
      const [left, top] = [(spread(i, 0.618) - 0.5) * width - own / 2, (spread(i, 0.381) - 0.5) * height - own / 2];
      return skin(of, `light.${light}`, { width: own, height: own, pin: { left, top }, pivot: [0.5, 0.5], alpha: 0, color });
    }),
    moves: all.flatMap(({ at, of }): Move[] => [
      { of, at, ms, x: [0, by[0]], y: [0, by[1]], times: -1, ease: 'linear' },
      { of, at, ms: ms / 2, alpha: [0, alpha], times: -1, yoyo: true, ease: 'sineInOut' },
    ]),
  };
}
