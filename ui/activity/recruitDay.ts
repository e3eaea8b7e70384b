/*
 * Builds two event pages, for recruiting and for inviting friends, and the rows that their lists
 * show. The lists name these rows by address in the package "activity", which the files of this
 * folder share, so keys must differ between the files.
 */
import { button, column, eventPage, goalRow, icon, list, portrait, row, text } from '../blocks';
import type { Piece } from '../blocks';

/**
 * Spelled out so that the type of each page keeps the names that code looks up.
 */
type Times = '文本_时间1' | '文本_时间2' | '文本_时间3' | '文本_时间4';

/**
 * A function, so that each page gets its own piece. The columns run downwards: 1 over 2, 3 over 4.
 */
const times = (): Piece<Times> =>
  row({ gap: 8 }, [
    icon('time', 26),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 8 }, [text('文本_时间1', 'note'), text('文本_时间3', 'note')]),
      row({ gap: 8 }, [text('文本_时间2', 'note'), text('文本_时间4', 'note')]),
    ]),
  ]);

/**
 * The 12 in "{count=12}次" is a sample for a variable that code fills.
 */
export default {
  组件_活动_招募活动: eventPage(
    '招募日',
    [text('', 'body', '今天每次招募都有额外奖励', { wrap: true }), times()],
    [
      row({ skin: 'panel.well', gap: 14, pad: [18, 12] }, [
        icon('scrollRecruit', 56),
        text('', 'label', '今天已招募', { grow: 1 }),
        text('文本_次数', 'title', '{count=12}次'),
      ]),
      list('list', 'ui://activity/组件_招募目标', { grow: 1, gap: 10, pad: [2, 6] }),
    ],
    { height: 220 },
  ),
  组件_招募目标: goalRow('scrollRecruit'),

  组件_活动_邀请好礼: eventPage(
    '邀请好礼',
    [text('', 'body', '朋友来了，礼物也来了', { wrap: true }), times()],
    [
      column({ skin: 'panel.well', gap: 12, pad: [14, 14], across: 'center' }, [
        text('', 'label', '受邀的朋友'),
        list('list2', 'ui://activity/组件_受邀玩家', {
          flow: 'row',
          gap: 12,
          height: 112,
          along: 'center',
          self: 'stretch',
          scroll: 'horizontal',
        }),
        button('按钮_邀请好友', 'primary', '邀请好友', { sign: 'share', width: 300 }),
      ]),
      list('list', 'ui://activity/组件_邀请目标', { grow: 1, gap: 10, pad: [2, 6] }),
    ],
    { height: 200 },
  ),
  组件_邀请目标: goalRow('friends'),
  组件_受邀玩家: column({ gap: 2, across: 'center' }, [
    portrait('组件_通用_头像', 80),
    text('文本_等级', 'note', '', { keep: true }),
  ]),
};
