import { column, eventPage, footer, icon, list, pages, part, period, portrait, rewards, row, skin, text } from './blocks';
import type { Icon } from './blocks';

const 排名 = pages('排名', '1', '2', '3', '其他');
const 详细信息 = pages('详细信息', '否', '是');

const medal = (size: number) =>
  skin('', 'rank.1', {
    width: size,
    height: size,
    shown: 排名('1', '2', '3'),
    when: [
      [排名('2'), { skin: 'rank.2' }],
      [排名('3'), { skin: 'rank.3' }],
    ],
  });

/** One of the first three, or what it takes to be it. */
const winner = <N extends string>(name: N, sign: Icon, place: '1' | '2' | '3') =>
  part(
    name,
    column({ skin: place === '1' ? 'card.selected' : 'card.normal', gap: 6, across: 'center', pad: [8, 12] }, [
      row({ gap: 6 }, [
        skin('', `rank.${place}`, { width: 44, height: 56 }),
        portrait('组件_通用_头像', place === '1' ? 88 : 72),
      ]),
      text('文本_名字', 'label', '', { width: 170, align: 'center', shown: 详细信息('是') }),
      row({ gap: 6, shown: 详细信息('是') }, [icon(sign, 26), text('文本_数值', 'label')]),
      text('文本_限制', 'note', '需要{count=100}', { ink: 'inkSoft', shown: 详细信息('否') }),
      rewards('list', 54, { width: 180 }),
    ]),
    { grow: 1 },
  );

/** The first three stand on a stage of their own. */
const ranking = (title: string, words: string, sign: Icon) =>
  eventPage(
    title,
    [text('文本_活动描述', 'body', words, { wrap: true }), period()],
    [
      row({ gap: 8, across: 'end' }, [
        winner('组件_第2名', sign, '2'),
        winner('组件_第1名', sign, '1'),
        winner('组件_第3名', sign, '3'),
      ]),
      list('list', 'ui://activityRankCommon/组件_活动_通用排行榜_行', { grow: 1, gap: 8, pad: [0, 4] }),
    ],
    {
      help: true,
      below: [
        footer([
          part(
            '组件_我的排行',
            row({ skin: 'row.own', minHeight: 92, gap: 12 }, [
              row({ width: 128, along: 'center' }, [medal(48), text('文本_排名', 'label', '', { shown: 排名('其他') })]),
              portrait('组件_通用_头像', 68),
              column({ grow: 1, gap: 2 }, [
                text('文本_名字', 'label'),
                row({ gap: 6 }, [icon(sign, 26), text('文本_数值', 'label')]),
              ]),
              rewards('list', 60, { width: 200 }),
            ]),
            { grow: 1 },
          ),
        ]),
      ],
    },
  );

export default {
  组件_活动_通用排行榜_招募大神: ranking('招募大神', '本周高级招募最多的人', 'ticketGold'),
  组件_活动_通用排行榜_钻石大亨: ranking('钻石大亨', '本周花费钻石最多的人', 'diamond'),
  // What several places are worth, or a single one with who has it
  组件_活动_通用排行榜_行: row({ skin: 'card.normal', width: 604, gap: 12 }, [
    column({ width: 150, gap: 2, when: [[详细信息('是'), { width: 50 }]] }, [
      text('文本_排名', 'heading'),
      text('文本_限制', 'note', '需要{count=100}', { ink: 'inkSoft', shown: 详细信息('否') }),
    ]),
    portrait('组件_通用_头像', 68, { shown: 详细信息('是') }),
    column({ width: 150, gap: 2, shown: 详细信息('是') }, [text('文本_名字', 'label'), text('文本_数值', 'note')]),
    rewards('list', 76, { grow: 1 }),
  ]),
};
