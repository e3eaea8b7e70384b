/*
 * Lays out the week card as a shop tab and the month card as a full screen, from the same three
 * helpers: the merchant with a panel of words, a row of gifts, and the step for today. The step
 * follows 状态, so both pages go through the same four cases. The month card adds a calendar and a
 * list of effects, whose cells stand beside it in the same package.
 */
import { button, column, fullScreen, goods, icon, list, loader, pages, priceButton, row, tabPage, text } from './blocks';
import type { Pieces } from './blocks';

/**
 * 未购买 leaves just the buy button. 可领取 shows the days left and the claim button, and 已领取 the days
 * left and the check. 最后一天 adds the buy button to what 已领取 shows, so that the card can be bought
 * again.
 */
const 状态 = pages('状态', '未购买', '可领取', '已领取', '最后一天');

/**
 * Days to come and today show their number, and today also gets the selected skin. A day gone by
 * shows a check in place of the number.
 */
const 日期 = pages('日期', '以后', '今天', '已过');

/** Master Odwin with what he sells. */
const head = <N extends string = never>(title: string, words: string, more: Pieces<N> = [], grow = 0) =>
  row({ minHeight: 300, grow, pad: [0, 0, 16, 0] }, [
    loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/hall' }),
    loader('', [214, 288], { shows: 'halves/merchant', pin: { left: 14, bottom: 0 } }),
    row({ grow: 1 }, []),
    column({ skin: 'panel.dark', width: 340, gap: 10, pad: [18, 16], self: 'center' }, [
      text('', 'heading', title),
      text('', 'body', words, { wrap: true }),
      ...more,
    ]),
  ]);

/** The step that the player can take today. */
const steps = () =>
  column({ gap: 12, across: 'center' }, [
    row({ gap: 8, shown: 状态('可领取', '已领取', '最后一天') }, [
      icon('time', 28),
      text('', 'label', '剩余天数'),
      text('倒计时_文本', 'number'),
    ]),
    row({ gap: 8, shown: 状态('已领取', '最后一天') }, [icon('check', 30), text('', 'label', '今日已领取', { ink: 'good' })]),
    priceButton('按钮_领取', 'claim', '领取', { resource: 'diamond', width: 280, shown: 状态('可领取') }),
    button('按钮_购买', 'primary', '', { width: 280, shown: 状态('未购买', '最后一天') }),
  ]);

/**
 * The list is exactly three cells wide: 3 * 92 + 2 * 8 = 292. Change the cell, the gap and the
 * width together. With fewer gifts, they stand at the right end.
 */
const gift = <N extends string>(words: string, name: N) =>
  row({ skin: 'card.normal', gap: 14 }, [
    text('', 'label', words, { grow: 1, wrap: true }),
    list(name, 'ui://common/组件_通用_物品', { flow: 'row', cell: 92, gap: 8, width: 292, height: 92, along: 'end' }),
  ]);

/**
 * Lists find their cells by address, so 组件_日期 and 组件_效果 must keep their names and stay under
 * payCard. The calendar does not scroll: 30 days in 10 columns make 3 lines, and 3 * 60 + 2 * 6 =
 * 192 is its height. A fourth line would not fit.
 */
export const packages = {
  shopWeekCard: {
    组件_商店_周卡: tabPage(
      [
        head('周卡', '连续7天，每天领取钻石'),
        column({ grow: 1, gap: 12, pad: [6, 4] }, [
          gift('购买当天', 'list_首日'),
          gift('以后每天', 'list_每日'),
          row({ skin: 'card.selected', gap: 10 }, [
            text('', 'label', '7天一共', { grow: 1 }),
            icon('diamond', 44),
            text('文本_总数', 'heading'),
          ]),
        ]),
        steps(),
      ],
      { under: '图标分页' },
    ),
  },
  payCard: {
    组件_商店_月卡: fullScreen('月卡', [
      head('月卡', '连续30天，每天领取奖励', [goods('组件_通用_物品', 72)], 1),
      column({ gap: 12, pad: [16, 16] }, [
        gift('每天', 'list_每日'),
        column({ skin: 'card.normal', gap: 8 }, [
          text('', 'label', '月卡有效期间'),
          list('list_效果', 'ui://payCard/组件_效果', { gap: 6, scroll: false }),
        ]),
        column({ skin: 'card.normal' }, [
          list('list_日期', 'ui://payCard/组件_日期', { columns: 10, gap: 6, lineGap: 6, height: 192, scroll: false }),
        ]),
      ]),
      column({ pad: [16, 0, 16, 28] }, [steps()]),
    ]),
    组件_日期: row(
      { skin: 'panel.well', height: 60, pad: 0, along: 'center', when: [[日期('今天'), { skin: 'card.selected' }]] },
      [text('文本_日期', 'label', '', { shown: 日期('今天', '以后') }), icon('check', 34, { pin: {}, shown: 日期('已过') })],
    ),
    组件_效果: row({ skin: 'row.odd', minHeight: 46, gap: 10 }, [
      icon('up', 28),
      text('文本_名字', 'body', '', { grow: 1 }),
      text('文本_数值', 'label', '', { ink: 'good' }),
    ]),
  },
};
