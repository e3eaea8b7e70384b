import { clip, column, frames, pages, picture, row, tapArea, view } from '../blocks';
import type { ChildOptions, Move, Piece } from '../blocks';

const 状态 = pages('状态', '站立', '跑');

/** What others can touch of a piece: of this size, so far above its lower edge. */
const touch = (width: number, height: number, bottom = 0): Piece<'rect'> =>
  tapArea('rect', { width, height, pin: { bottom }, pivot: [0.5, 0.5], anchor: true, touchable: false });

const middle = { pin: {}, pivot: [0.5, 0.5] } satisfies ChildOptions;

/** World pictures have the middle of their ground in their middle: it lies so far above the lower edge. */
const onGround = <N extends string>(figure: Piece<N>, bottom: number): Piece<N> =>
  row({ width: 0, height: 0, pin: { bottom } }, [figure]);

const steam = (): Piece<'汽'> =>
  picture('newGame/steam', undefined, { name: '汽', pin: { bottom: 10 }, pivot: [0.5, 0.5], alpha: 0 });

const rising: Move<'汽'>[] = [
  { of: '汽', ms: 900, y: [0, -110], scale: [0.5, 1.4], ease: 'quadOut' },
  { of: '汽', ms: 900, alpha: [0.9, 0], ease: 'quadIn' },
];

/** What stands, hangs and lies in the levels of the puzzle. `gone` plays when a piece leaves. */
export default {
  走: frames('soldier-infantry-9', 'infantry_9_0_', 100, [1, 6]),
  站: frames('soldier-infantry-9', 'infantry_9_0_', 100, [0, 0]),
  狼_动: frames('monster-wolf', 'wolf_1_', 140, [0, 6]),
  火_动: frames('effect-fire', 'effect_fire_', 90),

  士兵: view(
    {
      moves: {
        won: [{ ms: 180, y: [0, -34], ease: 'quadOut', times: 6, yoyo: true }],
        lost: [
          { of: 'role_wait', ms: 360, rotation: [0, -82], y: [0, 14], ease: 'bounceOut' },
          { of: 'role_wait', at: 500, ms: 300, alpha: [1, 0.6] },
        ],
      },
    },
    column({ width: 120, height: 140 }, [
      touch(80, 80),
      onGround(clip('role_wait', 'ui://newGame/站', { playing: false, ...middle, scale: 1.2, shown: 状态('站立') }), 14),
      onGround(clip('role_run', 'ui://newGame/走', { ...middle, scale: 1.2, shown: 状态('跑') }), 14),
    ]),
  ),
  // On planks over a hollow, into which falls what beats it
  狼: view(
    {
      moves: {
        gone: [
          { of: '狼', ms: 420, y: [0, -70], rotation: [0, 150], ease: 'quadOut' },
          { of: '狼', at: 160, ms: 260, alpha: [1, 0] },
          { of: '木板', ms: 240, y: [0, 60], rotation: [0, 24], alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 150, height: 160 }, [
      touch(104, 92),
      picture('newGame/planks', [116, 22], { name: '木板', pin: { bottom: 0 }, pivot: [0.5, 0.5] }),
      onGround(clip('狼', 'ui://newGame/狼_动', { ...middle, scale: 0.8 }), 46),
    ]),
  ),
  火: view(
    { moves: { gone: [{ of: '火', ms: 260, scaleY: [1, 0], alpha: [1, 0], ease: 'quadIn' }, ...rising] } },
    column({ width: 110, height: 120 }, [touch(80, 60), onGround(clip('火', 'ui://newGame/火_动', middle), 0), steam()]),
  ),
  水: view(
    { moves: { gone: [{ of: '水', ms: 300, scale: [1, 0.3], alpha: [1, 0], ease: 'quadOut' }] } },
    row({ width: 136, height: 190 }, [
      touch(90, 180),
      picture('newGame/pool', undefined, { name: '水', pin: 0, pivot: [0.5, 1] }),
    ]),
  ),
  巨石: row({ width: 92, height: 92 }, [picture('newGame/boulder', undefined, { pin: -2 })]),
  宝箱: view(
    {
      moves: {
        opened: [
          { of: '光', ms: 400, scale: [0.2, 1.3], alpha: [0, 1], ease: 'quadOut' },
          { of: '关', ms: 160, scale: [1, 0.9], alpha: [1, 0] },
          { of: '开', at: 80, ms: 320, scale: [0.8, 1], alpha: [0, 1], ease: 'backOut' },
        ],
      },
    },
    column({ width: 130, height: 130 }, [
      touch(80, 70),
      picture('newGame/shine', undefined, { name: '光', pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
      onGround(picture('newGame/treasure', undefined, { name: '关', ...middle }), 28),
      onGround(picture('newGame/treasure_open', undefined, { name: '开', ...middle, alpha: 0 }), 28),
    ]),
  ),
  石板: row({ width: 120, height: 44 }, [picture('newGame/slab', undefined, { pin: 0 })]),
  尖刺: row({ width: 120, height: 48 }, [picture('newGame/spikes', undefined, { pin: 0 })]),
  升降台: row({ width: 110, height: 224 }, [picture('newGame/lift', undefined, { pin: 0 })]),
  路牌: row({ width: 60, height: 90 }, [picture('newGame/turn', undefined, { pin: 0 })]),

  // The end by which a pin is drawn, upwards
  环: column({ width: 64, height: 88, across: 'center' }, [
    picture('newGame/ring', undefined),
    picture('newGame/cuff', undefined, { pin: { bottom: 0 } }),
  ]),

  // What the caves are hewn from, and what they look like inside
  岩壁: row({ width: 640, height: 1000 }, [picture('newGame/masonry', undefined, { pin: 0 })]),
  洞内: row({ width: 640, height: 1000 }, [picture('newGame/inside', undefined, { pin: 0 })]),
};
