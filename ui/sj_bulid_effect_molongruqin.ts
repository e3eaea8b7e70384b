import { column, icon, skin, view } from './blocks';
import type { View } from './blocks';

/** Its shadow lies over a city, and it circles above. The place is the middle of the city's ground. */
const dragon = (cells: number): View =>
  view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { of: '龙', ms: 2200, x: [-50 * cells, 50 * cells], ease: 'sineInOut', times: -1, yoyo: true },
          { of: '龙', ms: 900, y: [-8, 8], ease: 'sineInOut', times: -1, yoyo: true },
          { of: '光', ms: 900, alpha: [0.9, 0.4], ease: 'sineInOut', times: -1, yoyo: true },
        ],
      },
      always: 't0',
    },
    column({ width: 128 * cells, height: 96 * cells }, [
      skin('光', 'light.ring', { pin: 0 }),
      icon('dragon', 64, { name: '龙', pin: { top: -70 }, pivot: [0.5, 0.5] }),
    ]),
  );

export default {
  com_molongruqin_zijicheng_1: dragon(1),
  com_molongruqin_zijicheng_2: dragon(2),
};
