/*
 * A popup with the stamina bar, the times until it refills, a list of items and one way to go on,
 * along with the view for an item in that list.
 */
import { button, column, goods, icon, list, pages, popup, progress, row, skin, text } from '../blocks';

/**
 * On '是' a single line replaces both times, since there is nothing left to wait for.
 */
const 体力已满 = pages('体力已满', '否', '是');
/**
 * '否' shows the purchase button with its price beside a diamond, '是' the button that uses an item.
 */
const 使用道具 = pages('使用道具', '否', '是');
/**
 * Puts a focus skin behind the chosen item, pinned to its box of 124.
 */
const 选择框 = pages('选择框', '无', '有');

export default {
  组件_角色_恢复体力: popup('恢复体力', { width: 560, gap: 18 }, [
    row({ gap: 12 }, [icon('energy', 52), progress('组件_进度条', 'sky', { title: 'valueAndMax', grow: 1 })]),
    column({ gap: 4, across: 'center' }, [
      text('nextTime', 'body', '下一点：{time}', { shown: 体力已满('否') }),
      text('fullTime', 'body', '全部恢复：{time}', { shown: 体力已满('否') }),
      text('', 'body', '体力已满', { ink: 'good', shown: 体力已满('是') }),
    ]),
    row({ along: 'center' }, [list('list', 'ui://player/组件_角色_体力', { flow: 'row', gap: 24, scroll: false })]),
    row({ along: 'center' }, [
      row({ shown: 使用道具('否') }, [
        button('按钮_购买', 'primary', '购买', { width: 130 }),
        row({ gap: 4, pad: [12, 0] }, [icon('diamond', 36), text('文本_消耗', 'label')]),
      ]),
      button('按钮_使用', 'primary', '使用', { width: 226, shown: 使用道具('是') }),
    ]),
  ]),
  组件_角色_体力: column({ width: 170, gap: 8, across: 'center' }, [
    row({ width: 124, height: 124, along: 'center' }, [
      skin('', 'focus', { pin: 0, shown: 选择框('有') }),
      goods('组件_通用_物品', 100),
    ]),
    text('文本_物品名字', 'note', '', { wrap: true, align: 'center' }),
  ]),
};
