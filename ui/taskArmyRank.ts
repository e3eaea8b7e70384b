import {
  button,
  chestBar,
  column,
  countdown,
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
  sticker,
  tabPage,
  taskRow,
  text,
} from './blocks';
import type { Piece } from './blocks';

const 最高军衔 = pages('最高军衔', '否', '是');
const 晋升红点 = pages('晋升红点', '隐藏', '显示');
const 任务状态 = pages('任务状态', '未完成免费', '未完成钻石', '已完成', '已领取');
const 倍数 = pages('倍数', '否', '是');
const 倍数底 = pages('倍数底', '无', '绿', '蓝', '紫', '橙', '红');

/** A rank, and how much its tasks may earn. */
const rank = (n: 1 | 2): Piece<`icon${typeof n}` | `文本_名称${typeof n}` | `listName${typeof n}`> =>
  column({ grow: 1, width: 0, gap: 6, across: 'center' }, [
    loader(`icon${n}`, 110),
    text(`文本_名称${n}`, 'label'),
    list(`listName${n}`, 'ui://taskArmyRank/组件_任务_倍数名', {
      flow: 'flowRow',
      width: 210,
      gap: 10,
      along: 'center',
      scroll: false,
    }),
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
    column({ skin: 'panel.well', pad: [18, 10], gap: 6 }, [
      row({ gap: 8 }, [
        text('', 'label', '今日积分'),
        text('文本_任务进度', 'note', '', { grow: 1 }),
        countdown('文本_剩余时间'),
      ]),
      chestBar(),
    ]),
    row({ pad: [6, 0], gap: 8 }, [
      text('', 'note', '免费刷新次数', { ink: 'inkSoft' }),
      text('文本_刷新次数', 'number', '', { grow: 1 }),
      icon('diamond', 26),
      text('文本_钻石', 'number'),
    ]),
    list('列表_任务', 'ui://taskArmyRank/组件_任务_军衔任务行', { grow: 1, gap: 8 }),
  ]),
  组件_任务_军衔任务行: taskRow(
    { each: [任务状态('未完成免费', '未完成钻石'), 任务状态('已完成'), 任务状态('已领取')] },
    {
      words: '文本_任务要求',
      figure: row(
        {
          skin: 'cell.1',
          width: 96,
          height: 96,
          along: 'center',
          when: [
            [倍数底('绿'), { skin: 'cell.2' }],
            [倍数底('蓝'), { skin: 'cell.3' }],
            [倍数底('紫'), { skin: 'cell.4' }],
            [倍数底('橙'), { skin: 'cell.5' }],
            [倍数底('红'), { skin: 'cell.6' }],
          ],
        },
        [loader('装载器_奖励', 70), sticker('文本_倍数', '', { shown: 倍数('是') })],
      ),
      gain: [part('组件_星级', starsOf(22, 6)), text('文本_任务数量', 'note', '', { ink: 'inkSoft' })],
      besides: [
        button('按钮_刷新', 'small', '刷新', { shown: 任务状态('未完成免费') }),
        part(
          '按钮_钻石刷新',
          row({ press: 'button.small', height: 56, minWidth: 126, gap: 4, along: 'center' }, [
            icon('refresh', 30),
            icon('diamond', 26),
            text('文本_数量', 'small'),
          ]),
          { shown: 任务状态('未完成钻石') },
        ),
      ],
      tap: '按钮_透明',
    },
  ),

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
      row({ gap: 8 }, [text('文本_任务', 'body', '完成{num}个任务'), rich('组件_任务倍数', 'body')]),
      progress('progress1', 'leaf', { title: 'valueAndMax' }),
      text('文本_战功', 'body', '拥有{num}晋升军功'),
      progress('progress2', 'leaf', { title: 'valueAndMax' }),
    ]),
    row({ along: 'center' }, [button('按钮_晋升', 'primary', '晋升', { width: 240 })]),
  ]),
  组件_任务_倍数名: row([rich('name', 'note')]),
};
