/*
 * Lays out three small packages around a surprise privilege: the event page, a discount page, and
 * a popup that lists what a gift holds and sells it. The pages declared at the top carry the
 * state, and each layout ties visibility, skin or alpha to them. The popup's list makes its rows
 * from 组件_惊喜物品 in its own package.
 */
import {
  button,
  column,
  countdown,
  discountPage,
  eventPage,
  goods,
  icon,
  list,
  loader,
  newEachDay,
  pages,
  popup,
  row,
  surprises,
  text,
} from './blocks';
import type { Piece } from './blocks';

const 状态 = pages('状态', '未激活', '已激活');

/**
 * Yes stands first here, unlike in the three below, so position 0 means active in this one and no
 * in the others.
 */
const 激活 = pages('激活', '是', '否');
const 额外赠送 = pages('额外赠送', '否', '是');
const 限购 = pages('限购', '否', '是');
/**
 * Swaps the pay button for the words that say it is sold out, so one of the two is up at a time.
 */
const 售罄 = pages('售罄', '否', '是');

/**
 * The two states are independent: an extra gift changes the skin and adds a note, while an
 * inactive one is dimmed and locked.
 */
const item = (): Piece<'组件_通用_物品' | '文本_名字' | '文本_描述'> =>
  row({ skin: 'row.odd', gap: 12, when: [[额外赠送('是'), { skin: 'card.selected' }]] }, [
    goods('组件_通用_物品', 84, { when: [[激活('否'), { alpha: 0.5 }]] }),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
      text('', 'note', '有特权时额外赠送', { ink: 'good', shown: 额外赠送('是') }),
    ]),
    icon('lock', 34, { shown: 激活('否') }),
  ]);

export const packages = {
  // Festivals have a scene behind it
  activityTypeSuprise: {
    组件_活动类型_惊喜特权: eventPage(
      '惊喜特权',
      [
        row({ gap: 10 }, [
          loader('titleIcon', 52),
          column({ grow: 1, gap: 2 }, [
            text('文本_特权', 'label', '{value=买一送一}'),
            text('', 'note', '还没有激活', { shown: 状态('未激活') }),
            text('', 'note', '已激活', { shown: 状态('已激活') }),
          ]),
        ]),
        row({ gap: 16 }, [countdown(), newEachDay()]),
      ],
      [surprises()],
      { help: true, scene: [] },
    ),
  },

  activityTypeSuprise_discount: {
    组件_活动类型_惊喜特权_折扣: discountPage('神秘折扣', '打开箱子，看看今天能便宜多少'),
  },

  activityTypeSupriseInfo: {
    组件_活动类型_惊喜详情: popup('礼包内容', { width: 580 }, [
      list('list', 'ui://activityTypeSupriseInfo/组件_惊喜物品', { gap: 8, maxHeight: 520, scroll: 'vertical' }),
      text('文本_限制', 'note', '剩余{count=2}/{allCount=3}次', { ink: 'inkSoft', align: 'center', shown: 限购('是') }),
      row({ along: 'center' }, [
        button('按钮_支付', 'primary', '', { width: 240, shown: 售罄('否') }),
        text('', 'heading', '已售罄', { ink: 'inkSoft', shown: 售罄('是') }),
      ]),
    ]),
    组件_惊喜物品: item(),
  },
};
