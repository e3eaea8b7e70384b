import {
  boxOffers,
  column,
  eventPage,
  icon,
  list,
  loader,
  pages,
  part,
  period,
  rewards,
  round,
  row,
  skin,
  text,
  view,
} from '../blocks';
import type { Move, Piece } from '../blocks';

const 是否购买 = pages('是否购买', '否', '是');

/** Stars that rise from the box: where they begin, and after how many milliseconds. */
const STARS = [
  { left: 214, at: 0 },
  { left: 282, at: 700 },
  { left: 350, at: 350 },
  { left: 246, at: 1050 },
  { left: 318, at: 1400 },
] as const;
const starOf = (i: number): string => `星${i}`;

/** The box floats, and something in it wants out. */
const stage = (): Piece =>
  part(
    '',
    view(
      {
        cut: true,
        moves: {
          t0: [
            { of: '盒', ms: 1800, y: [0, -14], rotation: [-3, 3], times: -1, yoyo: true, ease: 'sineInOut' },
            { of: '光', ms: 1800, alpha: [0.55, 1], times: -1, yoyo: true, ease: 'sineInOut' },
            ...STARS.map(({ at }, i): Move => ({
              of: starOf(i),
              at,
              ms: 2100,
              y: [0, -150],
              alpha: [1, 0],
              times: -1,
              ease: 'quadOut',
            })),
          ],
        },
        always: 't0',
      },
      row({ along: 'center' }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/night' }),
        skin('光', 'light.glow', { width: 380, height: 300, pin: {} }),
        ...STARS.map(({ left }, i) => icon('favourite', 34, { name: starOf(i), pin: { left, bottom: 40 } })),
        icon('magicBox', 176, { name: '盒', pin: {}, pivot: [0.5, 0.5] }),
      ]),
    ),
    { grow: 1, minHeight: 200, self: 'stretch' },
  );

export default {
  组件_活动_凯丽的魔盒: eventPage(
    '凯丽的魔盒',
    [period()],
    [
      column({ grow: 1 }, [stage(), round('按钮_概率', 'info', { pin: { right: 10, bottom: 10 } })]),
      list('list', 'ui://activityMagicInn/组件_魔盒内容', { gap: 8, scroll: false }),
      row({ shown: 是否购买('是') }, [column({ grow: 1 }, [boxOffers()])]),
    ],
    { height: 170, help: true },
  ),
  组件_魔盒内容: column({ skin: 'card.normal', gap: 8 }, [text('文本_描述', 'label', '', { wrap: true }), rewards('list', 84)]),
};
