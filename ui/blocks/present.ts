import { column, icon, list, pages, row, skin, tapArea, view } from '../language';
import type { Child, ChildOptions, Condition, Move, Piece, Pieces, View } from '../language';
import { turning } from './effects';

/** Room for goods: lines of four, or of three where these leave no gaps. */
const CELL = 116;
const GAP = 18;
/** Room at the edges of the list for the flash of what is rare. */
const FLASH = 40;
const lineOf = (count: number): number => count * CELL + (count - 1) * GAP + 2 * FLASH;

/** Where the stars fly that jump out with the present, in pixels. */
const STARS = [
  [-210, -60],
  [-140, -150],
  [-40, -190],
  [70, -180],
  [160, -130],
  [215, -40],
] as const;

/** Stars that jump out of what the player has won, from so far below the top of its box. */
export const sparks = (top: number): { readonly pieces: Piece[]; readonly moves: Move[] } => ({
  pieces: STARS.map((_, index) => icon('favourite', 44, { name: `星${index}`, pin: { top }, pivot: [0.5, 0.5] })),
  moves: STARS.flatMap(([x, y], index): Move[] => [
    { of: `星${index}`, at: 120, ms: 400, x: [0, x], y: [0, y], scale: [0.4, 1], ease: 'quadOut' },
    { of: `星${index}`, at: 320, ms: 200, alpha: [1, 0] },
  ]),
});

interface PresentOptions<M extends string> {
  above?: Pieces<M>;
  below?: Pieces<M>;
  shines?: Condition;
  /** What stands in the place of the present. */
  gift?: ChildOptions<'icon'>['when'];
}

/**
 * What the player has got: a present under rays, goods in `list` on a dark band, and the steps on the same band, whatever lies behind it. The rest of the
 * screen closes it. Without `shines` to show for it there is no present.
 */
export const present = <N extends string, M extends string>(
  title: Piece<N>,
  { above = [], below = [], shines, gift }: PresentOptions<M>,
  steps: readonly Piece<M>[],
): View => {
  const 每行 = pages('每行', '四个', '三个');
  const stars = sparks(60);
  const moves: Move[] = [
    { of: '光芒', ms: 250, scale: [0.3, 1], alpha: [0, 1], ease: 'quadOut' },
    { of: '礼物', ms: 300, scale: [0.2, 1], y: [60, 0], ease: 'backOut' },
    { of: '底', ms: 160, scaleY: [0.2, 1], alpha: [0, 1], ease: 'quadOut' },
    { of: '横幅', at: 60, ms: 240, scaleX: [0.5, 1], ease: 'backOut' },
    ...steps.map((step): Move => ({ of: (step as Child).name, ms: 200, y: [40, 0], alpha: [0.4, 1] })),
    ...stars.moves,
  ];
  return view(
    { moves: { t0: moves, turn: [turning('光芒')] } },
    column({ width: 640 }, [
      tapArea('组件_通用_浮动界面标识', { width: 0, height: 0, pin: {} }),
      row({ height: 200, along: 'center', on: 'panel.dark' }, [
        row({ pin: 0, along: 'center', shown: shines }, [
          skin('光芒', 'rays', { width: 900, height: 900, pin: { top: -350 }, pivot: [0.5, 0.5] }),
          ...stars.pieces,
          icon('gift', 170, { name: '礼物', pin: { top: 0 }, pivot: [0.5, 0.9], when: gift }),
        ]),
      ]),
      column({ pad: [0, 44, 0, 20], gap: 4, across: 'center', on: 'toast' }, [
        skin('底', 'toast', { pin: { left: -170, top: 0, right: -170, bottom: 0 }, pivot: [0.5, 0.5] }),
        ...above,
        list('list', 'ui://common/组件_获得物品', {
          flow: 'flowRow',
          width: lineOf(4),
          along: 'center',
          gap: GAP,
          lineGap: GAP,
          pad: [FLASH, GAP],
          // Half a line tells that there are more
          maxHeight: 3.5 * (CELL + GAP) + GAP,
          scroll: 'vertical',
          when: [[每行('三个'), { width: lineOf(3) }]],
        }),
        ...below,
        row({ pad: [0, 24, 0, 8], gap: 28, along: 'center' }, steps),
        row({ width: 380, height: 80, pad: [44, 0, 44, 8], along: 'center', pin: { top: -48 }, on: 'panel.banner' }, [
          skin('横幅', 'panel.banner', { pin: 0, pivot: [0.5, 0.5] }),
          title,
        ]),
      ]),
    ]),
  );
};

/** Milliseconds until numbers have run up to their new values. Then their gains appear. */
const COUNTED = 400;

interface Won<N extends string> {
  title: Piece;
  /** Stands in rays above the panel. */
  figure: Piece<N>;
  gains?: readonly N[];
  /** When there is something to celebrate, if that isn't always so. */
  shines?: Condition;
}

/** Presents what the player has won. */
export const won = <N extends string>(
  { title, figure, gains = [], shines }: Won<N>,
  about: Pieces<N>,
  steps: Pieces<N>,
): View => {
  const stars = sparks(240);
  const moves: Move[] = [
    { of: '光芒', ms: 250, scale: [0.3, 1], alpha: [0, 1], ease: 'quadOut' },
    { of: '光', ms: 500, scale: [0.4, 1], alpha: [0, 1], ease: 'quadOut' },
    { of: (figure as Child).name, ms: 300, scale: [0.4, 1], y: [60, 0], ease: 'backOut' },
    { of: '横幅', at: 60, ms: 240, scaleX: [0.5, 1], ease: 'backOut' },
    ...stars.moves,
    ...gains.map((of): Move => ({ of, at: COUNTED, ms: 150, alpha: [0, 1], scale: [1.8, 1] })),
  ];
  return view(
    { moves: { t0: moves, turn: [turning('光芒')] } },
    column({ width: 640, across: 'center' }, [
      tapArea('组件_通用_浮动界面标识', { width: 0, height: 0, pin: {} }),
      row({ width: 640, height: 430, on: 'panel.dark' }, [
        row({ pin: 0, shown: shines }, [
          skin('光芒', 'rays', { width: 960, height: 960, pin: { left: -160, top: -240 }, pivot: [0.5, 0.5] }),
          skin('光', 'light.glow', { width: 560, height: 460, pin: { left: 40, top: 40 }, pivot: [0.5, 0.5] }),
          ...stars.pieces,
        ]),
        figure,
        row({ width: 400, height: 80, along: 'center', pin: { left: 120, top: 0 }, on: 'panel.banner' }, [
          skin('横幅', 'panel.banner', { pin: 0, pivot: [0.5, 0.5] }),
          title,
        ]),
      ]),
      column({ skin: 'panel.frame', width: 540, pad: [36, 50, 36, 36], gap: 12, across: 'center' }, [
        ...about,
        row({ pad: [0, 8, 0, 0], gap: 16, along: 'center' }, steps),
      ]),
    ]),
  );
};
