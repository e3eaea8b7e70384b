import { column, loader, motes, part, picture, skin, view } from './blocks';
import type { Colour, View } from './blocks';

/** Rises from the box for ever. */
function sparks(count: number): View {
  const { moves, pieces } = motes('星', { count, width: 150, height: 60, by: [0, -80], ms: 2400, size: 20 });
  return view({ moves: { t0: moves }, always: 't0' }, column({ width: 0, height: 0 }, pieces));
}

/** A new era wraps up buildings. What is inside grows out of the box as the player opens it. */
const box = (color?: Colour, stars = 0): View =>
  view(
    {
      moves: {
        t0: [
          { of: '盒', ms: 120, rotation: [0, -4], ease: 'sineInOut' },
          { of: '盒', at: 120, ms: 120, rotation: [-4, 4], times: 3, yoyo: true, ease: 'sineInOut' },
          { of: '盒', at: 480, ms: 120, rotation: [4, 0], ease: 'sineInOut' },
          { of: '盒', at: 600, ms: 1400, scale: [1, 1] },
          // Closed again, if it was opened in an earlier use
          { of: '盒', alpha: [1, 1], y: [0, 0] },
          { of: 'loader', scale: [1, 1] },
        ],
        t1: [
          { of: '盒', ms: 120, scaleX: [1, 1.12], scaleY: [1, 0.85] },
          { of: '盒', at: 120, ms: 260, scale: [1, 1.5], alpha: [1, 0], y: [0, -40] },
          { of: '光', at: 100, ms: 400, scale: [0.3, 1.2], alpha: [1, 0] },
          { of: 'loader', at: 120, ms: 340, scale: [1, 3.33], ease: 'backOut' },
        ],
      },
      always: 't0',
    },
    column({ width: 256, height: 192 }, [
      loader('loader', undefined, { scale: 0.3, pin: {} }),
      skin('光', 'light.glow', { width: 380, height: 380, alpha: 0, pin: {}, color }),
      picture('zc_build_effect_shidailihe04/eraGift', undefined, { name: '盒', pin: {}, color }),
      ...(stars ? [part('', sparks(stars), { pin: {} })] : []),
    ]),
  );

export default {
  com_shidaishengjilihe04: box(),
  // Each era has its own paper
  com_2: box('paperEdge', 2),
  com_3: box('light', 4),
  com_4: box('paper', 6),
  com_5: box('gold', 9),
};
