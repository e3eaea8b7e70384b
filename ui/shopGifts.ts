/*
 * Lays out the gift packs: a full screen for the level pack, two offers in the shop, and the
 * special gifts with their list, sale and recommendation. They share the contents list, the mark
 * for what is sold out and the row of gifts for allies. One pack layout serves as the cell of two
 * lists and is also placed whole inside the recommendation. States decide whether a price, the
 * sold out mark or neither is shown.
 */
import {
  button,
  column,
  contents,
  countdown,
  endsIn,
  fullScreen,
  goods,
  halfFigure,
  icon,
  list,
  loader,
  notch,
  offered,
  pages,
  part,
  rich,
  round,
  row,
  skin,
  struck,
  tapArea,
  text,
  use,
} from './blocks';
import type { Condition } from './blocks';

/**
 * In a pack this shows the badge with the percentage. In the daily offer it shows the row with
 * 文本_标题 instead.
 */
const 折扣 = pages('折扣', '否', '是');
/**
 * For the pack. The daily offer has a state of the same name with other values, 否 and 是, so the
 * two constants cannot stand in for each other.
 */
const 联盟礼物 = pages('联盟礼物', '无', '有');
// Of the daily pack
const 有联盟礼物 = pages('联盟礼物', '否', '是');
/**
 * 是 shows the price button and 否 the sold out mark in its place. 隐藏 matches neither condition, so
 * a pack can be shown without a purchase of its own, as when another button beside it does the
 * buying.
 */
const 购买按钮 = pages('购买按钮', '是', '否', '隐藏');
/**
 * Hides just the count of purchases. The column around it stays and keeps growing, so the button
 * remains at the right end of the row.
 */
const 显示限购 = pages('显示限购', '是', '否');
/**
 * With 是 the merchant above the sale is hidden, which gives his 340 pixels to a longer list.
 */
const 多行 = pages('多行', '否', '是');
/**
 * 否 greys the button for the free supplies but leaves it in place.
 */
const 可领取 = pages('可领取', '否', '是');

/**
 * For the daily offer, which has two cases where 购买按钮 has three.
 */
const 购买 = pages('购买', '是', '否');

/**
 * The condition comes from the caller, because the daily offer asks 购买 and the packs ask 购买按钮.
 */
const soldOut = (shown: Condition) =>
  row({ height: 56, gap: 6, shown }, [icon('check', 30), text('', 'label', '已售罄', { ink: 'inkSoft' })]);

/** What others have of a purchase. */
const forAllies = <N extends string>(name: N, shown: Condition) =>
  part(name, row({ gap: 8 }, [text('', 'note', '盟友各得', { ink: 'inkSoft' }), goods('组件_通用_物品', 64)]), { shown });

/** A pack, with all that is in it. */
const pack = column({ skin: 'card.normal', gap: 8 }, [
  row({ gap: 12 }, [
    loader('icon', 76),
    column({ grow: 1, gap: 2 }, [
      text('文本_名字', 'heading'),
      text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
      countdown(),
    ]),
    part(
      '组件_折扣',
      row({ skin: 'badge.count', pad: [14, 5], gap: 4 }, [
        text('', 'small', '省'),
        row([text('文本_折扣', 'small'), text('', 'small', '%')]),
      ]),
      { shown: 折扣('是'), self: 'start' },
    ),
  ]),
  contents('list', { along: 'start' }),
  row({ gap: 12 }, [
    column({ grow: 1 }, [rich('文本_限购', 'note', '已购{count}/{max}', { shown: 显示限购('是') })]),
    forAllies('组件_宝箱', 联盟礼物('有')),
    button('按钮_购买', 'smallPrimary', '', { width: 170, shown: 购买按钮('是') }),
    soldOut(购买按钮('否')),
  ]),
]);

/**
 * The level pack builds its own screen of 640 by 1136. Its title banner is 76 high and pinned at
 * -34, so it rises 34 above the frame and covers 42 inside it; the frame's padding of 64 keeps the
 * first row clear of it. 组件_通用_全屏界面标识 has no size and takes no room, so it matters by its name. In
 * specialGift, two lists and the recommendation point to 组件_礼包 by address, and a change to that
 * pack shows in all three.
 */
