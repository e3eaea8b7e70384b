import { column, picture, view } from './blocks';
import type { Move } from './blocks';

/** Packets: where they fall, when they begin in milliseconds, and how far they turn. */
const PACKETS = Array.from({ length: 14 }, (_, i) => ({
  name: `红包${i + 1}`,
  left: 20 + ((i * 239) % 560),
  at: (i * 83) % 900,
  turn: i % 2 ? 70 : -70,
}));

const HEIGHT = 1386;

export default {
  组件_特效_元旦活动_红包雨: view(
    {
      moves: {
        t0: PACKETS.map(({ at, name: of, turn }): Move => ({
          of,
          at,
          ms: 1100,
          y: [0, HEIGHT + 100],
          rotation: [0, turn],
          ease: 'quadIn',
        })),
      },
      always: 't0',
    },
    column(
      { width: 640, height: 1136 },
      PACKETS.map(({ left, name }) =>
        picture('activityNewYear2021/packet', undefined, { name, pin: { left, top: -90 }, pivot: [0.5, 0.5] }),
      ),
    ),
  ),
};
