/*
 * Lays out the repair shop: the main popup, the cell for one workshop, the item for the button row
 * and the popup that adds a workshop or bed. The main popup holds two lists which repeat the cell
 * and the button item by URL. What a cell or button shows is chosen by pages, so the filling code
 * sets pages and texts and leaves the pieces themselves alone.
 */
import {
  button,
  column,
  countdown,
  goods,
  icon,
  list,
  pages,
  part,
  popup,
  progress,
  rectangle,
  round,
  row,
  text,
  troops,
  use,
} from './blocks';

/**
 * Shows or hides the countdown row above the main progress bar.
 */
const 显示倒计时 = pages('显示倒计时', 'no', 'yes');
/**
 * Troops and level appear for both '物品' and '维修中', but the waiting text only for '物品'.
 */
const 状态 = pages('状态', '空', '物品', '维修中', '锁');
/**
 * Separate from 状态: setting '维修中' does not by itself bring up the cell's progress bar.
 */
const 进度条 = pages('进度条', '否', '是');
const 选中 = pages('选中', '否', '是');
/**
 * Uses the name 状态 as well, but for the button item with its own pages, so it can't be swapped
 * with the cell's set. One of three buttons is shown at a time.
 */
const 按钮状态 = pages('状态', '全修改', '加速', '普通');
/**
 * The workshop wording is the default; '兵营' replaces it with the one about beds.
 */
const 种类 = pages('种类', '车间', '兵营');
/**
 * '否' turns the owned amount to the 'bad' ink.
 */
const 足够 = pages('足够', '是', '否');

/**
 * Four columns take 4 × 112 + 3 × 14 = 490 of the popup's 590 pixels. Of the cell's height of 146,
 * the square and the gap leave 26 for the bar or the waiting text.
 */
const CELL = 112;
/**
 * Two such buttons with their gap take 2 × 236 + 16 = 488 pixels, so a pair fits in the popup.
 */
const WIDTH = 236;

export default {
  组件_修理工厂_主界面: popup('修理工厂', { width: 590, gap: 20 }, [
    row({ gap: 16 }, [
      row({ width: 150, height: 130 }, [
        use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 78, height: 78, pin: { top: 54 } }),
      ]),
      column({ grow: 1, gap: 10 }, [
        row({ gap: 8 }, [
          text('', 'label', '修理车间'),
          row({ grow: 1 }, [text('文本_已用数量', 'label'), text('文本_总数量', 'label')]),
          part('按钮_帮助', row({ press: 'button.help' }, [])),
        ]),
        row({ height: 30, shown: 显示倒计时('yes'), keep: true }, [countdown()]),
        progress('进度条_修理进度', 'leaf'),
      ]),
    ]),
    list('list', 'ui://repairFactory/组件_修理工厂_车间', {
      columns: 4,
      gap: 14,
      lineGap: 12,
      pad: [6, 8],
      maxHeight: 480,
      scroll: 'vertical',
    }),
    list('list2', 'ui://repairFactory/组件_修理工厂_按钮', { flow: 'row', gap: 16, along: 'center', height: 74, scroll: false }),
  ]),

  组件_修理工厂_车间: column({ width: CELL, height: 146, gap: 8 }, [
    row({ width: CELL, height: CELL }, [
      row({ skin: 'cell.empty', width: CELL, along: 'center', shown: 状态('空') }, [icon('build', 54, { alpha: 0.35 })]),
      troops('组件_通用_士兵', CELL, { shown: 状态('物品', '维修中') }),
      text('文本_等级', 'number', 'Lv. {level}', { size: 18, pin: { right: 10, bottom: 6 }, shown: 状态('物品', '维修中') }),
      row({ skin: 'cell.1', width: CELL, along: 'center', pin: 0, shown: 状态('锁') }, [
        icon('lock', 54),
        icon('plus', 36, { pin: { right: 4, bottom: 4 } }),
      ]),
      rectangle('', { line: 5, lineColor: 'brass', corner: 22, pin: -5, shown: 选中('是') }),
    ]),
    progress('进度条_修理进度', 'leaf', { shown: 进度条('是') }),
    text('', 'note', '等待修理', { align: 'center', ink: 'inkSoft', shown: 状态('物品') }),
  ]),

  组件_修理工厂_按钮: row({ width: WIDTH, height: 74 }, [
    button('按钮1', 'primary', '全体修理', { sign: 'build', grow: 1, shown: 按钮状态('全修改') }),
    button('按钮2', 'secondary', '加速', { sign: 'faster', grow: 1, shown: 按钮状态('加速') }),
    button('按钮3', 'secondary', '', { grow: 1, shown: 按钮状态('普通') }),
  ]),

  组件_修理工厂_增加车间: popup('扩建', {}, [
    text('文本_描述', 'label', '{name}再添一个修理车间，能多修一队士兵。', {
      wrap: true,
      when: [[种类('兵营'), { words: '{name}再添一个床位，能多住一队士兵。' }]],
    }),
    row({ skin: 'card.normal', gap: 18 }, [
      goods('组件_通用_物品', 104),
      row({ grow: 1 }, [text('文本_拥有', 'label', '', { when: [[足够('否'), { ink: 'bad' }]] }), text('文本_需求', 'label')]),
      round('按钮_加', 'plus'),
    ]),
    row({ along: 'center' }, [button('按钮_增加工位', 'primary', '扩建', { sign: 'build', width: WIDTH })]),
  ]),
};
