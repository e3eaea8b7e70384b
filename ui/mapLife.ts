/*
 * Builds a turning mill, chimney smoke, a flock of gulls and a balloon from a few pictures and
 * endless moves. Movements are layered: the flock drifts and bobs as a whole, and its `t0` also
 * starts the `t0` of each gull, which beats the wing. The drifts have no way back, so flock and
 * balloon start again from the left after 26 and 70 seconds.
 */
import { column, part, picture, turning, view } from './blocks';
import type { Move, Piece } from './blocks';

/**
 * These names are both the pictures and the targets of the moves. Their number also sets the
 * rhythm, since the starts are spread evenly over `RISE`.
 */
const PUFFS = ['烟1', '烟2', '烟3', '烟4'] as const;
/** Milliseconds for which a puff can be seen. */
const RISE = 3600;

/** Gulls by where they fly in their flock. */
const FLOCK = [
  ['鸟1', 0, 0],
  ['鸟2', -74, 38],
  ['鸟3', -62, -40],
] as const;
/**
 * A negative scale turns the wing over to the other side of its pivot. Down and up again takes 2 ×
 * 260 = 520 ms. The target is left out here and added by `gull`.
 */
const FLAP: Move = { ms: 260, scaleY: [1, -0.35], ease: 'sineInOut', times: -1, yoyo: true };

/**
 * The caller adds 90 and 40 to the offsets in `FLOCK`, which keeps every gull inside the 200 × 120
 * box: `鸟2` lands at 16, 78 and `鸟3` at 28, 0.
 */
const gull = <N extends string>(name: N, x: number, y: number): Piece<N> =>
  part(
    name,
    view(
      { moves: { t0: [{ ...FLAP, of: '翅膀' }] } },
      column({ width: 40, height: 40 }, [
        picture('mapLife/bird', undefined, { pin: { left: 0, top: 16 } }),
        picture('mapLife/wing', undefined, { name: '翅膀', pin: { left: -12, top: 0 }, pivot: [0.7, 0.9] }),
      ]),
    ),
    { pin: { left: x, top: y } },
  );

/** What moves on the painted ground of the city. Each begins with `t0`, which never ends. */
export default {
  // Turned to the lower left, as its mill is
  风车: view(
    { moves: { t0: [turning('风叶', 9000)] } },
    column({ width: 160, height: 160 }, [picture('mapLife/sails', undefined, { name: '风叶', pivot: [0.5, 0.5] })]),
  ),
  炊烟: view(
    {
      moves: {
        t0: PUFFS.flatMap((of, i): Move<(typeof PUFFS)[number]>[] => {
          // With four puffs the starts are 0, 900, 1800 and 2700 ms, so from then on a new one
          // leaves every 900 ms.
          const puff = { of, at: (i * RISE) / PUFFS.length, ms: RISE, times: -1 };
          // Both moves share start and length, so a puff has faded to nothing just when it jumps
          // back to the chimney. `quadIn` keeps it visible for most of the way.
          return [
            { ...puff, x: [0, 34], y: [0, -96], scale: [0.35, 1.25], ease: 'linear' },
            { ...puff, alpha: [0.75, 0], ease: 'quadIn' },
          ];
        }),
      },
    },
    column(
      { width: 32, height: 32 },
      PUFFS.map((name) => picture('mapLife/smoke', undefined, { name, pin: 0, pivot: [0.5, 0.5] })),
    ),
  ),
  海鸥: view(
    {
      moves: {
        t0: [
          { ms: 26000, x: [0, 1500], ease: 'linear', times: -1 },
          { ms: 3200, y: [0, -46], ease: 'sineInOut', times: -1, yoyo: true },
          ...FLOCK.map(([of]) => ({ of, play: 't0' })),
        ],
      },
    },
    column(
      { width: 200, height: 120 },
      FLOCK.map(([name, x, y]) => gull(name, 90 + x, 40 + y)),
    ),
  ),
  热气球: view(
    {
      moves: {
        t0: [
          { ms: 70000, x: [0, 1400], ease: 'linear', times: -1 },
          { ms: 4200, y: [0, -26], ease: 'sineInOut', times: -1, yoyo: true },
        ],
      },
    },
    column({ width: 120, height: 180 }, [picture('mapLife/balloon')]),
  ),
};
