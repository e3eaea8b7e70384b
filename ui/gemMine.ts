import {
  all,
  button,
  column,
  countdown,
  footer,
  fullScreen,
  goods,
  icon,
  list,
  pages,
  part,
  popup,
  row,
  skin,
  text,
  use,
} from './blocks';
import type { Piece } from './blocks';

/**
 * Together with 奖励 it decides who fills the right-hand slot of the footer: 否 with 无 gives 按钮_挖矿, 否
 * with 有 gives 按钮_收取, and 是 gives the words 正在采矿 whatever 奖励 says. The three conditions exclude
 * one another, so the slot has exactly one occupant.
 */
const 采矿中 = pages('采矿中', '否', '是');
/**
 * Also swaps the list of the haul for a sentence about the empty cart, so the board isn't blank
 * when there is nothing to list.
 */
const 奖励 = pages('奖励', '无', '有');
const 选中 = pages('选中', '否', '是');
/**
 * 是 brings in the strip with 文本_描述 and 按钮_取消 and takes 按钮_请求交换 away, while 按钮_打造 stays in both
 * cases and grows into the free width.
 */
const 交易中 = pages('交易中', '否', '是');
/**
 * One list serves both questions of the exchange popup; 需求 merely replaces the sentence above it.
 */
const 状态 = pages('状态', '提供', '需求');

/**
 * Shared by 按钮_打造 and the slot beside it, whose occupants grow to fill it, so the footer keeps its
 * shape when they change.
 */
const WIDTH = 226;
const GLOW = 420;

/** One side of an exchange. Its words tell which. */
const side = <N extends string>(name: N, words: string): Piece<N> => {
  // Made inside the function, so each of the two cards gets its own. Its pages exclude each other:
  // the goods with 有, the empty cell with a plus with 无. Both are 104 wide and the cell is pinned
  // over the same square, so the card keeps its size.
  const 物品 = pages('物品', '有', '无');
  return part(
    name,
    column({ skin: 'card.normal', gap: 8, across: 'center', when: [[选中('是'), { skin: 'card.selected' }]] }, [
      text('', 'label', words),
      row({ width: 104, height: 104, along: 'center' }, [
        goods('组件_通用_物品', 104, { touchable: false, shown: 物品('有') }),
        row({ skin: 'cell.empty', width: 104, along: 'center', pin: 0, shown: 物品('无') }, [icon('plus', 54)]),
      ]),
    ]),
    { grow: 1 },
  );
};

export default {
  组件_宝石矿场_主界面: fullScreen(
    '宝石矿场',
    [
      column({ grow: 1, across: 'center', along: 'center' }, [
        skin('', 'rays', { width: GLOW, height: GLOW, pin: {}, pivot: [0.5, 0.5], alpha: 0.7 }),
        row({ width: 400, height: 390 }, [
          use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 190, height: 190, pin: { top: 150 } }),
        ]),
        column({ skin: 'panel.dark', gap: 4, pad: [28, 12], across: 'center' }, [
          text('', 'label', '一趟采矿需要', { when: [[采矿中('是'), { words: '矿工正在井下' }]] }),
          countdown(),
        ]),
      ]),
      column({ pad: 8 }, [
        column({ skin: 'panel.board', height: 220, gap: 12 }, [
          text('', 'heading', '本趟收获'),
          list('list', 'ui://common/组件_通用_物品', {
            columns: 5,
            cell: 104,
            gap: 12,
            lineGap: 12,
            grow: 1,
            along: 'center',
            scroll: 'vertical',
            shown: 奖励('有'),
          }),
          text('', 'body', '矿工还没下井，车斗是空的。', { ink: 'inkSoft', pin: {}, shown: 奖励('无') }),
        ]),
      ]),
      footer([
        button('按钮_打造', 'secondary', '打造', { sign: 'forge', width: WIDTH }),
        part(
          '组件_宝石矿场_主界面_按钮',
          row({ width: WIDTH, height: 74 }, [
            button('按钮_挖矿', 'primary', '挖矿', { sign: 'mine', grow: 1, shown: all(采矿中('否'), 奖励('无')) }),
            button('按钮_收取', 'claim', '收取', { grow: 1, shown: all(采矿中('否'), 奖励('有')) }),
            text('', 'label', '正在采矿', { grow: 1, align: 'center', shown: 采矿中('是') }),
          ]),
        ),
      ]),
    ],
    { backdrop: 'backdrops/night' },
  ),

  组件_宝石矿场_打造列表: popup('打造', { width: 600 }, [
    list('list', 'ui://gemMine/组件_宝石矿场_打造行', { gap: 10, pad: [0, 4], maxHeight: 620, tall: true, scroll: 'vertical' }),
    row({ skin: 'panel.parchment', gap: 12, minHeight: 84, shown: 交易中('是') }, [
      text('文本_描述', 'body', '', { grow: 1, wrap: true }),
      button('按钮_取消', 'small', '取消'),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_请求交换', 'secondary', '请求交换', { sign: 'league', grow: 1, shown: 交易中('否') }),
      button('按钮_打造', 'primary', '打造', { sign: 'forge', grow: 1 }),
    ]),
  ]),
  组件_宝石矿场_打造行: row({ skin: 'card.normal', width: 528, gap: 12, when: [[选中('是'), { skin: 'card.selected' }]] }, [
    goods('组件_通用_物品', 104),
    icon('left', 36),
    list('列表_消耗物品', 'ui://gemMine/组件_宝石矿场_消耗', { flow: 'row', gap: 8, grow: 1, height: 96, scroll: 'horizontal' }),
  ]),
  组件_宝石矿场_消耗: column({ width: 96, height: 96 }, [goods()]),

  组件_宝石矿场_请求交换: popup('请求交换', { width: 560 }, [
    text('', 'note', '用一件换一件，联盟里的任何人都可以答应。', { ink: 'inkSoft', align: 'center', wrap: true }),
    row({ gap: 12 }, [side('物品_提供', '提供'), icon('refresh', 44), side('物品_需求', '需要')]),
    text('', 'label', '你拿什么来换？', { align: 'center', when: [[状态('需求'), { words: '你想换来什么？' }]] }),
    list('list', 'ui://common/组件_通用_物品', {
      columns: 4,
      cell: 104,
      gap: 12,
      lineGap: 12,
      along: 'center',
      maxHeight: 340,
      scroll: 'vertical',
    }),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '请求交换', { greys: true, width: WIDTH })]),
  ]),
};
