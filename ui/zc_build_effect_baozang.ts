import { burst, column, picture, skin, view } from './blocks';

// Relics: still locked, about to be opened, and won
export default {
  // On one cell
  com_baozang: column({ width: 128, height: 96 }, [
    picture('zc_build_effect_baozang/treasure', undefined, { scale: 0.6, pivot: [0.5, 0.5], pin: {} }),
  ]),
  com_baozang_02: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { of: '芒', ms: 6000, rotation: [0, 360], ease: 'linear' },
          { of: '光', ms: 1000, scale: [0.8, 1.1], times: 6, yoyo: true, ease: 'sineInOut' },
        ],
      },
      always: 't0',
    },
    column({ width: 160, height: 160 }, [
      skin('芒', 'rays', { width: 190, height: 190, pin: {} }),
      skin('光', 'light.glow', { width: 160, height: 120, pin: {} }),
    ]),
  ),
  com_baozang_03: burst({ reach: 130, ms: 650, stars: 12, rays: true }),
};
