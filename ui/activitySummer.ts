import {
  backdrop,
  boxContents,
  boxOffers,
  column,
  countdown,
  eventPage,
  exchangePage,
  picture,
  skinOnSale,
  taskPage,
  text,
  view,
} from './blocks';
import type { Move } from './blocks';

/** They wash over the sand by turns. */
const WAVES = [
  { name: '浪1', top: 848, ms: 3400 },
  { name: '浪2', top: 880, ms: 4300 },
] as const;
const GULLS = [
  { name: '海鸥1', left: 120, top: 330, ms: 5200 },
  { name: '海鸥2', left: 190, top: 372, ms: 6100 },
] as const;

const beach = view(
  {
    cut: true,
    moves: {
      t0: [
        ...WAVES.map(({ ms, name: of }): Move<(typeof WAVES | typeof GULLS)[number]['name']> => ({
          of,
          ms,
          y: [0, 34],
          alpha: [0.3, 0.95],
          times: -1,
          yoyo: true,
          ease: 'sineInOut',
        })),
        ...GULLS.map(({ ms, name: of }): Move<(typeof WAVES | typeof GULLS)[number]['name']> => ({
          of,
          ms,
          x: [0, 260],
          y: [0, -50],
          times: -1,
          yoyo: true,
          ease: 'sineInOut',
        })),
      ],
    },
    always: 't0',
    calm: true,
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/summerBeach'),
    ...WAVES.map(({ name, top }) => picture('activitySummer/foam', [760, 34], { name, pin: { left: -60, top } })),
    ...GULLS.map(({ left, name, top }) => picture('activitySummer/gull', undefined, { name, pin: { left, top } })),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

export default {
  组件_海边: beach,

  组件_夏日活动_礼包: eventPage(
    '夏日礼包',
    [text('', 'body', '篮子里有玫瑰宫碎片，还有贝壳和瓜种', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { ...look, height: 170 },
  ),

  组件_夏日活动_兑换: exchangePage('夏日兑换', '贝壳换清凉，潮水退了就没了', look),

  组件_夏日活动_福利: taskPage('夏日任务', '活儿干完了，再去游泳', { ...look, height: 180 }),
};
