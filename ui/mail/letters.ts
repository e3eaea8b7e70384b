import { button, column, icon, list, loader, pages, part, popup, rich, round, row, text, view } from '../blocks';
import type { Condition, Piece, Pieces } from '../blocks';

const 翻页类型 = pages('翻页类型', '无', '左', '右', '左右');
const 收藏 = pages('收藏', '有', '无');
/** Whether it can be kept, and whether something can be taken out of it. */
const 收藏_奖励 = pages('收藏_奖励', '有有', '有无', '无有', '无无');
const 奖励领取状态 = pages('奖励领取状态', '未领取', '已领取');

type Pager = '按钮_左翻页' | '按钮_右翻页' | '文本_页码';

/** What can be done with a mail, and the ways to those beside it. */
const steps = <N extends string>(left: Pieces<N>): Piece<N | Pager> =>
  row({ height: 74, along: 'between' }, [
    row({ gap: 12 }, left),
    row({ gap: 12 }, [
      row({ width: 64, shown: 翻页类型('左', '左右'), keep: true }, [round('按钮_左翻页', 'left', { size: 64 })]),
      text('文本_页码', 'label', '', { width: 70, align: 'center' }),
      row({ width: 64, shown: 翻页类型('右', '左右'), keep: true }, [round('按钮_右翻页', 'right', { size: 64 })]),
    ]),
  ]);

/** A letter with its title and time. */
const letter = <N extends string, M extends string>(content: Pieces<N>, left: Pieces<M>) =>
  popup<N | M | Pager | '文本_标题' | '文本_时间'>('邮件', { width: 600, height: 900, tall: true, gap: 14 }, [
    column({ gap: 2 }, [text('文本_标题', 'heading'), text('文本_时间', 'note', '', { ink: 'inkSoft' })]),
    ...content,
    steps(left),
  ]);

const keep = (shown: Condition): Piece<'按钮_收藏'> => round('按钮_收藏', 'favourite', { size: 66, shown });

export default {
  组件_邮件_系统邮件: letter(
    [
      column({ skin: 'panel.board', grow: 1, pad: [18, 14] }, [
        part(
          'list',
          view(
            { scroll: 'vertical' },
            column({ gap: 18 }, [
              text('文本_信件正文', 'body', '', { wrap: true }),
              list('列表_道具', 'ui://common/组件_通用_物品', { columns: 5, cell: 88, gap: 8, lineGap: 10, scroll: false }),
            ]),
          ),
          { grow: 1 },
        ),
      ]),
      row({ height: 74, along: 'center', shown: 收藏_奖励('有有', '无有') }, [
        button('按钮_领取', 'claim', '领取', { sign: 'gift', width: 260, shown: 奖励领取状态('未领取') }),
        row({ gap: 8, shown: 奖励领取状态('已领取') }, [icon('check', 36), text('', 'label', '已领取')]),
      ]),
    ],
    [round('按钮_删除', 'remove', { size: 66 }), keep(收藏_奖励('有有', '有无'))],
  ),

  组件_邮件_联盟邮件: letter(
    [
      column({ skin: 'panel.board', grow: 1, pad: [18, 14] }, [
        part('list', view({ scroll: 'vertical' }, column([rich('desc', 'body', '', { wrap: true })])), { grow: 1 }),
      ]),
    ],
    [round('按钮_删除', 'remove', { size: 66 }), keep(收藏('有'))],
  ),

  组件_邮件_战斗增益: popup('战斗增益', { height: 700 }, [
    list('列表_战斗增益', 'ui://mail/组件_邮件_战斗增益_行', { grow: 1, gap: 6, scroll: 'vertical' }),
  ]),
  组件_邮件_战斗增益_行: row({ skin: 'row.odd', height: 48, gap: 8 }, [
    text('文本_属性名称', 'body', '', { grow: 1 }),
    text('文本_属性数据', 'label'),
  ]),

  组件_邮件_采集报告: popup('采集报告', { width: 600, height: 1040, tall: true, gap: 14 }, [
    list('列表_道具', 'ui://mail/组件_邮件_采集报告_行', { grow: 1, gap: 10, pad: [0, 8], scroll: 'vertical' }),
    steps([round('按钮_批量删除', 'remove', { size: 66 })]),
  ]),
  组件_邮件_采集报告_行: row({ skin: 'card.normal', width: 528, gap: 12 }, [
    loader('icon', 76),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 8 }, [text('文本_名字', 'label', '', { grow: 1 }), text('文本_时间', 'note', '', { ink: 'inkSoft' })]),
      text('文本_坐标', 'note', '', { ink: 'link' }),
    ]),
    list('列表_道具', 'ui://common/组件_通用_物品', { flow: 'row', cell: 84, gap: 6, height: 84, scroll: false }),
  ]),
};
