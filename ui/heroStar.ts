import {
  HERO_VALUES,
  PROWESS,
  button,
  chooser,
  column,
  goods,
  icon,
  list,
  pages,
  part,
  popup,
  progress,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Piece, View } from './blocks';

const 升星 = pages('升星', 'yes', 'no');
const 勾选 = pages('勾选', '不勾选', '勾选');

/** A hero with his stars, and how far he is on the way to the next one. */
const hero = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 200, gap: 8, across: 'center', on: 'panel.popup' }, [
      use('组件_英雄_头像', 'ui://common/组件_通用_英雄', { width: 132, height: 132 }),
      text('title', 'label'),
      progress('组件_进度条', 'marigold', { max: 5, width: 170 }),
    ]),
    { pivot: [0.5, 0.5] },
  );

const compare: View = view(
  {
    moves: {
      t0: [
        { of: '光芒', ms: 500, scale: [0.2, 1], alpha: [0, 1], rotation: [-40, 0], ease: 'cubicOut' },
        { of: '组件_英雄图标2', at: 120, ms: 360, scale: [0.3, 1], ease: 'backOut' },
      ],
    },
  },
  popup('升星成功', { width: 600 }, [
    row({ along: 'between' }, [
      hero('组件_英雄图标1'),
      icon('right', 56),
      column([skin('光芒', 'rays', { width: 232, height: 232, pin: {}, pivot: [0.5, 0.5] }), hero('组件_英雄图标2')]),
    ]),
    column(
      { gap: 6 },
      [...HERO_VALUES, PROWESS].map(([key, sign, words]) =>
        row({ skin: 'row.odd', height: 46, gap: 10 }, [
          icon(sign, 30),
          text('', 'body', words, { grow: 1 }),
          text(`${key}_1`, 'label', '', { ink: 'inkSoft', width: 90, align: 'end' }),
          icon('right', 22),
          text(`${key}_2`, 'label', '', { ink: 'good', width: 90, align: 'end' }),
        ]),
      ),
    ),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),
);

/** Fragments with their name. */
const fragments = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 180, gap: 6, across: 'center', on: 'panel.popup' }, [
      goods('组件_通用_物品', 108),
      part('组件_名字', column([text('title', 'label', '', { maxWidth: 180 })])),
    ]),
  );

/** Fills in how many are missing for something. */
const shortcut = <N extends string, M extends string>(name: N, words: M, designed: string): Piece<N | M> =>
  row({ gap: 10 }, [
    part(
      name,
      view(
        { as: { kind: 'button' } },
        row({ pad: 8 }, [skin('', 'checkbox.off', { when: [[勾选('勾选'), { skin: 'checkbox.on' }]] })]),
      ),
    ),
    text(words, 'body', designed, { grow: 1 }),
  ]);

export default {
  组件_英雄_升星属性对比: compare,

  组件_英雄_碎片兑换: popup('兑换碎片', { width: 600 }, [
    row({ along: 'center', gap: 20 }, [fragments('组件_万能碎片图标'), icon('right', 48), fragments('组件_英雄碎片图标')]),
    text('文本_拥有数', 'note', '你有{count}个{name}', { ink: 'inkSoft', align: 'center' }),
    chooser(),
    column({ gap: 2, shown: 升星('yes') }, [
      shortcut('按钮_通用_勾选1', 'title1', '升到下一阶还差{num}个'),
      shortcut('按钮_通用_勾选2', 'title2', '升到下一星还差{num}个'),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '兑换')]),
  ]),

  组件_英雄_碎片来源: popup('碎片来源', { width: 580 }, [
    list('list', 'ui://heroStar/组件_英雄_碎片来源_行', { gap: 10, maxHeight: 480, scroll: 'vertical' }),
    row({ along: 'center' }, [button('按钮_确定', 'secondary', '关闭')]),
  ]),
  组件_英雄_碎片来源_行: row({ press: 'card', width: 512, gap: 14 }, [
    goods('组件_通用_物品', 72),
    text('title', 'label', '', { grow: 1 }),
    icon('right', 36),
  ]),
};
