/*
 * Lays out a week card whose rewards the player chooses. Above are five cells for the choice, then
 * three tiers, then the groups to choose from, and at the bottom the purchase or the daily claim.
 * The cells are instances of one component, 组件_选择, which shows goods, a plus or a lock. The
 * largest tier fills the five cells above: three from the six, then one from each of the two
 * smaller groups.
 */
import { button, column, countdown, goods, help, icon, pages, part, row, tabPage, text, use } from './blocks';
import type { Piece } from './blocks';

/**
 * Exactly one of the three looks shows in a cell: 空 the plus, 锁 the lock and 物品 the goods.
 */
const 状态 = pages('状态', '空', '锁', '物品');
/**
 * Fades the goods to half. The plus and the lock have no such condition and stay as they are.
 */
const 不可用 = pages('不可用', '否', '是');
/**
 * The check lies over the corner, whichever look the cell has.
 */
const 选中 = pages('选中', '否', '是');
/**
 * Before the purchase the tiers and the buy button show; after it the days left and the claim
 * button take over.
 */
const 已购买 = pages('已购买', '否', '是');
/**
 * Shows the line that today is claimed. It does not hide the claim button, which follows 已购买.
 */
const 倒计时 = pages('倒计时', '否', '是');

/**
 * Shared by the three looks of a cell, so its width stays the same when 状态 changes.
 */
const CELL = 88;
const cell = <N extends string>(name: N): Piece<N> => use(name, 'ui://shopRechargeWeekCard/组件_选择');

const tier = <N extends string>(name: N, words: string): Piece<N> => {
  // Has the name and values of the 选中 above, but is made anew for each tier and sets the skin of
  // its toggle.
  const 档 = pages('选中', '否', '是');
  return part(
    name,
    row({ press: 'toggle', height: 58, along: 'center', when: [[档('是'), { skin: 'toggle.on' }]] }, [
      text('title', 'label', words),
    ]),
    { grow: 1 },
  );
};

export default {
  组件_商城_定制周卡: tabPage(
    [
      column({ skin: 'panel.parchment', gap: 10, across: 'center' }, [
        row({ gap: 10 }, [text('', 'label', '连续7天，每天领取你选的奖励', { grow: 1, wrap: true }), help()]),
        row({ gap: 10 }, [cell('组件_物品1'), cell('组件_物品2'), cell('组件_物品3'), cell('组件_物品4'), cell('组件_物品5')]),
        text('文本_剩余天数', 'note', '还剩{day}天', { shown: 已购买('是') }),
      ]),
      row({ gap: 8, shown: 已购买('否') }, [
        tier('按钮_定制3', '3件'),
        tier('按钮_定制3+1', '3+1件'),
        tier('按钮_定制3+2', '3+2件'),
      ]),
      column({ skin: 'card.normal', gap: 8 }, [
        text('', 'label', '任选3件'),
        row({ along: 'between' }, [
          cell('组件_物品_选择1'),
          cell('组件_物品_选择2'),
          cell('组件_物品_选择3'),
          cell('组件_物品_选择4'),
          cell('组件_物品_选择5'),
          cell('组件_物品_选择6'),
        ]),
      ]),
      row({ gap: 10 }, [
        column({ skin: 'card.normal', gap: 8, grow: 1 }, [
          text('', 'label', '3+1件起选1件'),
          row({ along: 'between' }, [
            cell('组件_物品_附加选择1_1'),
            cell('组件_物品_附加选择1_2'),
            cell('组件_物品_附加选择1_3'),
          ]),
        ]),
        column({ skin: 'card.normal', gap: 8, grow: 1 }, [
          text('', 'label', '3+2件再选1件'),
          row({ along: 'between' }, [
            cell('组件_物品_附加选择2_1'),
            cell('组件_物品_附加选择2_2'),
            cell('组件_物品_附加选择2_3'),
          ]),
        ]),
      ]),
      column({ grow: 1, along: 'center', across: 'center', gap: 8 }, [
        row({ gap: 8, shown: 倒计时('是') }, [text('', 'label', '今日已领取'), countdown()]),
        button('按钮_购买', 'primary', '', { width: 280, shown: 已购买('否') }),
        button('按钮_领取', 'claim', '领取', { width: 280, shown: 已购买('是') }),
      ]),
    ],
    { under: '图标分页' },
  ),
  组件_选择: row([
    goods('组件_通用_物品', CELL, { shown: 状态('物品'), alpha: 1, when: [[不可用('是'), { alpha: 0.5 }]] }),
    row({ skin: 'cell.empty', width: CELL, shown: 状态('空') }, [icon('plus', 44)]),
    row({ skin: 'cell.1', width: CELL, shown: 状态('锁') }, [icon('lock', 44)]),
    icon('check', 34, { pin: { right: -6, top: -6 }, shown: 选中('是') }),
  ]),
};