export const packages = {
  rechargeLevel: {
    组件_限时等级礼包: column({ width: 640, height: 1136, on: 'panel.dark' }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
      tapArea('组件_通用_全屏界面标识', { width: 0, height: 0, pin: {} }),
      notch(),
      row({ height: 76, pad: [12, 8] }, [round('按钮_返回', 'left')]),
      column({ grow: 1, along: 'end', across: 'center' }, [halfFigure('icon', 500)]),
      column({ pad: [14, 0, 14, 28] }, [
        column({ skin: 'panel.frame', pad: [30, 64, 30, 34], gap: 16, across: 'center' }, [
          endsIn(),
          contents('list', { self: 'stretch' }),
          skin('', 'divider', { height: 14, self: 'stretch' }),
          part(
            '按钮_购买',
            column({ press: 'button.primary', width: 380, height: 104, along: 'center', across: 'center', gap: 2 }, [
              row({ gap: 8 }, [text('', 'number', '单买共需'), struck('文本_原价')]),
              text('文本_现价', 'title'),
            ]),
          ),
          row({ skin: 'panel.banner', height: 76, minWidth: 380, along: 'center', pin: { top: -34 } }, [
            text('文本_标题', 'title'),
          ]),
        ]),
      ]),
    ]),
  },

  shopRecommend: {
    组件_商店_每日: offered(halfFigure('icon4'), '每日好礼', [
      row({ along: 'center', shown: 折扣('是') }, [text('文本_标题', 'heading')]),
      endsIn(),
      contents('list'),
      row({ along: 'center' }, [forAllies('组件_通用_物品', 有联盟礼物('是'))]),
      row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 280, shown: 购买('是') }), soldOut(购买('否'))]),
    ]),
  },

  shopSpacialGift: {
    组件_商店_通用特殊礼包: offered(halfFigure('icon4'), '限时礼包', [
      row({ gap: 10, along: 'center' }, [loader('iconTitle', 52), text('文本_标题', 'heading')]),
      endsIn(),
      contents('list'),
      row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 280 })]),
    ]),
  },

  specialGift: {
    组件_特惠礼包: fullScreen('特惠礼包', [
      column({ pad: [16, 12, 16, 0] }, [
        part(
          '组件_物资补给',
          row({ skin: 'panel.parchment', gap: 16 }, [
            goods('组件_通用_物品', 88),
            column({ grow: 1, gap: 4 }, [
              text('', 'heading', '免费补给'),
              text('', 'note', '每隔几小时就有一份', { ink: 'inkSoft', wrap: true }),
            ]),
            button('按钮_领取', 'claim', '', {
              width: 210,
              when: [[可领取('否'), { greyed: true }]],
            }),
          ]),
        ),
      ]),
      list('list', 'ui://specialGift/组件_礼包', { grow: 1, gap: 12, pad: [16, 12] }),
    ]),
    组件_礼包: pack,
    // A single pack leaves room for the merchant
    组件_限时特卖: offered(halfFigure('', 340, { shows: 'halves/merchant', shown: 多行('否') }), '限时特卖', [
      list('list', 'ui://specialGift/组件_礼包', { gap: 12, pad: [0, 4], maxHeight: 860, tall: true, scroll: 'vertical' }),
    ]),
    组件_推荐礼包: offered(halfFigure('', 340, { shows: 'halves/merchant' }), '为你推荐', [
      use('组件_礼包', 'ui://specialGift/组件_礼包', { self: 'stretch' }),
      row({ along: 'center' }, [rich('文本_限购', 'label', '还可购买{count}次')]),
      row({ along: 'center' }, [
        button('按钮_购买', 'primary', '', { width: 280, shown: 购买按钮('是') }),
        soldOut(购买按钮('否')),
      ]),
    ]),
  },
};
