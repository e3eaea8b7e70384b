import {
  all,
  any,
  button,
  chooser,
  column,
  countdown,
  footer,
  goods,
  help,
  icon,
  list,
  pages,
  part,
  popup,
  portrait,
  rewards,
  rich,
  row,
  skin,
  tabPage,
  tapArea,
  text,
  use,
  stage,
  view,
} from './blocks';
import type { ChildOptions, Piece } from './blocks';

/** The blue side fills a track from the left, the red one from the right. */
const duel = <N extends string>(name: N, options?: ChildOptions): Piece<N> => {
  const side = <S extends string>(bar: S, reversed: boolean): Piece<S> =>
    part(
      bar,
      view(
        { as: { kind: 'progress', reversed } },
        row({ height: 38 }, [skin('fill', reversed ? 'bar.fill.coral' : 'bar.fill.sky', { pin: 3 })]),
      ),
      { pin: 0 },
    );
  return part(
    name,
    row({ skin: 'bar.track', height: 38, pad: [14, 0] }, [
      side('进度1', false),
      side('进度2', true),
      text('数值1', 'number', '0'),
      row({ grow: 1 }, []),
      text('数值2', 'number', '0'),
    ]),
    options,
  );
};

const 状态 = pages('状态', '捐献', '准备', '战斗', '领奖');
/** Until the war is over. */
const goesOn = 状态('捐献', '准备', '战斗');
const 蓝 = pages('蓝', 'no', 'yes', 'none');

const server = <N extends string>(name: N, isBlue: boolean): Piece<N> =>
  column({ skin: 'panel.dark', width: 236, pad: [12, 8], across: 'center' }, [
    text(name, 'label', '', { align: 'center' }),
    icon('ranks', 44, { pin: { top: -34 }, shown: all(状态('领奖'), isBlue ? 蓝('yes') : 蓝('no')) }),
  ]);

/** What stands on the map. */
const place = (): Piece<'组件_通用_建筑_世界'> =>
  column({ width: 128, height: 104 }, [
    use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', {
      width: 128,
      height: 128,
      scale: 0.5,
      pivot: [0.5, 0.5],
      pin: { left: 0, top: 4 },
    }),
  ]);

/** A fort of the world on the map, with its supplies as long as players bring some. */
const fort = <N extends string>(name: N, words: string): Piece<N> =>
  part(
    name,
    column({ skin: 'card.normal', gap: 10 }, [
      text('', 'label', words, { align: 'center' }),
      row({ skin: 'panel.well', grow: 1, minHeight: 130, along: 'center' }, [place()]),
      button('按钮_前往', 'small', '前往', { shown: goesOn }),
    ]),
    { grow: 1, self: 'stretch' },
  );

const 敌服 = pages('敌服', '否', '是');
const 有数据 = pages('有数据', '否', '是');
const 可领奖 = pages('可领奖', '否', '是');

/** What a score is worth to one side. */
const prize = (number: 1 | 2, words: string): Piece => {
  const 领取 = pages(`奖励${number}状态`, '不可领取', '可领取', '已领取');
  return row({ skin: 'row.even', gap: 10, pad: [10, 8], when: [[领取('可领取'), { skin: 'card.selected' }]] }, [
    text('', 'note', words, { ink: 'inkSoft', width: 70 }),
    rewards(`list${number}`, 70, { grow: 1 }),
    icon('check', 44, { shown: 领取('已领取') }),
    button(`按钮_奖励${number}`, 'smallClaim', '领取', { shown: 领取('可领取') }),
  ]);
};

const 自己服务器 = pages('自己服务器', '否', '是');
const 己方 = pages('己方', '否', '是');
const 空 = pages('空', '否', '是');

