import { column, digits, icon, pages, part, row, skin, text, view } from '../blocks';
import type { Piece, View } from '../blocks';

const WHITE = 'ui://krogau3kn058nbhp5';
const GOLD = 'ui://krogau3kx016nbhzp';

const boss = pages('boss', '否', '是');
const 世界boss = pages('世界boss', '否', '是');

/** Below the feet of an army, which stands at the place of the view. */
const BELOW = 14;
const lying = (width: number, top = BELOW) => ({ width, pin: { left: -width / 2, top } });

/** What is left of an army. The number is no title of the bar, which runs to its new length. */
const life = (filling: 'leaf' | 'coral'): Piece =>
  column({ width: 0, height: 0 }, [
    part(
      '进度条_HP',
      row({ skin: 'bar.track', height: 28, along: 'center' }, [
        part('条', view({ as: { kind: 'progress' } }, row([skin('fill', `bar.fill.${filling}`, { pin: 0 })])), { pin: 3 }),
        digits('title', WHITE, '', { size: 20 }),
      ]),
      {
        ...lying(96),
        when: [
          [boss('是'), lying(170, 36)],
          [世界boss('是'), lying(230, 36)],
        ],
      },
    ),
  ]);

/** The middle of an army's body, where it is hit. */
const CHEST = -64;

/** A number that springs off whoever is hit, and rises. */
const flying = (content: Piece, strength: number): View =>
  view(
    {
      moves: {
        t0: [
          { of: '组件_飘字', ms: 160, scale: [0.4, strength], ease: 'backOut' },
          { of: '组件_飘字', at: 160, ms: 640, y: [0, -62], ease: 'quadOut' },
          { of: '组件_飘字', at: 560, ms: 240, alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 0, height: 0 }, [part('组件_飘字', content, { pin: { top: CHEST }, pivot: [0.5, 0.5] })]),
  );

const number = (font: typeof WHITE | typeof GOLD, size: number): Piece<'font_hp'> => digits('font_hp', font, '', { size });
const said = (words: string): Piece => text('', 'label', words, { on: 'bar.track' });

export default {
  // On the side of the attackers, and of the defenders
  组件_士兵_进度条_蓝: life('leaf'),
  组件_士兵_进度条: life('coral'),

  /** How many armies of a place are still to fight. */
  组件_士兵_数量: column({ width: 0, height: 0 }, [
    row({ gap: 2, pin: { left: 30, top: -16 } }, [
      icon('infantry', 24),
      text('count', 'number', '', { on: 'bar.track', whole: true }),
    ]),
  ]),

  组件_飘字_hp: flying(row([number(WHITE, 34)]), 1),
  组件_飘字_hp_暴击: flying(column({ across: 'center' }, [said('暴击'), number(GOLD, 46)]), 1.15),
  组件_飘字_hp_闪避: flying(column({ across: 'center' }, [said('闪避'), number(WHITE, 30)]), 1),
  组件_飘字_hp_暴击_闪避: flying(column({ across: 'center' }, [said('闪避'), number(GOLD, 38)]), 1),
};
