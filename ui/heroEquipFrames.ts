import { column, icon, rectangle, view } from './blocks';
import type { Colour, Package } from './blocks';

/** By quality. */
const COLOURS: readonly Colour[] = ['paper', 'good', 'link', 'brass', 'gold'];

const SIZE = 92;

/** Glows around equipment that does more than its single pieces. */
const glowing = (color: Colour): Package => ({
  组件_特效: view(
    {
      always: 't0',
      moves: {
        t0: [
          { of: '光', ms: 1600, alpha: [0.35, 1], yoyo: true, times: -1, ease: 'sineInOut' },
          { of: '星', ms: 1600, scale: [0.2, 1], alpha: [0, 1], yoyo: true, times: -1, ease: 'sineInOut' },
        ],
      },
    },
    column({ width: SIZE, height: SIZE }, [
      rectangle('光', { line: 5, lineColor: color, corner: 20, pin: -4 }),
      icon('favourite', 24, { name: '星', pin: { right: -8, top: -8 }, pivot: [0.5, 0.5] }),
    ]),
  ),
});

export const packages = Object.fromEntries(COLOURS.map((color, i) => [`effect_heroEquipKuang${i + 1}`, glowing(color)]));
