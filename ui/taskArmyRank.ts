import {
  button,
  column,
  day,
  dayTaskRow,
  icon,
  list,
  loader,
  overCard,
  pages,
  part,
  popup,
  progress,
  rewards,
  rich,
  row,
  skin,
  starsOf,
  tabPage,
  text,
} from './blocks';
import type { Piece } from './blocks';

const 最高军衔 = pages('最高军衔', '否', '是');
const 晋升红点 = pages('晋升红点', '隐藏', '显示');
/** A rank, and how much its tasks may earn. */
const rank = (n: 1 | 2): Piece<`icon${typeof n}` | `文本_名称${typeof n}` | `listName${typeof n}`> =>
  column({ grow: 1, width: 0, gap: 6, across: 'center' }, [
    loader(`icon${n}`, 110),
    text(`文本_名称${n}`, 'label'),
    text('', 'note', '任务奖励的几率', { ink: 'inkSoft', align: 'center', wrap: true }),
    list(`listName${n}`, 'ui://taskArmyRank/组件_任务_倍数名', { width: 120, gap: 2, scroll: false }),
  ]);

export default {
  组件_任务_军衔任务: tabPage([
    row({ skin: 'panel.parchment', pad: [20, 14], gap: 14 }, [
      loader('军衔icon', 76),
      column({ grow: 1, gap: 4 }, [
        text('文本_名称', 'heading'),
        row({ gap: 6 }, [icon('ranks', 28), text('文本_战功', 'number')]),
      ]),
      button('按钮_军功商店', 'small', '军功商店'),
      row({ shown: 最高军衔('否') }, [
        button('按钮_晋升', 'smallPrimary', '晋升'),
        skin('', 'badge.dot', { pin: { right: -4, top: -6 }, shown: 晋升红点('显示') }),
      ]),
    ]),
    day('今日积分'),
    row({ pad: [6, 0], gap: 8 }, [
      text('', 'note', '免费刷新次数', { ink: 'inkSoft' }),
      text('文本_刷新次数', 'number', '', { grow: 1 }),
      icon('diamond', 26),
      text('文本_钻石', 'number'),
    ]),
    list('列表_任务', 'ui://taskArmyRank/组件_任务_军衔任务行', { grow: 1, gap: 8 }),
  ]),
  组件_任务_军衔任务行: dayTaskRow({ 无: 'cell.1', 绿: 'cell.2', 蓝: 'cell.3', 紫: 'cell.4', 橙: 'cell.5', 红: 'cell.6' }, [
    part('组件_星级', starsOf(22, 6)),
  ]),

  组件_任务_奖励详情: overCard(
    [
      row({ gap: 10 }, [loader('icon', 56), column({ gap: 4 }, [text('文本_名称', 'label'), part('组件_星级', starsOf(22, 6))])]),
      row({ gap: 8 }, [text('', 'note', '任务奖励', { ink: 'inkSoft' }), text('文本_倍数', 'label')]),
      rewards('list1', 74),
      text('', 'note', '额外奖励', { ink: 'inkSoft' }),
      rewards('list2', 74),
    ],
    360,
  ),

  组件_任务_军衔晋升: popup('军衔晋升', { width: 570, gap: 14 }, [
    row({ skin: 'panel.parchment', across: 'start', gap: 6 }, [
      rank(1),
      column({ height: 110, along: 'center' }, [icon('right', 44)]),
      rank(2),
    ]),
    text('', 'label', '晋升要求'),
    column({ skin: 'card.normal', gap: 8 }, [
      row({ gap: 8 }, [text('文本_任务', 'body', '完成{num}个任务，奖励至少'), rich('组件_任务倍数', 'body')]),
      progress('progress1', 'leaf', { title: 'valueAndMax' }),
      text('文本_战功', 'body', '拥有{num}晋升军功'),
      progress('progress2', 'leaf', { title: 'valueAndMax' }),
    ]),
    row({ along: 'center' }, [button('按钮_晋升', 'primary', '晋升', { width: 240 })]),
  ]),
  组件_任务_倍数名: row({ along: 'between' }, [rich('name', 'body'), text('文本_几率', 'body')]),
};
