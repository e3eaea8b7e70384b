import { icon, pages, part, picture, rectangle, row, tapArea, text, view } from '../blocks';
import type { Icon, Piece, ViewOptions } from '../blocks';

/** Of the area that stands for the whole world. */
export const MAP = { width: 180, height: 116 } as const;

/** Something on the map, with its middle on the place that code gives it; `x` and `y` are shares of the map. */
const marker = <N extends string>(name: N, mark: Icon, size: number, x: number, y: number): Piece<N> =>
  icon(mark, size, {
    name,
    pivot: [0.5, 0.5],
    anchor: true,
    pin: { left: x * MAP.width - size / 2, top: y * MAP.height - size / 2 },
  });

export const miniMap = row(MAP, [
  text('文本_服务器', 'note', '', { ink: 'inkSoft', maxWidth: MAP.width, pin: { bottom: -4 } }),
  tapArea('按钮_透明', { pin: 0 }),
  // Launch towns, the capital and forts
  marker('t1', 'watchTower', 17, 0.38, 0.42),
  marker('t2', 'watchTower', 17, 0.63, 0.42),
  marker('t3', 'watchTower', 17, 0.38, 0.58),
  marker('t4', 'watchTower', 17, 0.63, 0.58),
  marker('t5', 'castle', 30, 0.5, 0.5),
  marker('t6', 'wall', 17, 0.5, 0.2),
  marker('t7', 'wall', 17, 0.76, 0.5),
  marker('t8', 'wall', 17, 0.5, 0.8),
  marker('t9', 'wall', 17, 0.25, 0.5),
  marker('自己', 'city', 26, 0.2, 0.28),
  // What is on screen is a small part of the world: the line lies around it
  part('范围', row({ width: 14, height: 14 }, [rectangle('', { line: 3, lineColor: 'bad', corner: 6, pin: -9 })]), {
    pin: { left: 29, top: 25 },
    touchable: false,
  }),
]);

/** Its place is that of its middle. */
const MARKER = { pivot: [0.5, 0.5], anchor: true } satisfies ViewOptions;

const 状态 = pages('状态', '可领取', '被领取');

export default {
  组件_空投: view(
    { ...MARKER, moves: { t0: [{ of: '箱子', ms: 350, scale: [0.3, 1], ease: 'backOut' }] } },
    row({ width: 22, height: 22 }, [
      icon('chestGold', 22, { name: '箱子', pivot: [0.5, 0.5], when: [[状态('被领取'), { icon: 'chestWood', alpha: 0.6 }]] }),
    ]),
  ),
  组件_雷达巨龙: view(
    {
      ...MARKER,
      moves: { t0: [{ of: '龙', ms: 500, scaleX: [1, 0.8], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    row({ width: 34, height: 34 }, [picture('worldMinMap/dragon', 34, { name: '龙', pivot: [0.5, 0.5] })]),
  ),
};
