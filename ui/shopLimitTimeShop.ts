/*
 * Lays out a shop that opens for a limited time. 状态 switches the whole page between a notice in
 * the middle and the open shop, which has the time left, the wares and a row for new stock.
 */
import { button, column, icon, list, pages, priceButton, row, tabPage, text, wareCard } from './blocks';

/**
 * Whatever belongs to the open shop carries the condition 开启 itself, so a new piece on this page
 * needs one too.
 */
const 状态 = pages('状态', '等待', '开启');
/**
 * Matters while the shop is open, since the row around its three pieces is hidden during 等待.
 */
const 刷新 = pages('刷新', '无', '免费', '钻石');

export default {
  组件_商店_限时购买: tabPage(
    [
      column({ grow: 1, along: 'center', across: 'center', gap: 16, shown: 状态('等待') }, [
        icon('time', 120),
        text('', 'heading', '掌柜正在进货'),
        text('文本_提示1', 'body', '{count}后开门'),
      ]),
      row({ gap: 10, height: 60, shown: 状态('开启') }, [
        icon('time', 32),
        text('', 'note', '距离关门'),
        text('文本_时间', 'number', '', { grow: 1 }),
        text('', 'note', '换货次数'),
        row([text('文本_剩余次数', 'number'), text('文本_次数', 'number')]),
      ]),
      list('list', 'ui://shopLimitTimeShop/组件_商品', {
        grow: 1,
        columns: 3,
        gap: 10,
        lineGap: 10,
        pad: [4, 10],
        along: 'stretch',
        shown: 状态('开启'),
      }),
      row({ along: 'center', shown: 状态('开启') }, [
        button('按钮_免费', 'claim', '免费换货', { sign: 'refresh', width: 300, shown: 刷新('免费') }),
        priceButton('按钮_钻石', 'secondary', '换货', { resource: 'diamond', width: 300, shown: 刷新('钻石') }),
        text('', 'note', '本次开门不再换货', { ink: 'inkSoft', shown: 刷新('无') }),
      ]),
    ],
    { under: '图标分页' },
  ),
  组件_商品: wareCard('{lv}'),
};
