/*
 * Builds two short effects for the city: a ribbon that pops up within 300 ms, rests until 1000 and
 * has faded by 1400, and a burst of stars and rays.
 */
import { burst, icon, row, text, view } from '../blocks';

export default {
  组件_升级等级_特效: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { ms: 300, scale: [0.4, 1], ease: 'backOut' },
          { at: 1000, ms: 400, alpha: [1, 0], y: [0, -50], ease: 'quadIn' },
        ],
      },
    },
    row({ skin: 'ribbon.gold', gap: 8, along: 'center' }, [icon('up', 34), text('文本_等级', 'label', '等级{level}')]),
  ),
  // A building that a new era has changed
  组件_建筑升级_特效: burst({ reach: 190, ms: 700, stars: 10, rays: true }),
};
