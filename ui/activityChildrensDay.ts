import {
  backdrop,
  boxContents,
  boxOffers,
  column,
  countdown,
  eventPage,
  goods,
  list,
  loginPage,
  part,
  picture,
  popup,
  row,
  taskPage,
  text,
  use,
  view,
} from './blocks';
import type { Move, View } from './blocks';

const KITES = [
  { name: '风筝1', shows: 'kiteRed', left: 20, top: 250, ms: 2400 },
  { name: '风筝2', shows: 'kiteBlue', left: 490, top: 380, ms: 3100 },
] as const;

/** They dance in the wind for ever. */
const kites = (): View =>
  view(
    {
      moves: {
        t0: KITES.flatMap(({ ms, name: of }): Move<(typeof KITES)[number]['name']>[] => [
          { of, ms, rotation: [-14, 10], times: -1, yoyo: true, ease: 'sineInOut' },
          { of, ms: ms * 1.6, y: [0, -46], times: -1, yoyo: true, ease: 'sineInOut' },
        ]),
      },
      always: 't0',
      calm: true,
    },
    column(
      KITES.map(({ left, name, shows, top }) =>
        picture(`activityChildrensDay/${shows}`, undefined, { name, pin: { left, top }, pivot: [0.5, 0.3] }),
      ),
    ),
  );

/** Balloons: where they rise, and when, in milliseconds of a round. */
const BALLOONS = [
  { name: '气球1', shows: 'balloonRed', left: 60, at: 0 },
  { name: '气球2', shows: 'balloonGold', left: 520, at: 1700 },
  { name: '气球3', shows: 'balloonGreen', left: 280, at: 3600 },
  { name: '气球4', shows: 'balloonGold', left: 160, at: 5400 },
  { name: '气球5', shows: 'balloonRed', left: 420, at: 7000 },
] as const;
const RISE = 7000;

const meadow = view(
  {
    cut: true,
    moves: {
      t0: BALLOONS.flatMap(({ at, name: of }): Move<(typeof BALLOONS)[number]['name']>[] => [
        { of, at, ms: RISE, y: [0, -1500] },
        { of, at, ms: RISE / 4, x: [0, 30], times: 4, yoyo: true, ease: 'sineInOut' },
      ]),
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/kiteMeadow'),
    part('', kites(), { pin: 0 }),
    ...BALLOONS.map(({ left, name, shows }) =>
      picture(`activityChildrensDay/${shows}`, undefined, { name, pin: { left, top: 1280 } }),
    ),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

export default {
  组件_风筝草地: meadow,

  组件_儿童节_欢乐福利: loginPage('欢乐福利', '大孩子也有份', look),
  组件_儿童节_轻松任务: taskPage('轻松任务', '玩着玩着就做完了', look),

  组件_儿童节_童趣礼包: eventPage(
    '玩具箱',
    [text('', 'body', '每箱都有藏宝图，叫上朋友去挖宝', { wrap: true }), countdown()],
    [
      column({ grow: 1 }, []),
      ...boxContents(1),
      row({ skin: 'card.normal', gap: 14 }, [
        goods('组件_通用_物品02', 84),
        column({ grow: 1, gap: 8 }, [
          text('', 'label', '地图尽头的宝藏'),
          list('列表藏宝图', 'ui://common/组件_通用_物品', { flow: 'row', cell: 84, gap: 12, height: 84 }),
        ]),
      ]),
      boxOffers(),
    ],
    { ...look, height: 170, help: true },
  ),

  组件_遗落秘境_详情: popup('遗落秘境', { width: 520 }, [
    row({ skin: 'panel.well', height: 240 }, [
      part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
        pivot: [0.5, 0.5],
        pin: {},
      }),
    ]),
    text('', 'body', '通往绿色深处的门，只在儿童节打开。大人要弯腰才能进去。', { wrap: true, align: 'center' }),
  ]),
};
