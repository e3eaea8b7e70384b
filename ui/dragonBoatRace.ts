import {
  all,
  backdrop,
  button,
  chestSteps,
  column,
  eventPage,
  footer,
  icon,
  list,
  loader,
  pages,
  part,
  picture,
  popup,
  priceButton,
  progress,
  rankMedal,
  rich,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Move, View } from './blocks';

/** Boats on the river: where they lie, and how far ahead of each other they get, in pixels and milliseconds. */
const BOATS = [
  { name: '船1', left: 90, top: 64, scale: 0.42, ms: 5200, ahead: 190 },
  { name: '船2', left: 220, top: 122, scale: 0.54, ms: 6700, ahead: -150 },
  { name: '船3', left: 40, top: 190, scale: 0.7, ms: 5900, ahead: 240 },
] as const;

const boats = (): View =>
  view(
    {
      moves: {
        t0: BOATS.flatMap(({ ahead, ms, name: of }): Move<(typeof BOATS)[number]['name']>[] => [
          { of, ms, x: [0, ahead], times: -1, yoyo: true, ease: 'sineInOut' },
          { of, ms: ms / 8, y: [-3, 3], times: -1, yoyo: true, ease: 'sineInOut' },
        ]),
      },
      always: 't0',
    },
    column(
      { height: 340 },
      BOATS.map(({ left, name, scale, top }) =>
        picture('dragonBoatRace/race_right', undefined, { name, pin: { left, top }, pivot: [0.5, 0.5], scale }),
      ),
    ),
  );

const 重置 = pages('重置', '否', '是');
const 开始 = pages('开始', '否', '是');

const race = eventPage(
  '龙舟竞速',
  [text('', 'body', '绕世界一圈，看谁的龙舟最快', { wrap: true }), rich('文本_次数', 'label', '已完成{count=0}场')],
  [
    row({ skin: 'panel.well', pad: [10, 8] }, [chestSteps()]),
    column({ grow: 1, minHeight: 200, along: 'end', pad: 12, on: 'panel.dark' }, [
      part(
        '',
        view(
          { cut: true },
          column([backdrop('backdrops/raceCourse'), part('', boats(), { pin: { left: 0, right: 0, bottom: 40 } })]),
        ),
        {
          pin: 0,
          touchable: false,
        },
      ),
      row({ skin: 'panel.dark', gap: 12, pad: [16, 10] }, [
        icon('horn', 44),
        column({ grow: 1, gap: 2 }, [
          text('', 'note', '观众的呐喊让龙舟更快', { wrap: true }),
          rich('文本_鼓舞', 'label', '速度+{count=0}%'),
        ]),
        button('按钮_竞速鼓舞', 'smallPrimary', '鼓舞'),
      ]),
    ]),
    row({ gap: 12 }, [
      button('按钮_排行榜', 'menu', '排行榜', { sign: 'ranks', grow: 1 }),
      button('按钮_竞速规则', 'menu', '规则', { sign: 'info', grow: 1 }),
    ]),
  ],
  {
    height: 170,
    scene: [],
    below: [
      footer([
        part(
          '按钮_开始竞速',
          row({ press: 'button.primary', height: 74, minWidth: 320, gap: 10, along: 'center' }, [
            text('title', 'button', '开始竞速'),
            text('文本_需要数量', 'button'),
          ]),
          { shown: all(重置('否'), 开始('否')) },
        ),
        button('按钮_正在进行', 'primary', '回到龙舟', { minWidth: 320, shown: all(重置('否'), 开始('是')) }),
        priceButton('按钮_重置', 'secondary', '再比几场', { minWidth: 320, shown: 重置('是') }),
      ]),
    ],
  },
);

const 购买 = pages('购买', '是', '否');

const cheering = view(
  {
    moves: {
      t0: [
        { of: '光芒', ms: 800, scale: [0.4, 1.3], rotation: [0, 50], alpha: [1, 0], ease: 'quadOut' },
        { of: '号角', ms: 80, rotation: [-9, 9], times: 6, yoyo: true },
      ],
    },
  },
  popup('竞速鼓舞', { width: 560 }, [
    row({ skin: 'panel.dark', gap: 18, height: 150, along: 'center' }, [
      skin('光芒', 'rays', { width: 260, height: 260, pin: { left: 10 }, pivot: [0.5, 0.5], alpha: 0 }),
      icon('horn', 110, { name: '号角', pivot: [0.5, 0.5] }),
      column({ gap: 2 }, [text('', 'label', '龙舟速度'), row([text('', 'title', '+'), text('文本_加成', 'title', '0%')])]),
    ]),
    progress('滑动条', 'marigold', { max: 100 }),
    text('', 'body', '每次鼓舞让你的龙舟快20%，最多五次，今天一直有效', { wrap: true, align: 'center' }),
    priceButton('按钮_确定', 'primary', '鼓舞', { self: 'center', minWidth: 260, shown: 购买('是') }),
    text('', 'heading', '岸上已经喊破了嗓子！', { self: 'center', shown: 购买('否') }),
  ]),
);

const 提示 = pages('提示', '否', '是');
const 排名 = pages('排名', '无', '其他', '1', '2', '3');
const 自己 = pages('自己', '否', '是');

const ROW = 'ui://dragonBoatRace/组件_端午节_排行榜_行';

export default {
  组件_端午节_龙舟竞速: race,
  组件_端午节_竞速鼓舞: cheering,
  组件_端午节_排行榜: popup('龙舟排行', { width: 600, height: 960, tall: true }, [
    rich('文本_排名', 'body', '最快的{count=100}名在节日结束后获得奖励', { wrap: true, align: 'center' }),
    column({ grow: 1 }, [
      list('list', ROW, { grow: 1, gap: 8, scroll: 'vertical' }),
      text('', 'label', '还没有人跑完一圈', { pin: {}, shown: 提示('是') }),
    ]),
    use('组件_排行榜_当前玩家', ROW),
  ]),
  组件_端午节_排行榜_行: row(
    {
      skin: 'row.odd',
      width: 528,
      height: 84,
      gap: 10,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [自己('是'), { skin: 'row.own' }],
      ],
    },
    [
      row({ width: 84, along: 'center' }, [
        rankMedal({ shown: 排名('1', '2', '3') }),
        text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
        text('', 'note', '未上榜', { ink: 'inkSoft', shown: 排名('无') }),
      ]),
      column({ grow: 1, gap: 2 }, [
        text('文本_名称', 'label'),
        rich('文本_时间', 'note', '用时{s=480}秒', { ink: 'inkSoft', shown: 排名('其他', '1', '2', '3') }),
      ]),
      part(
        '按钮_奖励',
        view({ as: { kind: 'button', shrinks: true } }, row({ width: 72, height: 72, along: 'center' }, [loader('icon', 60)])),
      ),
    ],
  ),
};
