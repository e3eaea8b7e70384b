import {
  backdrop,
  button,
  column,
  countdown,
  eventPage,
  icon,
  list,
  pages,
  part,
  period,
  progress,
  rewards,
  row,
  skin,
  skinOnSale,
  taskPage,
  text,
  view,
} from './blocks';
import type { Piece } from './blocks';

/** The window of the festival shows the fireside. */
const scene = [] as const;

const 状态 = pages('状态', '可领取', '已领取');
const WEEK = [1, 2, 3, 4, 5, 6, 7] as const;
/** Between two days, in pixels. */
const STEP = 82;

const chest = <N extends string>(name: N, left: number): Piece<N> => {
  const 礼包状态 = pages('礼包状态', '未领取', '可领取', '已领取');
  return part(
    name,
    view(
      { as: { kind: 'button', shrinks: true } },
      row({ width: 76, height: 76, along: 'center' }, [
        skin('', 'light.glow', { pin: -16, shown: 礼包状态('可领取') }),
        icon('gift', 66, { when: [[礼包状态('已领取'), { alpha: 0.45 }]] }),
        icon('check', 40, { pin: { right: 0, bottom: 0 }, shown: 礼包状态('已领取') }),
      ]),
    ),
    { pin: { left, top: 0 } },
  );
};

/** The fire flickers. */
const fire = () =>
  view(
    {
      moves: { t0: [{ of: '火光', ms: 520, alpha: [0.35, 0.7], scale: [0.96, 1.05], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
      calm: true,
    },
    row({ width: 360, height: 360 }, [skin('火光', 'light.glow', { pin: 0, pivot: [0.5, 0.5] })]),
  );

const present = () =>
  view(
    {
      moves: { t0: [{ of: '礼', ms: 900, rotation: [-3, 3], scale: [1, 1.05], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
      calm: true,
    },
    row({ width: 200, height: 200 }, [
      skin('', 'light.glow', { pin: -50 }),
      icon('gift', 190, { name: '礼', pin: {}, pivot: [0.5, 0.95] }),
    ]),
  );

export default {
  组件_炉边: view(
    { cut: true },
    column({ width: 640, height: 1136 }, [backdrop('backdrops/fireside'), part('', fire(), { pin: { left: 320, top: 500 } })]),
  ),

  组件_圣诞活动_圣诞活动: eventPage(
    '圣诞福利',
    [text('', 'body', '今天的礼物今天拆，常来还有宝箱', { wrap: true }), period()],
    [
      column({ skin: 'panel.dark', height: 152, pad: 0, across: 'center' }, [
        column({ width: 616, height: 152 }, [
          row({ pin: { left: 22, right: 22, top: 88 } }, [progress('进度条_登录', 'marigold', { max: 7, grow: 1 })]),
          ...WEEK.map((day) => chest(`宝箱${day}`, 16 + (day - 1) * STEP)),
          ...WEEK.map((day) =>
            row({ width: 76, pin: { left: 16 + (day - 1) * STEP, top: 118 }, along: 'center' }, [
              text('', 'note', `第${day}天`, { width: 76, align: 'center' }),
            ]),
          ),
        ]),
      ]),
      column({ grow: 1, across: 'center', along: 'center', gap: 20 }, [
        part('', present(), { when: [[状态('已领取'), { alpha: 0.5 }]] }),
        column({ skin: 'card.normal', width: 480, gap: 14, across: 'center', pad: [24, 20] }, [
          text('文本_福利标题', 'heading'),
          rewards('list', 96, { self: 'center' }),
          row({ height: 76, along: 'center' }, [
            button('按钮_领取', 'claim', '拆礼物', { width: 240, shown: 状态('可领取') }),
            row({ gap: 8, shown: 状态('已领取') }, [icon('check', 40), text('', 'label', '明天再来拆下一份', { ink: 'good' })]),
          ]),
        ]),
      ]),
    ],
    { scene, height: 180 },
  ),

  组件_圣诞活动_圣诞任务: taskPage('圣诞任务', '忙完家里的事，就有拐杖糖', { scene, height: 180 }),

  组件_圣诞活动_限时兑换: eventPage(
    '糖果铺子',
    [
      text('', 'body', '拐杖糖能换好东西，忍住别吃', { wrap: true }),
      row({ gap: 16 }, [countdown(), button('按钮_获取兑换券', 'small', '冬日礼盒', { sign: 'plus' })]),
    ],
    [
      row({ height: 250 }, [skinOnSale([column({ pin: 0, skin: 'panel.dark' }, [])])]),
      list('list', 'ui://common/组件_通用_兑换', { grow: 1, gap: 10, pad: [2, 6] }),
    ],
    { scene, height: 180 },
  ),
};
