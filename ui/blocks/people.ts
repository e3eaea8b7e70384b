import { all, any, column, icon, loader, pages, part, row, text, use } from '../language';
import type { ChildOptions, Piece, Place } from '../language';

/** A player's face in the frame that he chose. */
export const portrait = <N extends string>(name: N, size: number, options?: ChildOptions): Piece<N> =>
  use(name, 'ui://common/组件_通用_玩家头像圆', { width: size, height: size, ...options });

/** Who somebody is, as `updatePlayerInfo` tells it. */
export const playerCard = (): Piece<'组件_玩家信息'> =>
  part(
    '组件_玩家信息',
    row({ skin: 'card.normal', gap: 18 }, [
      portrait('组件_通用_头像', 116),
      column({ grow: 1, gap: 6 }, [
        row({ gap: 10 }, [text('name', 'heading', '', { grow: 1 }), text('lv', 'label', '', { ink: 'inkSoft' })]),
        row({ gap: 8 }, [icon('league', 30), text('lm_name', 'body', '', { grow: 1 })]),
        row({ gap: 8 }, [icon('location', 30), text('area', 'body', '', { grow: 1 })]),
      ]),
    ]),
  );

/** The stars that a hero has earned. */
export const stars = (size: number, place?: Place): Piece => {
  const 星级 = pages('星级', '0', '1', '2', '3', '4', '5', '6');
  return row(
    { ...place, shown: 星级('1', '2', '3', '4', '5', '6') },
    星级.each.slice(1).map((_, i) => icon('favourite', size, { shown: any(...星级.each.slice(i + 1)) })),
  );
};

/** The same among all that he can earn. */
export const starsOf = (size: number, most = 5, place?: Place): Piece => {
  const 星级 = pages('星级', '0', '1', '2', '3', '4', '5', '6');
  const star = (i: number): Piece =>
    row([icon('favourite', size, { alpha: 0.3 }), icon('favourite', size, { pin: 0, shown: any(...星级.each.slice(i + 1)) })]);
  return row(
    place ?? {},
    Array.from({ length: most }, (_, i) => star(i)),
  );
};
const 类型 = pages('类型', '选择英雄', '英雄');
const 状态 = pages('状态', '空闲', '出征中');

/** Where a hero can be chosen. */
export const heroSlot = <N extends string>(name: N, size = 112, options?: ChildOptions): Piece<N> =>
  part(
    name,
    row({ width: size, height: size }, [
      part(
        '按钮_透明',
        row({ press: 'card', width: size, height: size, along: 'center' }, [
          icon('heroes', Math.round(size / 2), { alpha: 0.4 }),
        ]),
      ),
      use('组件_英雄', 'ui://common/组件_通用_英雄', {
        width: size,
        height: size,
        pin: {},
        touchable: false,
        shown: 类型('英雄'),
      }),
      row({ skin: 'pill', pad: 6, pin: { right: -8, bottom: -8 }, shown: all(类型('英雄'), 状态('出征中')) }, [
        icon('march', 26),
      ]),
    ]),
    options,
  );

/** A soldier. He stands around its place, which has no size. */
export const soldier = (): Piece<'icon'> => column({ width: 0, height: 0 }, [loader('icon', 96, { pin: {} })]);

/** Soldiers in a frame, `size` wide, in which code has them stand. */
export const troops = <N extends string>(name: N, size: number, options?: Place): Piece<N> =>
  row({ skin: 'cell.empty', width: size, ...options }, [
    use(name, 'ui://common/组件_通用_士兵', { scale: size / 160, pin: { left: size / 2, top: size * 0.66 } }),
  ]);
