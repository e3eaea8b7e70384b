/*
 * Lays out the barracks: the main screen with its soldiers, the cell for one soldier or bed, the
 * screen that shows a merge before and after, and the settings for new soldiers. The main screen
 * and both halves of the merge use the same list, so they share one cell. 编辑 belongs to the
 * screen, while a cell has its own states for what it holds, what the soldier is doing and whether
 * he is picked.
 */
import {
  button,
  column,
  footer,
  fullScreen,
  help,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  progress,
  rectangle,
  round,
  row,
  skin,
  switchRow,
  tabBoard,
  board,
  text,
  view,
} from './blocks';
import type { Piece } from './blocks';

/**
 * Swaps the three buttons of the footer for three others, and hides the settings while soldiers
 * are being sorted.
 */
const 编辑 = pages('编辑', '否', '是');
const 未建造 = pages('未建造', '否', '是');

/**
 * Chooses the base of the cell: a soldier with his level, an empty bed or a locked one. The signs
 * and frames above it follow states of their own.
 */
const 状态 = pages('状态', '物品', '空', '锁');
/**
 * The state is called status, unlike the constant. 无 shows no sign; 出征中 keeps the march icon, and
 * the other two replace it.
 */
const 情况 = pages('status', '无', '出征中', '治疗', '维修');
const 进度条 = pages('进度条', '否', '是');
const 选中 = pages('选中', '否', '是');
const 其他操作 = pages('其他操作', '否', '是');
/**
 * Whether the cell has a tick box at all. Its button covers the whole cell, so while it shows, a
 * tap anywhere on the cell goes to it.
 */
const 勾选 = pages('勾选', '隐藏', '显示');
/**
 * The same name as above with other values: this one is about the box inside that button, ticked
 * or not.
 */
const 已勾选 = pages('勾选', '不勾选', '勾选');

/**
 * Four cells and their gaps take 4 * 136 + 3 * 14 = 586 pixels, which has to fit the width of the
 * list.
 */
const CELL = 136;
/**
 * The upper right corner, for the sign of what he is doing and for the tick box.
 */
const SIGN = { pin: { right: 6, top: 6 } };

/**
 * The frame of a picked cell reaches 5 pixels beyond it. The gap of 14 leaves 4 between two such
 * frames, and the padding keeps those at the edge inside the scrolling list.
 */
const soldiers = <N extends string>(name: N): Piece<N> =>
  list(name, 'ui://soldierStore/组件_士兵仓库_士兵', {
    grow: 1,
    columns: 4,
    gap: 14,
    lineGap: 14,
    pad: [7, 8],
    scroll: 'vertical',
  });

export default {
  组件_士兵仓库_主界面: fullScreen('军营', [
    tabBoard([
      row({ gap: 12 }, [
        icon('warehouse', 40),
        text('文本_床位', 'label', '{count}/{num}个床位', { grow: 1 }),
        round('按钮_设置', 'settings', { shown: 编辑('否'), keep: true }),
        help(),
      ]),
      soldiers('list'),
      text('文本_未建造', 'body', '', { ink: 'inkSoft', pin: {}, shown: 未建造('是') }),
    ]),
    footer([
      button('按钮_编辑', 'secondary', '整理', { sign: 'edit', shown: 编辑('否') }),
      button('按钮_收', 'secondary', '收兵', { sign: 'horn', shown: 编辑('否') }),
      button('按钮_合成', 'primary', '全部合成', { sign: 'merge', shown: 编辑('否') }),
      button('按钮_取消操作', 'secondary', '取消', { shown: 编辑('是') }),
      button('按钮_删除', 'danger', '解散', { greys: true, sign: 'remove', shown: 编辑('是') }),
      button('按钮_放出', 'primary', '放出', { greys: true, sign: 'city', shown: 编辑('是') }),
    ]),
  ]),

  组件_士兵仓库_士兵: column({ width: CELL, height: CELL }, [
    row({ skin: 'card.normal', pin: 0, shown: 状态('物品') }, [
      // The shadow reaches far to the right, and the level lies above him
      loader('icon', 108, { pin: { left: 22, top: 24 } }),
      row({ on: 'cell.1', pin: { left: 10, top: 8 } }, [text('文本_等级', 'number', 'Lv. {level}')]),
    ]),
    row({ skin: 'cell.empty', pin: 0, along: 'center', shown: 状态('空') }, [icon('plus', 44, { alpha: 0.3 })]),
    row({ skin: 'cell.1', pin: 0, along: 'center', shown: 状态('锁') }, [
      icon('lock', 64),
      icon('plus', 40, { pin: { right: 8, bottom: 8 } }),
    ]),
    icon('march', 44, {
      ...SIGN,
      shown: 情况('出征中', '治疗', '维修'),
      when: [
        [情况('治疗'), { icon: 'wounded' }],
        [情况('维修'), { icon: 'hospital' }],
      ],
    }),
    progress('进度条_修理进度', 'leaf', { pin: { left: 8, right: 8, bottom: 8 }, shown: 进度条('是') }),
    rectangle('', { line: 5, lineColor: 'brass', corner: 26, pin: -5, shown: 选中('是') }),
    row({ pin: 0, along: 'center', gap: 4, shown: 其他操作('是') }, [
      round('按钮_释放', 'city', { size: 64 }),
      round('按钮_删除', 'remove', { size: 64 }),
    ]),
    part(
      '按钮_勾选',
      view(
        { as: { kind: 'button' }, opaque: true },
        column({ width: CELL, height: CELL }, [
          skin('', 'checkbox.off', { ...SIGN, when: [[已勾选('勾选'), { skin: 'checkbox.on' }]] }),
        ]),
      ),
      { pin: 0, shown: 勾选('显示') },
    ),
  ]),

  组件_士兵仓库_合成: fullScreen('合成士兵', [
    board([text('', 'label', '这些士兵将会合成'), soldiers('list1')]),
    row({ along: 'center' }, [icon('down', 48)]),
    board([text('', 'label', '合成之后'), soldiers('list2')]),
    footer([button('按钮_合成', 'primary', '全部合成', { sign: 'merge', width: 300 })]),
  ]),

  组件_士兵仓库_设置: popup('新兵去向', { gap: 12 }, [
    text('', 'note', '打开后，新兵直接住进军营，不占城里的地方。', { wrap: true }),
    switchRow('组件_选择1', 'infantry', '陆军'),
    switchRow('组件_选择2', 'siege', '器械'),
    switchRow('组件_选择3', 'airForce', '空军'),
  ]),
};
