import {
  all,
  button,
  column,
  footer,
  fullScreen,
  heap,
  help,
  icon,
  list,
  loader,
  pages,
  part,
  picture,
  popup,
  progress,
  rich,
  round,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Piece, Shown } from './blocks';

const 类型 = pages('类型', '1', '2', '3', '4');
const 锁 = pages('锁', '否', '是');
const 状态 = pages('状态', '正在击杀', '已通关', '等待击杀');
const 特殊 = pages('特殊', 'no', 'yes');
const 左 = pages('左', 'no', 'yes');
const 线 = pages('线', 'no', 'yes');
const 记录 = pages('记录', '无', '有');

const GAP = 10;

/** A trial, with somebody who is at home there. */
const card = <N extends string>(name: N, shows: Shown): Piece<N> =>
  part(
    name,
    view(
      { start: [类型('1')] },
      column({ press: 'card', grow: 1, pad: 8, along: 'end' }, [
        loader('', undefined, { pin: 8, fit: 'cover', shows, when: [[锁('是'), { greyed: true }]] }),
        row({ skin: 'pill', pin: { right: 16, top: 16 }, shown: 锁('是') }, [icon('lock', 40)]),
        column({ skin: 'panel.dark', pad: [14, 12], gap: 8 }, [
          text('title', 'heading'),
          row({ gap: 10, height: 30, shown: 锁('否') }, [
            progress('进度条', 'marigold', { grow: 1 }),
            rich('文本_进度', 'number', '{num=0}/{max=30}'),
          ]),
          text('文本_锁', 'note', '', { height: 30, shown: 锁('是') }),
        ]),
      ]),
    ),
    { grow: 1 },
  );

const counter = () => use('组件_次数', 'ui://trail/组件_次数');

/** Up to the next step. */
const way = <N extends string>(name: N, toRight: boolean): Piece<N> => {
  const 通过 = pages('通过', '否', '是');
  return part(
    name,
    row([picture('trail/wayOff', undefined, { when: [[通过('是'), { picture: 'trail/wayOn' }]] })]),
    toRight
      ? { pin: { left: 262, top: 0 }, shown: all(左('yes'), 线('yes')) }
      : { pin: { right: 262, top: 0 }, scale: [-1, 1], pivot: [0.5, 0.5], shown: all(左('no'), 线('yes')) },
  );
};

export default {
  组件_试炼场: fullScreen(
    '试炼场',
    [
      column({ grow: 1, pad: GAP, gap: GAP }, [
        row({ grow: 1, gap: GAP, across: 'stretch' }, [
          card('组件_试炼场_1', 'cards/brannoc'),
          card('组件_试炼场_2', 'cards/okoru'),
        ]),
        row({ grow: 1, gap: GAP, across: 'stretch' }, [
          card('组件_试炼场_3', 'cards/tinka'),
          card('组件_试炼场_4', 'cards/wrenna'),
        ]),
      ]),
      footer([counter(), button('按钮_排行榜', 'secondary', '排行榜', { sign: 'ranks', grow: 1 })]),
    ],
    { titled: help({ pin: { right: 12, top: 8 } }) },
  ),

  // A tap buys one more
  组件_次数: row({ press: 'button.secondary', width: 330, height: 74, gap: 8, along: 'center' }, [
    icon('attack', 34),
    text('', 'label', '今日次数'),
    rich('文本_次数', 'button', '{num=5}/{max=5}'),
    icon('plus', 28),
  ]),

  组件_试炼场_关卡: view(
    { start: [类型('1')] },
    fullScreen(
      '试炼场',
      [list('list', 'ui://trail/组件_试炼场_关卡_行', { grow: 1, along: 'center', pad: [0, 16] }), footer([counter()])],
      { backdrop: 'backdrops/realm' },
    ),
  ),
  组件_试炼场_关卡_行: column({ height: 200, across: 'center' }, [
    row({ width: 620, height: 200 }, [
      way('line1', true),
      way('line2', false),
      use('组件_关卡_项', 'ui://trail/组件_试炼场_关卡_项', {
        pin: { right: 60, top: 4 },
        when: [[左('yes'), { pin: { left: 60, top: 4 } }]],
      }),
    ]),
  ]),
  组件_试炼场_关卡_项: view(
    {
      as: { kind: 'button', shrinks: true },
      moves: { t0: [{ of: '箭头', ms: 500, y: [0, 10], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    column({ width: 200, height: 192, along: 'end', across: 'center' }, [
      skin('', 'light.glow', { width: 230, height: 230, pin: {}, shown: 状态('正在击杀') }),
      picture('trail/step', undefined, { pin: { bottom: 22 }, when: [[特殊('yes'), { picture: 'trail/stepGold' }]] }),
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑', {
        pin: { bottom: 34 },
        when: [
          [状态('等待击杀'), { alpha: 0.6 }],
          [状态('已通关'), { alpha: 0.35 }],
        ],
      }),
      icon('check', 64, { pin: { bottom: 84 }, shown: 状态('已通关') }),
      icon('lock', 40, { pin: { right: 18, bottom: 50 }, shown: 状态('等待击杀') }),
      icon('down', 44, { name: '箭头', pin: { top: -8 }, shown: 状态('正在击杀') }),
      row({ skin: 'pill', minWidth: 110, along: 'center', when: [[状态('正在击杀'), { skin: 'ribbon.gold' }]] }, [
        text('title', 'label'),
      ]),
    ]),
  ),

  组件_试炼场_关卡信息: popup('第1关', { width: 580 }, [
    row({ skin: 'panel.parchment', gap: 16, minHeight: 150 }, [
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑'),
      column({ grow: 1, gap: 8 }, [
        text('文本_名字', 'heading'),
        text('文本_等级', 'label', '', { ink: 'inkSoft' }),
        row({ gap: 8 }, [icon('power', 36), text('文本_战力', 'label')]),
      ]),
    ]),
    text('', 'heading', '通关奖励'),
    heap('list_reward'),
    column({ gap: 8, shown: 记录('有') }, [
      text('', 'heading', '最近的胜利'),
      list('list_record', 'ui://trail/组件_试炼场_记录', { gap: 6, maxHeight: 210, scroll: 'vertical' }),
    ]),
    row({ along: 'center', minHeight: 74 }, [
      button('按钮_确定', 'primary', '挑战', { sign: 'attack', width: 240, shown: 状态('正在击杀') }),
      text('', 'label', '已通关', { ink: 'good', shown: 状态('已通关') }),
      text('', 'label', '先通过前面的关卡', { ink: 'inkSoft', shown: 状态('等待击杀') }),
    ]),
  ]),
  组件_试炼场_记录: row({ skin: 'row.odd', minHeight: 64, gap: 12 }, [
    icon('report', 34),
    text('文本_名字', 'body', '', { grow: 1 }),
    round('按钮_确定', 'replay', { size: 56 }),
  ]),
};
