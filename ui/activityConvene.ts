import { button, chest, column, eventPage, footer, pages, part, rewards, rich, row, skin, text, view } from './blocks';
import type { Pages, Piece } from './blocks';

const 状态 = pages('状态', '其他', '冷却中', '没有');
const 红点 = pages('红点', 'no', 'yes');
const 召集可领取 = pages('召集可领取', '否', '是');
const 勇者可领取 = pages('勇者可领取', '否', '是');

const box = <N extends string>(name: N): Piece<N> => {
  const 可领取 = pages('可领取', 'no', 'yes', 'taken');
  return part(name, view({ as: { kind: 'button', shrinks: true } }, row([chest(可领取)])));
};

/** A chest, what it is for, and the step that opens it. */
const offer = <I extends 1 | 2, N extends string>(
  i: I,
  ready: Pages<'否' | '是'>,
  title: string,
  content: Piece<N>[],
): Piece<`组件_宝箱${I}` | `按钮_领取${I}` | `奖励${I}` | N> =>
  row({ skin: 'card.normal', grow: 1, gap: 20, pad: [22, 14] }, [
    row({ skin: 'panel.well', width: 124, height: 124, along: 'center' }, [box(`组件_宝箱${i}`)]),
    column({ grow: 1, gap: 6 }, [text('', 'heading', title, { wrap: true }), ...content, rewards(`奖励${i}`, 76)]),
    row([
      button(`按钮_领取${i}`, 'smallClaim', '领取', { when: [[ready('否'), { alpha: 0.5 }]] }),
      skin('', 'badge.count', { width: 24, height: 24, pin: { right: -4, top: -6 }, shown: ready('是') }),
    ]),
  ]);

export default {
  组件_活动_勇者征集令: eventPage(
    '勇者征集令',
    [text('', 'body', '呼唤朋友来这片大陆，你们都有收获', { wrap: true }), rich('文本_人数', 'label', '已响应 {num=4}')],
    [
      offer(1, 召集可领取, '每次召集', [
        text('', 'note', '分享后即可领取', { ink: 'inkSoft', shown: 状态('其他') }),
        rich('文本_冷却', 'note', '{time=8分}后可再次召集', { ink: 'inkSoft', shown: 状态('冷却中') }),
        text('', 'note', '今天的召集奖励已领完', { ink: 'inkSoft', shown: 状态('没有') }),
      ]),
      offer(2, 勇者可领取, '每位勇者到来', [rich('文本_数量', 'note', '待领取 {num=1}', { ink: 'inkSoft' })]),
    ],
    {
      below: [
        footer([
          row([
            button('按钮_邀请', 'primary', '召集勇者', { sign: 'horn', minWidth: 320 }),
            skin('', 'badge.count', { width: 24, height: 24, pin: { right: -4, top: -6 }, shown: 红点('yes') }),
          ]),
        ]),
      ],
    },
  ),
};