export default {
  组件_送物品: popup('赠送', { width: 580, gap: 24 }, [
    part('组件_通用_物品', column({ gap: 10, across: 'center' }, [goods('组件_通用_物品', 116), text('组件_名字', 'label')])),
    chooser(),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),

  组件_活动_跨服战_跨服信息_分页: tabPage([
    stage(
      'backdrops/rivals',
      190,
      [
        row({ grow: 1, self: 'end', gap: 12 }, [server('文本_名字1', true), row({ grow: 1 }, []), server('文本_名字2', false)]),
        help({ pin: { right: 10, top: 10 } }),
      ],
      { grow: 1 },
    ),
    row({ skin: 'panel.parchment', gap: 12 }, [
      column({ grow: 1, gap: 4 }, [
        text('', 'heading', '捐献物资', { shown: 状态('捐献') }),
        text('', 'heading', '准备开战', { shown: 状态('准备') }),
        text('', 'heading', '激战正酣', { shown: 状态('战斗') }),
        text('', 'heading', '战斗结束', { shown: 状态('领奖') }),
        text('', 'note', '把物资送到前线堡垒，让我方占得先机', { wrap: true, shown: 状态('捐献') }),
        text('', 'note', '派兵驻守我方堡垒', { wrap: true, shown: 状态('准备') }),
        text('', 'note', '占领的堡垒越久，积分越多', { wrap: true, shown: 状态('战斗') }),
        text('', 'note', '积分可以兑换奖励', { wrap: true, shown: 状态('领奖') }),
      ]),
      countdown('文本_倒计时', { shown: goesOn }),
    ]),
    column({ gap: 8, shown: 状态('捐献') }, [
      text('', 'note', '上路物资', { ink: 'inkSoft' }),
      duel('进度_上'),
      text('', 'note', '下路物资', { ink: 'inkSoft' }),
      duel('进度_下'),
    ]),
    column({ gap: 8, shown: any(状态('准备'), 状态('战斗'), 状态('领奖')) }, [
      text('', 'note', '占领的堡垒', { ink: 'inkSoft' }),
      duel('进度_区域'),
    ]),
    row({ height: 312, gap: 12 }, [fort('堡垒_上', '上路堡垒'), fort('堡垒_下', '下路堡垒')]),
  ]),

  组件_活动_跨服战_积分兑奖_分页: tabPage(
    [
      row({ skin: 'panel.dark', gap: 14, pad: [18, 12] }, [
        column({ grow: 1, gap: 4 }, [text('', 'note', '我的积分'), text('文本_当前积分', 'heading', '0')]),
        column({ grow: 1, gap: 4 }, [text('', 'note', '距领奖（天）'), text('文本_剩余时间', 'heading', '0')]),
        column({ grow: 1, gap: 4 }, [text('', 'note', '已领取'), rich('文本_奖励进度', 'heading', '{num=0}/{max=3}')]),
        help(),
      ]),
      list('list', 'ui://activityCrossService/组件_活动_跨服战_积分兑奖_行', { grow: 1, gap: 10, pad: [2, 4] }),
    ],
    {
      below: [
        footer([
          part(
            '按钮_领奖',
            row(
              {
                press: 'button.claim',
                height: 74,
                minWidth: 260,
                along: 'center',
                when: [[可领奖('否'), { skin: 'button.claim.disabled' }]],
              },
              [text('title', 'button', '全部领取')],
            ),
          ),
        ]),
      ],
    },
  ),
  组件_活动_跨服战_积分兑奖_行: column({ skin: 'card.normal', width: 600, gap: 8 }, [
    text('title', 'label'),
    prize(1, '胜方'),
    prize(2, '败方'),
  ]),

  组件_活动_跨服战_杀敌排行_分页: tabPage(
    [
      row({ gap: 12 }, [
        text('', 'note', '击败的敌军战力', { grow: 1, ink: 'inkSoft', wrap: true }),
        button('按钮_敌服排行', 'small', '敌服排行', { sign: 'ranks', shown: 敌服('是') }),
        help(),
      ]),
      list('list', 'ui://async/组件_排行榜_行', { grow: 1, gap: 8, scroll: 'vertical' }),
      text('', 'body', '还没有人上榜', { ink: 'inkSoft', pin: {}, shown: 有数据('否') }),
    ],
    { below: [footer([use('组件_排行榜项', 'ui://async/组件_排行榜_行', { grow: 1 })])] },
  ),
  组件_跨服战_敌服排行: popup('敌服排行', { width: 600, height: 900, tall: true }, [
    list('list', 'ui://async/组件_排行榜_行', { grow: 1, gap: 8 }),
  ]),

  组件_跨服战_前线战场_捐献: popup('前线堡垒', { width: 580, gap: 18 }, [
    row({ skin: 'panel.well', gap: 16, pad: [16, 12] }, [
      place(),
      column({ grow: 1, gap: 8 }, [
        text('', 'body', '物资越多，开战时优势越大', { wrap: true }),
        row({ gap: 6 }, [icon('time', 26), rich('文本_倒计时', 'label', '{time=00:03:00}')]),
      ]),
      help(),
    ]),
    column({ gap: 6 }, [
      row({ gap: 8 }, [text('文本_名字1', 'label', '', { grow: 1 }), text('文本_名字2', 'label', '', { align: 'end' })]),
      duel('进度条_比例'),
      row({ gap: 8 }, [
        rich('文本_数量1', 'note', '{num=0} 份物资', { grow: 1 }),
        rich('文本_数量2', 'note', '{num=0} 份物资', { align: 'end' }),
      ]),
    ]),
    row({ gap: 20, along: 'center' }, [goods('组件_通用_物品', 84), button('按钮_捐献', 'primary', '捐献', { width: 226 })]),
  ]),

  组件_跨服战_前线战场_战斗: popup('前线堡垒', { width: 600, gap: 14 }, [
    row({ skin: 'panel.well', gap: 16, pad: [16, 12] }, [
      place(),
      column({ grow: 1, gap: 6 }, [
        text('', 'note', '占领者', { ink: 'inkSoft' }),
        text('文本_名字', 'heading'),
        row({}, [
          text('', 'note', '我方堡垒', { ink: 'good', shown: 己方('是') }),
          text('', 'note', '敌方堡垒', { ink: 'bad', shown: 己方('否') }),
        ]),
      ]),
      button('按钮_查看详情', 'small', '详情'),
    ]),
    column({ height: 408 }, [
      list('list', 'ui://activityCrossService/组件_前线战场_守军', { grow: 1, gap: 8 }),
      text('', 'body', '这里还没有驻军', { ink: 'inkSoft', pin: {}, shown: 空('是') }),
    ]),
    row({ gap: 12, along: 'center' }, [
      button('按钮_前往敌服', 'secondary', '前往敌服', { shown: 自己服务器('是') }),
      button('按钮_发起进攻', 'primary', '进攻', { sign: 'attack', shown: 己方('否') }),
      button('按钮_派兵驻守', 'primary', '驻守', { sign: 'defend', shown: 己方('是') }),
    ]),
    row({ gap: 12, along: 'center', shown: 自己服务器('否') }, [
      button('按钮_正常撤离', 'secondary', '撤离'),
      button('按钮_伤兵撤离', 'danger', '伤兵撤离'),
    ]),
  ]),
  组件_跨服战_前线战场_战斗_详情: popup('守军', { width: 600, height: 900, tall: true }, [
    list('list', 'ui://activityCrossService/组件_前线战场_守军', { grow: 1, gap: 8 }),
  ]),
  组件_前线战场_守军: row({ skin: 'card.normal', gap: 12 }, [
    portrait('组件_通用_头像', 84),
    column({ grow: 1, gap: 4 }, [
      row({ gap: 10 }, [text('文本_名字', 'label', '', { grow: 1 }), rich('文本_等级', 'note', '{lv=30}级')]),
      rewards('列表_兵种信息', 68),
    ]),
    tapArea('按钮_透明', { pin: { left: 0, top: 0, bottom: 0 }, width: 100 }),
  ]),
};
