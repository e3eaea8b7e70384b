import { button, column, eventPage, icon, list, loader, pages, part, period, row, skin, text, view } from './blocks';
import type { Piece } from './blocks';

const 状态 = pages('状态', '未领取', '可领取', '已领取');
const 选中 = pages('选中', '否', '是');
const 步骤 = pages('状态', '兑换', '领取', '已领取', '未解锁');

const tile = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    view(
      {
        as: { kind: 'button' },
        moves: { t0: [{ of: '光', ms: 700, alpha: [0.3, 1], times: -1, yoyo: true, ease: 'sineInOut' }] },
        always: 't0',
      },
      column(
        {
          skin: 'card.normal',
          height: 150,
          pad: 8,
          gap: 6,
          along: 'center',
          across: 'center',
          when: [
            [选中('是'), { skin: 'card.selected' }],
            [状态('已领取'), { skin: 'row.even' }],
          ],
        },
        [
          loader('背景图片', undefined, { pin: 0 }),
          skin('光', 'light.glow', { pin: 0, shown: 状态('可领取') }),
          text('title', 'label'),
          loader('道具图片', 78),
          icon('check', 64, { pin: {}, shown: 状态('已领取') }),
        ],
      ),
    ),
    { grow: 1 },
  );

/** From one day and its time to another. */
const span = () =>
  row({ gap: 8 }, [
    icon('time', 26),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 8 }, [text('文本_时间1', 'note'), text('文本_时间3', 'note')]),
      row({ gap: 8 }, [text('文本_时间2', 'note'), text('文本_时间4', 'note')]),
    ]),
  ]);

const tiers = (title: string, words: string) =>
  eventPage(
    title,
    [text('', 'body', words, { wrap: true }), span()],
    [list('list', 'ui://activity/组件_充值目标', { grow: 1, gap: 10, pad: [2, 6] })],
  );

export const packages = {
  activity: {
    组件_新人狂欢_七日充值: eventPage(
      '七日充值',
      [text('文本_说明', 'body', '每天充值{num=60}钻石，领取当天的礼物', { wrap: true }), period()],
      [
        row({ gap: 8 }, [tile('item1'), tile('item2'), tile('item3'), tile('item4')]),
        row({ gap: 8 }, [tile('item5'), tile('item6'), tile('item7')]),
        column({ skin: 'panel.well', grow: 1, gap: 16, pad: [16, 16], along: 'center', across: 'center' }, [
          text('文本_奖励日', 'heading'),
          list('list', 'ui://common/组件_通用_物品', {
            flow: 'row',
            cell: 104,
            gap: 14,
            height: 104,
            width: 460,
            along: 'center',
          }),
          text('文本_提示', 'body', '', { wrap: true, align: 'center', width: 520 }),
          row({ height: 76, along: 'center' }, [
            button('按钮_兑换', 'primary', '前往充值', { width: 300, shown: 步骤('兑换') }),
            button('按钮_领取', 'claim', '领取', { width: 300, shown: 步骤('领取') }),
            row({ gap: 8, shown: 步骤('已领取') }, [icon('check', 40), text('', 'heading', '已领取', { ink: 'good' })]),
            icon('lock', 56, { shown: 步骤('未解锁') }),
          ]),
        ]),
      ],
    ),
    组件_活动_开服累充: tiers('新人福利', '第一周的充值加在一起'),
    组件_活动_7日累充: tiers('七日累充', '活动期间的充值加在一起'),
  },
};
