import { HERO_VALUES, PROWESS, button, column, heroStars, icon, popup, row, text } from './blocks';
import type { Icon, Piece } from './blocks';

const OK = row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]);

/** What soldiers of his army get at least, and how that grows. */
const soldierValue = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  row({ skin: 'row.odd', minHeight: 48, gap: 10 }, [
    icon(sign, 30),
    text('', 'body', words, { grow: 1 }),
    text(name, 'body', '{sta} + 每级{per} = {num}'),
  ]);

export default {
  组件_英雄_加成属性: popup('详细属性', { width: 600, gap: 10 }, [
    row({ gap: 12 }, [
      text('name', 'heading', '', { grow: 1 }),
      heroStars(28),
      row({ gap: 4 }, [text('', 'label', 'Lv.'), text('文本_等级', 'label')]),
    ]),
    ...HERO_VALUES.map(([key, sign, words]) =>
      row({ skin: 'card.normal', gap: 12 }, [
        icon(sign, 48),
        column({ grow: 1, gap: 2 }, [
          row({ gap: 8 }, [
            text('', 'label', words),
            text(key, 'label', '', { grow: 1 }),
            text(`${key}_add`, 'label', '', { ink: 'good' }),
          ]),
          text(`${key}_desc`, 'note', '', { ink: 'inkSoft', wrap: true }),
        ]),
      ]),
    ),
    soldierValue('atk_add_s', 'weapon', '固定攻击'),
    soldierValue('life_add_s', 'healed', '固定生命'),
    OK,
  ]),

  组件_英雄_攻略描述: popup('英雄故事', { width: 580 }, [
    row({ skin: 'panel.parchment' }, [text('text1', 'body', '', { grow: 1, wrap: true })]),
    row({ gap: 12 }, [icon('tasks', 48), text('text2', 'body', '', { grow: 1, wrap: true })]),
    OK,
  ]),

  组件_英雄_加成属性描述: popup('属性说明', { width: 580, gap: 12 }, [
    ...[...HERO_VALUES, PROWESS].map(([key, sign, words]) =>
      row({ skin: 'card.normal', gap: 12 }, [
        icon(sign, 48),
        column({ grow: 1, gap: 2 }, [text('', 'label', words), text(key, 'note', '', { ink: 'inkSoft', wrap: true })]),
      ]),
    ),
    OK,
  ]),
};
