import { column, motes, skin, view } from './blocks';
import type { Colour, View } from './blocks';

/** Behind the sign of land that is fought for, in whose middle it lies: each era adds light, and stars that rise from it. */
function halo(color: Colour, stars: number): View {
  const sparks = motes('星', { count: stars, width: 110, height: 60, by: [0, -58], ms: 2200, size: 22 });
  return view(
    {
      moves: {
        t0: [
          { of: '光', ms: 1100, scale: [0.8, 1.1], alpha: [0.5, 1], times: -1, yoyo: true, ease: 'sineInOut' },
          ...sparks.moves,
        ],
      },
      always: 't0',
    },
    column({ width: 0, height: 0 }, [
      skin('光', 'light.glow', { width: 200, height: 200, pin: { left: -100, top: -100 }, pivot: [0.5, 0.5], color }),
      ...sparks.pieces,
    ]),
  );
}

export default {
  地块_木头: halo('paperEdge', 2),
  地块_木石: halo('dust', 3),
  地块_石头: halo('light', 4),
  地块_大理石: halo('paper', 6),
  地块_黄金: halo('gold', 9),
};
