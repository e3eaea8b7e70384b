import { column, icon, view } from '../blocks';

/** Milliseconds of a tap. */
const DOWN = 260;
const UP = 420;

export default {
  // Taps again and again; its place is the tip
  组件_引导手指: view(
    {
      pivot: [0.5, 0],
      anchor: true,
      moves: {
        t0: [
          { of: '手指', ms: DOWN, y: [18, 0], scale: [1.1, 0.95], ease: 'quadIn' },
          { of: '手指', at: DOWN, ms: UP, y: [0, 18], scale: [0.95, 1.1], ease: 'quadOut' },
        ],
      },
    },
    column({ width: 80, height: 80 }, [icon('finger', 80, { name: '手指' })]),
  ),
};
