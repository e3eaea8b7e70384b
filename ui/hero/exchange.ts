/*
 * Lays out the popup that breaks books down into something else, and the list in which skills are
 * exchanged, whose rows are a component of their own, addressed by its exported key.
 */
import { button, chooser, column, goods, icon, list, loader, part, popup, row, text } from '../blocks';
import type { Piece } from '../blocks';

/**
 * Both cards hold the same inner names, so a text is found through its part, 分解道具 or 获得道具.
 */
const side = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 200, gap: 8, across: 'center' }, [
      goods('组件_通用_物品', 104),
      text('组件_名字', 'note', '', { wrap: true, align: 'center' }),
    ]),
  );

/**
 * Shared so that the two buttons split the row evenly.
 */
const BUTTON = { grow: 1 };

/**
 * The exchange button is put together by hand, since it carries a loaded picture and a number.
 */
export default {
  组件_英雄_分解碎片: popup('分解技能书', { width: 580, gap: 20 }, [
    row({ gap: 10, along: 'center' }, [side('分解道具'), icon('right', 44), side('获得道具')]),
    row({ along: 'center' }, [chooser()]),
    row({ gap: 16 }, [button('按钮_取消', 'secondary', '取消', BUTTON), button('按钮_确定', 'primary', '确定', BUTTON)]),
  ]),

  组件_英雄_技能兑换: popup('技能兑换', { width: 590 }, [
    text('title', 'body', '', { ink: 'inkSoft', wrap: true, align: 'center' }),
    list('list', 'ui://hero/组件_英雄_技能兑换_行', { gap: 8, maxHeight: 660, tall: true, scroll: 'vertical' }),
  ]),
  组件_英雄_技能兑换_行: row({ skin: 'card.normal', gap: 12 }, [
    goods('组件_通用_物品', 76),
    column({ grow: 1, gap: 2 }, [text('title', 'label'), text('content', 'note', '', { ink: 'inkSoft', wrap: true })]),
    part(
      '按钮_确定',
      row({ press: 'button.smallPrimary', height: 56, minWidth: 116, gap: 6, along: 'center' }, [
        loader('resIcon', 34),
        text('exNum', 'small'),
      ]),
    ),
  ]),
};
