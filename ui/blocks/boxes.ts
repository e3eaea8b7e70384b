import { column, list, loader, part, row, skin, text, view } from '../language';
import type { Piece, Pieces } from '../language';
import { rewards } from './goods';

const effects = <N extends string>(words: string, name: N): Piece<N> =>
  column({ grow: 1, gap: 4 }, [text('', 'note', words), list(name, 'ui://common/组件_通用_皮肤加成', { gap: 2, scroll: false })]);

/** Light that breathes behind what is advertised. */
const shine = () =>
  view(
    {
      moves: { t0: [{ of: '光', ms: 1400, alpha: [0.5, 1], scale: [0.88, 1.08], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
    },
    row([skin('光', 'light.glow', { width: 330, height: 330, pivot: [0.5, 0.5] })]),
  );

/** A skin with what it does for its owner. `beside` stands behind its name, `behind` below all. */
export const skinOnSale = <N extends string = never, M extends string = never>(
  behind: Pieces<M>,
  beside: Pieces<N> = [],
): Piece<N | M | 'icon' | '文本_皮肤' | 'listOwn' | 'listUse'> =>
  row({ grow: 1, minHeight: 230, pad: 14, gap: 12 }, [
    ...behind,
    row({ width: 230, height: 230, along: 'center', self: 'center' }, [
      part('', shine(), { pin: {} }),
      loader('icon', [230, 220]),
    ]),
    column({ skin: 'panel.dark', grow: 1, gap: 8, self: 'center' }, [
      row({ gap: 10 }, [text('文本_皮肤', 'heading', '', { grow: 1 }), ...beside]),
      effects('拥有时', 'listOwn'),
      effects('使用时', 'listUse'),
    ]),
  ]);

/** What is in every box, and what else there may be in it, in so many lines. `caption` stands above the first. */
export const boxContents = (lines: 1 | 2, caption?: string): Pieces<'列表_必得' | '文本_必得' | '按钮_概率' | 'list'> => [
  row({ skin: 'card.selected', gap: 14 }, [
    rewards('列表_必得', 84, { width: 84 }),
    column({ grow: 1, gap: 4 }, [caption && text('', 'note', caption), text('文本_必得', 'label', '', { wrap: true })]),
  ]),
  column({ skin: 'card.normal', gap: 10 }, [
    row({ height: 50 }, [
      text('', 'label', '另外随机获得一件', { grow: 1 }),
      part('按钮_概率', row({ press: 'button.help' }, []), { pin: { right: 0 } }),
    ]),
    list('list', 'ui://common/组件_通用_物品', {
      columns: 5,
      cell: 96,
      gap: 14,
      lineGap: 14,
      height: lines * 110 - 14,
      scroll: 'vertical',
    }),
  ]),
];

const offer = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ press: 'button.primary', height: 92, along: 'center', across: 'center' }, [
      text('title', 'small'),
      text('文本_需要数量', 'button'),
    ]),
    { grow: 1 },
  );

/** Sells them in three sizes. */
export const boxOffers = (): Piece<'按钮_购买1' | '按钮_购买2' | '按钮_购买3'> =>
  row({ gap: 12 }, [offer('按钮_购买1'), offer('按钮_购买2'), offer('按钮_购买3')]);
