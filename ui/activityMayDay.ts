import {
  backdrop,
  boxContents,
  boxOffers,
  column,
  countdown,
  eventPage,
  exchangePage,
  loginPage,
  part,
  picture,
  skinOnSale,
  text,
  view,
} from './blocks';
import type { Move, View } from './blocks';

const STRINGS = [
  { name: '彩旗1', left: -70, top: 216, ms: 2600 },
  { name: '彩旗2', left: 60, top: 250, ms: 3100 },
] as const;

/** The wind moves it for ever. */
const bunting = (): View =>
  view(
    {
      moves: {
        t0: STRINGS.flatMap(({ ms, name: of }): Move<(typeof STRINGS)[number]['name']>[] => [
          { of, ms, rotation: [-1.5, 1.5], scaleY: [0.92, 1.1], times: -1, yoyo: true, ease: 'sineInOut' },
        ]),
      },
      always: 't0',
      calm: true,
    },
    column(
      STRINGS.map(({ left, name, top }) =>
        picture('activityMayDay/bunting', undefined, { name, pin: { left, top }, pivot: [0.5, 0] }),
      ),
    ),
  );

/** Petals: where they fall, and when, in milliseconds of a round. */
const PETALS = [
  { name: '花瓣1', left: 90, at: 0 },
  { name: '花瓣2', left: 300, at: 1500 },
  { name: '花瓣3', left: 520, at: 2600 },
  { name: '花瓣4', left: 200, at: 3900 },
  { name: '花瓣5', left: 420, at: 5000 },
] as const;
const FALL = 5200;

const morning = view(
  {
    cut: true,
    moves: {
      t0: PETALS.flatMap(({ at, name: of }): Move<(typeof PETALS)[number]['name']>[] => [
        { of, at, ms: FALL, y: [0, 1000], rotation: [0, 300] },
        { of, at, ms: FALL, x: [0, -120], ease: 'sineInOut' },
        { of, at, ms: 400, alpha: [0, 0.9] },
        { of, at: at + FALL - 400, ms: 400, alpha: [0.9, 0] },
      ]),
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/mayMorning'),
    part('', bunting(), { pin: 0 }),
    ...PETALS.map(({ left, name }) =>
      picture('activityMayDay/petal', undefined, { name, pin: { left, top: 200 }, pivot: [0.5, 0.5], alpha: 0 }),
    ),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

export default {
  组件_五月早晨: morning,

  组件_劳动节_劳动福利: loginPage('劳动节福利', '放下铲子，歇一歇，领份礼物', look),

  组件_劳动节_劳动光荣礼包: eventPage(
    '劳动光荣礼包',
    [text('', 'body', '工具箱里有玫瑰宫碎片和康乃馨', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { ...look, height: 170, help: true },
  ),

  组件_劳动节_劳动节兑换: exchangePage('劳动节兑换', '带上康乃馨，换你喜欢的', {
    ...look,
    item: 'ui://common/组件_通用_兑换卡',
    columns: 3,
  }),
};
