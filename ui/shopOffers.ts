/*
 * Lays out the offers as a list of two columns, whose cells can be pressed as a whole and carry a
 * badge.
 */
import { badge, column, countdown, list, loader, pages, row, tabPage, text } from './blocks';

/**
 * Hides the countdown of an offer that has none to show.
 */
const 显示倒计时 = pages('显示倒计时', '否', '是');

export default {
  组件_商店_优惠: tabPage(
    [list('list', 'ui://shopOffers/组件_优惠', { grow: 1, columns: 2, gap: 12, lineGap: 12, pad: [6, 10] })],
    {
      under: '图标分页',
    },
  ),
  组件_优惠: row({ press: 'card', minHeight: 116, gap: 12 }, [
    loader('icon', 64),
    column({ grow: 1, gap: 4 }, [
      text('title', 'label', '', { wrap: true }),
      countdown('文本_倒计时', { shown: 显示倒计时('是') }),
    ]),
    badge(),
  ]),
};
