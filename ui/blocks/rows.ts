import { column, icon, loader, pages, part, row, skin, text } from '../language';
import type { BoxOptions, ChildOptions, Condition, Icon, Page, Piece, Pieces } from '../language';
import { progress } from './bars';
import { button, round } from './buttons';
import { goods } from './goods';
import { portrait } from './people';

const 排名 = pages('排名', '其他', '1', '2', '3', '无');
const 奖牌 = pages('排名', '其他', '1', '2', '3');
const 自己 = pages('自己', '否', '是');

/** What the first three of a ranking have. */
export const rankMedal = (options?: ChildOptions): Piece<'组件_排名'> =>
  part(
    '组件_排名',
    row([
      skin('', 'rank.1', {
        shown: 奖牌('1', '2', '3'),
        when: [
          [奖牌('2'), { skin: 'rank.2' }],
          [奖牌('3'), { skin: 'rank.3' }],
        ],
      }),
    ]),
    options,
  );

/** Place, face, name and value of a player; `sign` tells what the value is. */
export const rankRow = (
  sign: Icon = 'power',
  options: BoxOptions = {},
): Piece<'组件_排名' | '文本_排名' | '组件_通用_头像' | '文本_名字' | '文本_描述' | '文本_数值'> =>
  row(
    {
      skin: 'row.odd',
      width: 604,
      height: 92,
      gap: 12,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [自己('是'), { skin: 'row.own' }],
      ],
      ...options,
    },
    [
      row({ width: 64, along: 'center' }, [
        rankMedal({ shown: 排名('1', '2', '3') }),
        text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
      ]),
      portrait('组件_通用_头像', 72),
      column({ grow: 1, gap: 2 }, [text('文本_名字', 'label'), text('文本_描述', 'note', '', { ink: 'inkSoft' })]),
      icon(sign, 34),
      text('文本_数值', 'label', '', { align: 'end' }),
    ],
  );

/** A player in a list; what follows the name stands at the right. */
export const playerRow = <N extends string>(right: Pieces<N>): Piece<N | '组件_通用_头像' | '文本_名字' | '文本_描述'> =>
  row({ skin: 'row.odd', width: 560, minHeight: 92, gap: 12, when: [[自己('是'), { skin: 'row.own' }]] }, [
    portrait('组件_通用_头像', 72),
    column({ grow: 1, gap: 4 }, [text('文本_名字', 'label'), text('文本_描述', 'note', '', { ink: 'inkSoft' })]),
    ...right,
  ]);

/** A way to get or to do something: picture, words, and the step at the right. */
export const wayRow = <N extends string>(step: Pieces<N>): Piece<N | 'icon' | 'title' | 'desc'> =>
  row({ skin: 'card.normal', width: 512, gap: 12 }, [
    loader('icon', 68),
    column({ grow: 1, gap: 2 }, [text('title', 'label'), text('desc', 'note', '', { ink: 'inkSoft', wrap: true })]),
    ...step,
  ]);

/** Opens and closes what follows it. The pages of `state` mean open and closed. */
export const fold = <N extends string>(
  name: N,
  state: { readonly each: readonly [Page, Page] },
  words = '',
  before: Pieces = [],
): Piece<N> =>
  part(
    name,
    row({ press: 'button.menu', height: 60, gap: 14 }, [
      ...before,
      text('title', 'heading', words, { grow: 1 }),
      icon('right', 30, { rotation: 90, when: [[state.each[1], { rotation: 0 }]] }),
    ]),
  );

const 类型 = pages('类型', '增益', '标题', '队列');

/** What makes the player stronger and by how much, or a title over such rows. */
export const bonusRow = (): Piece<'文本_描述' | '文本_数值' | '文本_标题'> =>
  row({ width: 510, minHeight: 48 }, [
    row({ skin: 'row.odd', grow: 1, gap: 12, shown: 类型('增益', '队列') }, [
      text('文本_描述', 'body', '', { grow: 1 }),
      text('文本_数值', 'label', '', { ink: 'good' }),
    ]),
    row({ skin: 'ribbon.sky', height: 56, grow: 1, along: 'center', shown: 类型('标题') }, [text('文本_标题', 'label')]),
  ]);

const 保护罩_开启 = pages('保护罩_开启', '未开启', '已开启');

/** The shield of the city: how long it lasts, and the way to one. */
export const shieldCard = (shown?: Condition): Piece<'文本' | '按钮_开启'> =>
  row({ skin: 'card.normal', gap: 14, shown }, [
    icon('peaceShield', 76, { when: [[保护罩_开启('未开启'), { alpha: 0.45 }]] }),
    column({ grow: 1, gap: 4 }, [
      text('', 'label', '和平护盾'),
      text('文本', 'body', '', { ink: 'inkSoft', when: [[保护罩_开启('已开启'), { ink: 'good' }]] }),
    ]),
    button('按钮_开启', 'smallPrimary', '开启'),
  ]);

/** What something is called and what it is, with a step where it can be changed. */
export const factRow = <N extends string, M extends string = never>(words: string, name: N, step: Pieces<M> = []): Piece<N | M> =>
  row({ skin: 'row.odd', minHeight: 50, gap: 12 }, [
    text('', 'note', words, { ink: 'inkSoft', width: 110 }),
    text(name, 'body', '', { grow: 1 }),
    ...step,
  ]);

/** How much the player has of what something costs, and the way to more. */
export const needRow = <N extends string>(name: N): Piece<N> => {
  const 足够 = pages('足够', '是', '否');
  return part(
    name,
    row({ skin: 'row.odd', height: 76, gap: 12 }, [
      goods('组件_通用_物品', 60),
      row({ grow: 1 }, [
        progress('进度条', 'leaf', { grow: 1, height: 34, other: [足够('否'), 'coral'] }),
        row({ pin: {}, on: 'panel.dark' }, [text('文本_拥有', 'number'), text('文本_需要', 'number')]),
      ]),
      round('按钮_获取', 'plus', { size: 52, shown: 足够('否') }),
    ]),
    { self: 'stretch' },
  );
};
