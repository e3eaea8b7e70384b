/*
 * Lays out the popups that shorten a wait: with diamonds alone, with items, and for soldiers in
 * training. Each begins with the same countdown and bar, and the first two also share the button
 * that finishes at once. The items and the soldiers are lists, whose cells are defined here and
 * found by address.
 */
import {
  button,
  chooser,
  column,
  countdown,
  goods,
  list,
  pages,
  popup,
  priceButton,
  progress,
  rectangle,
  round,
  row,
  text,
} from './blocks';
import type { Piece } from './blocks';

const 是否选中 = pages('是否选中', 'no', 'yes');
/**
 * Puts the brass frame around a soldier; the cards of items use 是否选中 and change their skin
 * instead.
 */
const 选中 = pages('选中', 'no', 'yes');
/**
 * With no, 按钮_全体加速 stands alone and grows over the whole row.
 */
const 加速 = pages('加速', 'no', 'yes');

/** How far it is. */
const running = <N extends string>(name: N): Piece<N | '进度条_加速进度'> =>
  column({ gap: 8 }, [row({ along: 'center' }, [countdown(name)]), progress('进度条_加速进度', 'leaf')]);

/**
 * Primary where it is the one button, secondary beside 按钮_使用, so that a popup has a single main
 * action.
 */
const finish = (look: 'primary' | 'secondary'): Piece<'按钮_立即完成'> =>
  priceButton('按钮_立即完成', look, '立即完成', { resource: 'diamond', grow: 1 });

/**
 * Two lines of soldiers take 2 * 148 + 14 = 310 pixels plus the padding, which stays within the
 * 350 of the list; a third line makes it scroll. 按钮_取消加速 stands out 8 pixels from its cell, and
 * the padding leaves room for that at the edges.
 */
export default {
  组件_加速弹窗_钻石加速: popup('加快进度', {}, [running('文本_剩余时间'), row([finish('primary')])]),

  组件_加速弹窗_道具加速: popup('加快进度', { width: 590 }, [
    running('文本_剩余时间'),
    list('list', 'ui://speedUp/组件_加速弹窗_道具', { gap: 8, pad: [0, 4], maxHeight: 610, tall: true, scroll: 'vertical' }),
    row({ gap: 8, along: 'center' }, [text('', 'label', '可缩短'), countdown('文本_加速时间')]),
    row({ along: 'center' }, [chooser()]),
    row({ gap: 16 }, [finish('secondary'), button('按钮_使用', 'primary', '使用', { grow: 1 })]),
  ]),
  组件_加速弹窗_道具: row({ skin: 'card.normal', gap: 16, when: [[是否选中('yes'), { skin: 'card.selected' }]] }, [
    goods('组件_通用_物品', 84, { touchable: false }),
    text('文本_名字', 'label', '', { grow: 1 }),
  ]),

  组件_生产加速界面: popup('训练中', { width: 590 }, [
    running('文本_倒计时'),
    list('list', 'ui://speedUp/组件_生产加速_士兵', {
      columns: 4,
      gap: 14,
      lineGap: 14,
      pad: [8, 10],
      maxHeight: 350,
      scroll: 'vertical',
    }),
    row({ gap: 16, height: 74, along: 'center' }, [
      button('按钮_全体加速', 'secondary', '全体加速', { sign: 'faster', grow: 1 }),
      button('按钮_加速', 'primary', '加速', { sign: 'faster', grow: 1, shown: 加速('yes') }),
    ]),
  ]),
  组件_生产加速_士兵: column({ width: 112, height: 148, gap: 8 }, [
    row({ width: 112, height: 112 }, [
      goods('组件_通用_物品', 112, { touchable: false }),
      rectangle('', { line: 5, lineColor: 'brass', corner: 22, pin: -5, shown: 选中('yes') }),
      round('按钮_取消加速', 'cross', { size: 44, pin: { right: -8, top: -8 } }),
    ]),
    progress('进度条_修理进度', 'leaf'),
  ]),
};
