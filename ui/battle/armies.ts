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

/** A number that springs off whoever is hit, hangs in the air and rises. A heavy one comes down on him first. */
const flying = (content: Piece, isHeavy = false): View =>
  view(
    {
      moves: {
        t0: [
          // Unseen until its turn comes
          { of: '组件_飘字', ms: 30, alpha: [0, 1] },
          { of: '组件_飘字', ms: 110, scale: isHeavy ? [2.6, 0.9] : [0.3, 1.25], ease: isHeavy ? 'quadIn' : 'quadOut' },
          { of: '组件_飘字', at: 110, ms: 130, scale: isHeavy ? [0.9, 1.15] : [1.25, 1], ease: 'backOut' },
          { of: '组件_飘字', ms: 180, y: [16, -22], ease: 'backOut' },
          { of: '组件_飘字', at: 420, ms: 380, y: [-22, -78], ease: 'quadIn' },
          { of: '组件_飘字', at: 600, ms: 200, alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 0, height: 0 }, [part('组件_飘字', content, { pin: { top: CHEST }, pivot: [0.5, 0.5] })]),
  );

const number = (font: typeof WHITE | typeof GOLD, size: number): Piece<'font_hp'> => digits('font_hp', font, '', { size });
const said = (words: string): Piece => text('', 'label', words, { on: 'bar.track' });

export default {
  /** Points at the army that acts. */
  组件_部队出击箭头: view(
    {
      moves: {
        t0: [
          { of: '箭头', ms: 140, y: [-30, 0], times: 4, yoyo: true, ease: 'sineInOut' },
          { of: '箭头', at: 460, ms: 100, alpha: [1, 0] },
        ],
      },
    },
    column({ width: 0, height: 0 }, [icon('down', 64, { name: '箭头', pin: { left: -32, top: -240 } })]),
  ),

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

  组件_飘字_hp: flying(row([number(WHITE, 34)])),
  组件_飘字_hp_燃烧: flying(row([icon('burning', 34), number(WHITE, 30)])),
  组件_飘字_hp_暴击: flying(column({ across: 'center' }, [said('暴击'), number(GOLD, 46)]), true),
  组件_飘字_hp_闪避: flying(column({ across: 'center' }, [said('闪避'), number(WHITE, 30)])),
  组件_飘字_hp_暴击_闪避: flying(column({ across: 'center' }, [said('闪避'), number(GOLD, 38)])),
};
