/*
 * Lays out two popups of the expedition: one tells about a stage, its defenders and its rewards,
 * the other offers a fast battle. In both, a page decides which button or words stand in the
 * bottom row, so the popup keeps its form while its state changes.
 */
import { button, column, countdown, heap, icon, list, pages, popup, priceButton, rich, row, text } from '../blocks';

const 状态 = pages('状态', '进行中', '已通过', '未开启');
/**
 * Hides the sign together with the number, so that no lone sign is left.
 */
const 战力 = pages('战力', '无', '有');
const 额外 = pages('额外', 'no', 'yes');
/**
 * This one is called 状态 too, but has other pages than the one above. It belongs to the fast
 * battle; the stage popup has none of these pages.
 */
const 次数 = pages('状态', '免费', '有次数', '没次数');

/**
 * The bottom rows have a `minHeight` of 74, so the popup doesn't shrink when a button gives way to
 * a line of words.
 */
export default {
  组件_远征行动_关卡信息: popup('关卡', { width: 600 }, [
    column({ skin: 'panel.parchment', gap: 10 }, [
      row({ gap: 8 }, [
        text('', 'heading', '守军', { grow: 1 }),
        icon('power', 32, { shown: 战力('有') }),
        text('文本_战力', 'label', '', { shown: 战力('有') }),
        button('按钮_属性', 'small', '详情', { sign: 'statistics' }),
      ]),
      list('list_阵容', 'ui://expedition/组件_远征行动_阵容_项', {
        columns: 5,
        gap: 8,
        lineGap: 8,
        maxHeight: 210,
        scroll: 'vertical',
      }),
    ]),
    row({ gap: 8 }, [
      text('', 'heading', '通关奖励', { grow: 1 }),
      button('按钮_额外', 'small', '阶段奖励', { sign: 'chestGold', shown: 额外('yes') }),
    ]),
    heap('list_奖励'),
    row({ along: 'center', minHeight: 74 }, [
      button('按钮_确定', 'primary', '挑战', { sign: 'attack', width: 260, shown: 状态('进行中') }),
      text('', 'label', '已通过', { ink: 'good', shown: 状态('已通过') }),
      text('', 'label', '先通过前面的关卡', { ink: 'inkSoft', shown: 状态('未开启') }),
    ]),
  ]),

  组件_远征行动_快速战斗: popup('快速战斗', { width: 560 }, [
    column({ skin: 'panel.parchment', gap: 12, across: 'center' }, [
      icon('faster', 96),
      text('文本_收获', 'body', '英雄们跑起来，{hours=2}小时的收获马上到手。', { wrap: true, align: 'center' }),
    ]),
    row({ along: 'between' }, [
      rich('文本_次数', 'label', '今日剩余{num=3}次'),
      row({ gap: 8 }, [text('', 'note', '重置倒计时', { ink: 'inkSoft' }), countdown()]),
    ]),
    row({ along: 'center', minHeight: 74 }, [
      button('按钮_免费', 'claim', '免费', { sign: 'faster', width: 260, shown: 次数('免费') }),
      priceButton('按钮_确定', 'primary', '出发', { minWidth: 260, shown: 次数('有次数') }),
      text('', 'label', '今天跑够了，明天再来', { ink: 'inkSoft', shown: 次数('没次数') }),
    ]),
  ]),
};
