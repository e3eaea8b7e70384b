import { pages, part, rectangle, row, skin, view } from '../language';
import type { Piece, View } from '../language';

/** Milliseconds in which a light fades. */
const FADES = 280;

/** A place that a running light comes to: "t2" lights it up, and "t1" lets it fade once the light has gone on. */
export const lightPlace = <N extends string>(width: number, height: number, content: Piece<N>): View => {
  const 亮 = pages('亮', '否', '是');
  return view(
    {
      moves: {
        t1: [
          { of: '光', ms: FADES, alpha: [1, 0] },
          { of: '框', ms: FADES, alpha: [1, 0] },
          { at: FADES, page: 亮('否') },
        ],
        t2: [
          { page: 亮('是') },
          { of: '光', ms: 80, alpha: [0.7, 1] },
          { of: '框', ms: 80, alpha: [0.9, 1] },
          { of: '内容', ms: 160, scale: [1.1, 1], ease: 'backOut' },
        ],
      },
    },
    row({ width, height }, [
      skin('光', 'light.glow', { pin: -34, shown: 亮('是') }),
      part('内容', content, { pin: 0, pivot: [0.5, 0.5] }),
      rectangle('框', { fillAlpha: 0, line: 6, lineColor: 'brass', corner: 18, pin: -3, shown: 亮('是') }),
    ]),
  );
};
