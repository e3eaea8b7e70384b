import { column, icon, skin, view } from '../blocks';

const TAP = 420;

export default {
  // The finger that points at something: its tip lies where code places it
  组件_通用_手指: view(
    {
      anchor: true,
      moves: {
        t0: [
          { of: '环', ms: TAP * 2, scale: [0.2, 1], alpha: [1, 0], ease: 'quadOut', times: -1 },
          { of: '手指', ms: TAP, x: [10, 0], y: [12, 0], scale: [1.06, 0.94], ease: 'sineInOut', times: -1, yoyo: true },
        ],
      },
      always: 't0',
    },
    column({ width: 0, height: 0 }, [
      skin('环', 'light.ring', { width: 90, height: 90, pin: {} }),
      icon('finger', 84, { name: '手指', pin: { left: -14, top: -6 }, pivot: [0.5, 0.5] }),
    ]),
  ),
};
