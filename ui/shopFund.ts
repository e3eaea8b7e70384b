/*
 * Lays out the growth fund: the merchant with the total and the purchase above, and a list of
 * levels with their diamonds below. 是否购买 belongs to the upper panel and 状态 to a single level. The
 * rows do not look at the purchase, so whoever sets their 状态 has to take it into account.
 */
import { button, column, icon, list, loader, pages, row, tabPage, text } from './blocks';

/**
 * The buy button gives way to the words that the fund is bought, in the same place.
 */
const 是否购买 = pages('是否购买', '是', '否');
/**
 * One of three things ends the row: a note, the claim button or a check. 已领取 also changes the skin
 * of the row.
 */
const 状态 = pages('状态', '未到等级', '已到等级', '已领取');

export default {
  组件_商店_成长基金: tabPage(
    [
      row({ height: 220, pad: [0, 0, 16, 0] }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/hall' }),
        loader('', [156, 210], { shows: 'halves/merchant', pin: { left: 14, bottom: 0 } }),
        row({ grow: 1 }, []),
        column({ skin: 'panel.dark', width: 370, gap: 8, pad: [18, 14], self: 'center' }, [
          text('', 'note', '购买一次，升级就领钻石，一共', { wrap: true }),
          row({ gap: 8 }, [icon('diamond', 40), text('文本_钻石', 'heading')]),
          button('按钮_购买', 'primary', '', { shown: 是否购买('否') }),
          row({ gap: 8, shown: 是否购买('是') }, [icon('check', 30), text('', 'label', '基金已购买')]),
        ]),
      ]),
      list('list', 'ui://shopFund/组件_等级', { grow: 1, gap: 8, pad: [2, 6] }),
    ],
    { under: '图标分页' },
  ),
  组件_等级: row({ skin: 'card.normal', height: 88, gap: 14, when: [[状态('已领取'), { skin: 'card.disabled' }]] }, [
    text('文本_等级', 'label', '达到{level}级', { width: 170 }),
    icon('diamond', 40),
    text('文本_钻石', 'number', '', { grow: 1 }),
    button('按钮_确定', 'smallClaim', '领取', { width: 140, shown: 状态('已到等级') }),
    text('', 'note', '未达到', { ink: 'inkSoft', shown: 状态('未到等级') }),
    row({ gap: 6, shown: 状态('已领取') }, [icon('check', 28), text('', 'note', '已领取')]),
  ]),
};
