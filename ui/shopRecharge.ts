/*
 * Lays out the pages around recharging: a hero for sale, the winter gift boxes, and goals for
 * spending and for recharging. The goal pages go through one block and differ in their words,
 * their figure and the times they show, while their rows come from a cell named by address. The
 * page for the total recharge is built by hand, with three stands over a backdrop and a list of
 * tasks below.
 */
import {
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  goalPage,
  goalRow,
  goods,
  list,
  loader,
  pages,
  part,
  rewards,
  rich,
  row,
  skinOnSale,
  snowfall,
  tabPage,
  taskRow,
  text,
  use,
} from './blocks';
import type { Piece } from './blocks';

/**
 * Used by the hero page, where it hides the whole pill and not just the time in it. The winter
 * page shows its countdown without a condition.
 */
const 显示倒计时 = pages('显示倒计时', '否', '是');
/**
 * Handed to the task row as it is, so that the row can make its own conditions from the three
 * values.
 */
const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');

/** A day, and the time of that day. */
const moment = <N extends string>(words: string, day: N, time: N): Piece<N> =>
  row({ gap: 8 }, [text('', 'note', words, { width: 58 }), text(day, 'number'), text(time, 'number')]);

/** A place for one of the finest rewards. */
const stand = <N extends string>(
  name: N,
  scale: number,
  { width, ...pin }: { width: number; left: number; top: number },
  thing: Piece[],
): Piece<N> => row({ width, pin: { ...pin, bottom: 0 } }, [part(name, column(thing), { pivot: [0.5, 0.5], scale, pin: {} })]);

/**
 * Times come in pairs of day and hour, and their numbers are not in sequence: 文本_时间1 goes with
 * 文本_时间3 for the start, 文本_时间2 with 文本_时间4 for the end. The daily page has the end alone. Both
 * recharge pages in activity share one 组件_充值目标; activityTotalRecharge has another of the same
 * name, kept apart by the package in the address. On the hero page an empty column that grows
 * pushes the board to the bottom. A stand reaches from its top down to the lower edge, so the
 * castle's, at 50 of 230, is 180 high.
 */
export const packages = {
  shopHeroShop: {
    组件_商店_英雄: tabPage(
      [
        column({ grow: 1, on: 'panel.dark' }, [
          use('组件_英雄_形象', 'ui://common/组件_通用_英雄_形象', { pin: { left: 0, right: 0, top: 0, bottom: 250 } }),
          row({ pad: [12, 12], along: 'end' }, [
            row({ skin: 'pill', height: 44, pad: [14, 0], shown: 显示倒计时('是') }, [countdown()]),
          ]),
          column({ grow: 1 }, []),
          column({ skin: 'panel.board', gap: 14 }, [
            text('文本_标题', 'title', '', { align: 'center' }),
            row({ skin: 'panel.well', gap: 14 }, [
              goods('组件_通用_物品', 72),
              text('文本_技能', 'note', '', { grow: 1, wrap: true }),
            ]),
            list('list', 'ui://common/组件_通用_物品', { flow: 'row', cell: 96, gap: 14, height: 96, along: 'center' }),
            row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 300, greys: true })]),
          ]),
        ]),
      ],
      { under: '图标分页' },
    ),
  },

  shop: {
    组件_商店_圣诞礼包: tabPage(
      [
        skinOnSale([loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/winterNight' }), snowfall()], [countdown()]),
        ...boxContents(2, '每个礼盒都有'),
        boxOffers(),
      ],
      { under: '图标分页' },
    ),
  },

  shopConsume: {
    组件_活动_消费: goalPage(
      {
        who: 'halves/merchant',
        title: '花钻石，得礼物',
        words: '怎么花都算，每周重新开始',
        time: [moment('开始', '文本_开始时间', '文本_时间3'), moment('结束', '文本_结束时间', '文本_时间4')],
      },
      'ui://shopConsume/组件_目标',
    ),
    组件_目标: goalRow('diamond'),
  },

  activity: {
    组件_活动_每日累充: goalPage(
      {
        who: 'halves/host',
        title: '今天的充值礼',
        words: '每天重新累计，直到活动结束',
        time: [moment('结束', '文本_时间2', '文本_时间4')],
      },
      'ui://activity/组件_充值目标',
    ),
    组件_活动_累计充值: goalPage(
      {
        who: 'halves/merchant',
        title: '本周的充值礼',
        words: '这几天的充值加在一起',
        time: [moment('开始', '文本_时间1', '文本_时间3'), moment('结束', '文本_时间2', '文本_时间4')],
      },
      'ui://activity/组件_充值目标',
    ),
    组件_充值目标: goalRow('gift'),
  },

  activityTotalRecharge: {
    组件_活动_累充: tabPage(
      [
        row({ height: 230, on: 'panel.dark' }, [
          loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/realm' }),
          stand('展台_行军', 1, { left: 30, top: 20, width: 170 }, [
            use('组件_通用_行军', 'ui://common/组件_通用_行军', { pin: {} }),
          ]),
          stand('展台_城堡', 0.9, { left: 210, top: 50, width: 200 }, [
            use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] }),
          ]),
          stand('展台_建筑', 1, { left: 430, top: 10, width: 150 }, [
            use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { pivot: [0.5, 0.5] }),
          ]),
          row({ pin: { left: 0, right: 0, bottom: 8 }, along: 'center' }, [
            row({ skin: 'pill', pad: [18, 6] }, [text('', 'note', '每次充值都算，礼物一直为你留着')]),
          ]),
        ]),
        list('list', 'ui://activityTotalRecharge/组件_充值目标', { grow: 1, gap: 10, pad: [2, 6] }),
      ],
      { under: '标题' },
    ),
    组件_充值目标: taskRow(领取状态, {
      words: '',
      gain: [part('文本_标题', column([rich('title', 'label', '', { wrap: true })]), { self: 'stretch' }), rewards('list', 74)],
    }),
  },
};
