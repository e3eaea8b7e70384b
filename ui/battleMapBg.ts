import { column, image, loader, pages, part, picture, rectangle, row, view } from './blocks';
import type { Move, Piece } from './blocks';

/** The field may shake by so many pixels. */
const EDGE = 20;
/** The armies meet so much below the middle of the screen. */
const LOWER = 27;

/** From beyond one edge of the widest screen to beyond the other. */
const WAY = 1500;
/** Shades of clouds: where they come in, how large they are, and the milliseconds that they take to cross the field. */
const CLOUDS = [
  ['云1', 150, 1.3, 38_000],
  ['云2', 560, 1, 52_000],
  ['云3', 860, 1.5, 45_000],
] as const;

/** Butterflies: where each one flutters, how far, and the milliseconds of a round. */
const BUTTERFLIES = [
  ['蝶1', 70, 640, 130, 9000],
  ['蝶2', 500, 560, -150, 11_000],
] as const;
type CloudName = (typeof CLOUDS)[number][0];
type ButterflyName = (typeof BUTTERFLIES)[number][0];

const wing = <N extends string>(name: N, side: 1 | -1): Piece<N> =>
  picture('battleMapBg/wing', undefined, { name, pin: { left: 0, top: 0 }, scale: [side, 1], pivot: [1, 0.5] });
const flap = <N extends string>(of: N): Move<N> => ({ of, ms: 130, scaleX: [1, 0.25], ease: 'sineInOut', times: -1, yoyo: true });

const butterfly = view(
  { moves: { t0: [flap('左翼'), flap('右翼')] }, always: 't0' },
  column({ width: 32, height: 24 }, [wing('左翼', 1), wing('右翼', -1)]),
);

/** Pieces of ground fit together on all sides. */
const GROUND = { width: 640, height: 480 };
const LAND = pages('地图', '1', '2', '3');

/** The land through which an expedition marches: "t0" moves it by one piece, after which it looks as before. */
const march = view(
  {
    pivot: [0.5, 0.5],
    start: [LAND('1')],
    moves: {
      t0: [
        { of: '地面', ms: 1800, x: [0, -GROUND.width], ease: 'sineInOut' },
        { of: '地面', ms: 1800, y: [0, GROUND.height], ease: 'sineInOut' },
      ],
    },
  },
  column({ width: 2 * GROUND.width, height: 2 * GROUND.height }, [
    part(
      '地面',
      column(
        { width: 3 * GROUND.width },
        [0, 1, 2].map(() =>
          row(
            [0, 1, 2].map(() =>
              picture('battleMapBg/marchMeadow', undefined, {
                when: [
                  [LAND('2'), { picture: 'battleMapBg/marchSand' }],
                  [LAND('3'), { picture: 'battleMapBg/marchSnow' }],
                ],
              }),
            ),
          ),
        ),
      ),
      { pin: { left: 0, bottom: 0 } },
    ),
  ]),
);

const half = <N extends string>(name: N): Piece<N> =>
  rectangle(name, { fill: 'light', pin: { left: -EDGE, top: 0, right: -EDGE, bottom: -EDGE } });

export default {
  草地: image('battleMapBg/battlefield_meadow'),

  组件_地图移动2: view(
    {
      moves: {
        t0: [
          ...CLOUDS.map(([of, , , ms]): Move<CloudName> => ({ of, ms, x: [0, WAY], ease: 'linear', times: -1 })),
          ...BUTTERFLIES.flatMap(([of, , , far, ms]): Move<ButterflyName>[] => [
            { of, ms, x: [0, far], ease: 'sineInOut', times: -1, yoyo: true },
            { of, ms: ms / 6, y: [0, -46], ease: 'sineInOut', times: -1, yoyo: true },
          ]),
        ],
      },
      always: 't0',
    },
    column({ width: 640, height: 1136 }, [
      loader('', undefined, {
        pin: { left: -EDGE, top: -EDGE, right: -EDGE, bottom: -EDGE - 2 * LOWER },
        fit: 'cover',
        shows: 'ui://battleMapBg/草地',
      }),
      ...BUTTERFLIES.map(([name, left, top]) => part(name, butterfly, { pin: { left, top }, scale: 0.7 })),
      ...CLOUDS.map(([name, top, scale]) => picture('battleMapBg/shade', undefined, { name, scale, pin: { left: -560, top } })),
    ]),
  ),

  组件_地图移动_远征: march,

  // What is added to them is seen on one side of the field alone
  组件_战场遮罩显示_攻击: view(
    { mask: '形状' },
    column({ width: 640, height: 1136 }, [
      row({ height: 2 * LOWER }, []),
      row({ grow: 1 }, []),
      row({ grow: 1 }, [half('形状')]),
    ]),
  ),
  组件_战场遮罩显示_防守: view(
    { mask: '形状' },
    column({ width: 640, height: 1136 }, [
      row({ height: 2 * LOWER }, []),
      row({ grow: 1 }, [
        rectangle('形状', { fill: 'light', pin: { left: -EDGE, top: -2 * LOWER - EDGE, right: -EDGE, bottom: 0 } }),
      ]),
      row({ grow: 1 }, []),
    ]),
  ),
};
