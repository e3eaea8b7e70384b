import {
  burst,
  button,
  column,
  goods,
  heroTab,
  heroValues,
  icon,
  list,
  pages,
  part,
  popup,
  priceButton,
  progress,
  row,
  text,
} from '../blocks';
import type { Icon, Piece, Pieces } from '../blocks';

/**
 * With 无vip the card shows the note 文本_vip and no price; with vip it shows the price button and no
 * note. Way has no place for such a condition on its note, so the card is written out below with
 * the same skin, width and gap.
 */
const 状态 = pages('状态', '无vip', 'vip');

/** A way to books that are missing. */
const way = <N extends string, M extends string>(name: N, sign: Icon, words: string, desc: string, step: Pieces<M>): Piece<N> =>
  part(
    name,
    row({ skin: 'card.normal', width: 512, gap: 12 }, [
      icon(sign, 64),
      column({ grow: 1, gap: 2 }, [text('', 'label', words), text('', 'note', desc, { ink: 'inkSoft', wrap: true })]),
      ...step,
    ]),
  );

/**
 * 按钮_购买 occurs twice in the popup of sources, once in 组件_购买 and once in 组件_VIP, so it has to be
 * looked up through its part. The list of books is 172 high for cards of 168, and a change to the
 * cards' height needs the same change there.
 */
export default {
  组件_英雄_升级分页: heroTab(
    [
      row({ gap: 14 }, [
        text('文本_等级', 'huge', '', { minWidth: 70, align: 'center' }),
        column({ grow: 1, gap: 6 }, [
          text('文本_上限', 'note', '', { ink: 'inkSoft' }),
          progress('进度条_经验', 'grape', { title: 'valueAndMax' }),
        ]),
      ]),
      heroValues(),
      list('list', 'ui://hero/组件_英雄_经验书', { flow: 'row', gap: 12, height: 172, along: 'center', scroll: 'horizontal' }),
      text('', 'note', '点一下用一本，按住连续使用。', { ink: 'inkSoft', wrap: true, align: 'center' }),
    ],
    [button('按钮_升级', 'primary', '一键升级', { sign: 'growth', grow: 1, greys: true })],
  ),
  // Behind the hero who rises
  组件_英雄_升级特效: burst({ reach: 310, ms: 900, stars: 12, rays: true, color: 'brass' }),

  组件_英雄_经验书: column({ press: 'card', width: 184, height: 168, gap: 4, along: 'center', across: 'center' }, [
    goods('组件_通用_物品', 100),
    text('title', 'label', '', { ink: 'good' }),
  ]),

  组件_英雄_升级: popup('阅读经验书', { width: 580 }, [
    text('title', 'body', '', { wrap: true, align: 'center' }),
    row({ along: 'center', gap: 18 }, [
      text('文本_等级1', 'title'),
      icon('right', 40),
      text('文本_等级2', 'title', '', { ink: 'good' }),
    ]),
    list('list', 'ui://hero/组件_英雄_升级_行', { flow: 'row', gap: 12, height: 164, along: 'center', scroll: 'horizontal' }),
    row({ gap: 16, along: 'center' }, [button('按钮_取消', 'secondary', '取消'), button('按钮_确定', 'primary', '确定')]),
  ]),
  组件_英雄_升级_行: column({ width: 150, gap: 6, across: 'center', on: 'panel.popup' }, [
    goods('组件_通用_物品', 96),
    text('name', 'note', '', { width: 146, align: 'center' }),
    text('num', 'label'),
  ]),

  组件_英雄_升级材料: popup('获取经验书', { width: 580 }, [
    row({ gap: 16 }, [goods('组件_通用_物品', 96), text('文本_名字', 'heading', '', { grow: 1 })]),
    way('组件_购买', 'shop', '商店', '马上送到。', [priceButton('按钮_购买', 'smallPrimary')]),
    part(
      '组件_VIP',
      row({ skin: 'card.normal', width: 512, gap: 12 }, [
        icon('vip', 64),
        column({ grow: 1, gap: 2 }, [
          text('', 'label', 'VIP商店'),
          text('文本_vip', 'note', '', { ink: 'inkSoft', shown: 状态('无vip') }),
        ]),
        priceButton('按钮_购买', 'smallPrimary', undefined, { shown: 状态('vip') }),
      ]),
    ),
    way('组件_招募', 'recruit', '招募英雄', '经验书常常和英雄一起来。', [button('按钮_招募', 'small', '前往')]),
    way('组件_试炼场', 'defend', '试炼场', '每一关都有奖励。', [button('按钮_试炼场', 'small', '前往')]),
  ]),
};
