import { column, icon, loader, pages, part, row, text } from '../language';
import type { ChildOptions, Page, Piece, Pieces } from '../language';
import { badge } from './signs';

const 未开启 = pages('未开启', '否', '是');

/** Heights of what the page of a hero has at its lower edge: the paper of its tabs, and the steps below them. */
export const HERO_BOARD = 424;
export const HERO_STEPS = 106;

/** Room that the page itself takes for its own steps, left of the tab's. */
const OWN_STEPS = 372;

/**
 * A page of a hero's tabs. It lies over his page as a whole and leaves his picture free. `steps` stand below the paper, right
 * of those that take equipment off and put it on.
 */
export const heroTab = <N extends string, M extends string = never>(content: Pieces<N>, steps: Pieces<M> = []): Piece<N | M> =>
  column({ width: 640, height: 1136, along: 'end' }, [
    column({ height: HERO_BOARD, pad: [22, 14], gap: 10, on: 'panel.board' }, content),
    row({ height: HERO_STEPS, pad: [OWN_STEPS, 16, 16, 10], gap: 10, along: 'end', on: 'panel.footer' }, steps),
  ]);

/** Whom a hero leads, and his name, as `loadHeroNameAndType` tells them. */
export const heroSign = (): Piece<'组件_英雄_名字类型'> => {
  const type = pages('type', '1', '2', '3', '4');
  return part(
    '组件_英雄_名字类型',
    row({ gap: 10, along: 'center', on: 'panel.board' }, [
      icon('infantry', 40, {
        when: [
          [type('2'), { icon: 'siege' }],
          [type('3'), { icon: 'archers' }],
          [type('4'), { icon: 'support' }],
        ],
      }),
      text('文本_名字', 'title', '{name}'),
    ]),
  );
};

/** Whom a hero leads. */
export const profession = (size: number, options?: ChildOptions): Piece<'组件_英雄_职业'> =>
  part(
    '组件_英雄_职业',
    column({ width: size, height: size }, [
      loader('属性图标背景', undefined, { pin: 0 }),
      loader('属性图标', Math.round(size * 0.76), { pin: {} }),
    ]),
    options,
  );

/** A tab on the edge of a board; `chosen` is the page of the view around it on which it is shown. */
export const boardTab = <N extends string>(name: N, chosen: Page, words = ''): Piece<N> =>
  part(
    name,
    column({ height: 56 }, [
      row({ press: 'tab', height: 53, along: 'center', when: [[chosen, { skin: 'tab.selected', height: 56 }]] }, [
        text('title', 'label', words),
      ]),
      icon('lock', 28, { pin: { right: -4, top: -13 }, shown: 未开启('是') }),
      badge(),
    ]),
    { grow: 1 },
  );
