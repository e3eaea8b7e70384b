/*
 * Builds the screens of a summer festival as a map from component name to layout: a moving beach,
 * a gift page, a shop, tasks, and melon growing with its popups. Small constant tables feed the
 * same names to the pictures and to the moves, which is how a move finds its picture. The melon
 * popup reaches its rows by address, so that address and the exported key have to be spelled
 * alike. Nothing here picks a page of 红点 or 状态; the layouts only say what each page shows.
 */
import {
  backdrop,
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  eventPage,
  exchangePage,
  goods,
  icon,
  list,
  pages,
  part,
  period,
  picture,
  popup,
  row,
  skin,
  swaying,
  skinOnSale,
  taskPage,
  text,
  view,
} from './blocks';
import type { Move, Piece } from './blocks';

/** They wash over the sand by turns. */
const WAVES = [
  { name: '浪1', top: 766, ms: 3400 },
  { name: '浪2', top: 796, ms: 4300 },
] as const;
/**
 * Their unequal times, 5200 and 6100, keep the two birds from flying in step.
 */
const GULLS = [
  { name: '海鸥1', left: 120, top: 330, ms: 5200 },
  { name: '海鸥2', left: 190, top: 372, ms: 6100 },
] as const;

/**
 * Surf and gulls share the single move t0, because `always` names just one. The backdrop comes
 * first among the children, so the others are drawn over it.
 */
const beach = view(
  {
    cut: true,
    moves: {
      t0: [...swaying(WAVES, { y: [0, 34], alpha: [0.3, 0.95] }), ...swaying(GULLS, { x: [0, 260], y: [0, -50] })],
    },
    always: 't0',
    calm: true,
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/summerBeach'),
    ...WAVES.map(({ name, top }) => picture('activitySummer/surf', undefined, { name, pin: { left: 0, top } })),
    ...GULLS.map(({ left, name, top }) => picture('activitySummer/gull', undefined, { name, pin: { left, top } })),
  ]),
);

/**
 * The order counts twice in `patch`. The index gives the delay, 0, 250 and 500 ms, so the swelling
 * runs along the row; and each entry after the first gets an arrow before it, two arrows for three
 * plots.
 */
const PLOTS = [
  { name: '地1', shows: 'activitySummer/seedling', words: '浇水' },
  { name: '地2', shows: 'activitySummer/vine', words: '施肥' },
  { name: '地3', shows: 'activitySummer/ripe', words: '采摘' },
] as const;

/** What a seed becomes, and what it wants on the way. */
const patch = (): Piece =>
  part(
    '',
    view(
      {
        moves: {
          t0: PLOTS.map(({ name: of }, i): Move<(typeof PLOTS)[number]['name']> => ({
            of,
            at: 250 * i,
            ms: 900,
            scaleX: [1, 1.04],
            scaleY: [1, 0.95],
            times: -1,
            yoyo: true,
            ease: 'sineInOut',
          })),
        },
        always: 't0',
        calm: true,
      },
      row(
        { height: 190, pad: [10, 0] },
        PLOTS.flatMap(({ name, shows, words }, i) => [
          i > 0 && icon('right', 34),
          column({ grow: 1, gap: 8, across: 'center' }, [
            picture(shows, [160, 128], { name, pivot: [0.5, 0.9] }),
            row({ skin: 'pill', pad: [22, 4] }, [text('', 'label', words)]),
          ]),
        ]),
      ),
    ),
    { self: 'stretch' },
  );

/**
 * Lights the dot on the 我的西瓜 button. The dot is pinned to a row wrapped around that button, 4 and
 * 6 beyond its corner.
 */
const 红点 = pages('红点', '隐藏', '显示');
/**
 * Picture, words and button of a melon row all hang on this, so another stage needs an entry in
 * each of them.
 */
const 状态 = pages('状态', '瓜苗', '瓜藤', '成熟');

/**
 * The three pictures have one size, so the words beside them keep their place from stage to stage.
 * The first two stages share the button that leads to the plot, and the last swaps it for picking.
 */
const field = row({ skin: 'card.normal', width: 500, height: 134, gap: 14, pad: [14, 10] }, [
  picture('activitySummer/seedling', [130, 104], { shown: 状态('瓜苗') }),
  picture('activitySummer/vine', [130, 104], { shown: 状态('瓜藤') }),
  picture('activitySummer/ripe', [130, 104], { shown: 状态('成熟') }),
  column({ grow: 1, gap: 4 }, [
    text('', 'label', '瓜苗', { shown: 状态('瓜苗') }),
    text('', 'label', '瓜藤', { shown: 状态('瓜藤') }),
    text('', 'label', '熟了，别放坏', { shown: 状态('成熟') }),
    row({ gap: 6 }, [icon('time', 24), text('文本_时间', 'body')]),
    part('按钮_坐标', row({ gap: 6 }, [icon('location', 26), text('文本_坐标', 'body', '', { ink: 'link' })])),
  ]),
  button('按钮_前往', 'small', '前往', { shown: 状态('瓜苗', '瓜藤') }),
  button('按钮_采摘', 'smallClaim', '采摘', { shown: 状态('成熟') }),
]);

/** The window of the festival shows it. */
const look = { scene: [] };

/**
 * Renaming a key breaks whatever asks for the component by that name, such as the list in
 * 组件_夏日活动_我的西瓜, which names 组件_夏日活动_西瓜田.
 */
export default {
  组件_海边: beach,

  组件_夏日活动_礼包: eventPage(
    '夏日礼包',
    [text('', 'body', '篮子里有沙堡碎片，还有贝壳和瓜种', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { ...look, height: 170 },
  ),

  组件_夏日活动_兑换: exchangePage('夏日兑换', '贝壳换清凉，潮水退了就没了', look),

  组件_夏日活动_福利: taskPage('夏日任务', '活儿干完了，再去游泳', { ...look, height: 180 }),

  组件_夏日活动_种瓜得瓜: eventPage(
    '种瓜得瓜',
    [text('', 'body', '一包种子，一块瓜田，等它熟透', { wrap: true }), period()],
    [
      column({ grow: 1, along: 'center' }, [
        column({ skin: 'card.normal', gap: 10, pad: [12, 24], across: 'center' }, [
          patch(),
          text('文本_种子', 'note', '野怪身上今天还有{count=10}包种子给你', { ink: 'inkSoft', wrap: true }),
        ]),
      ]),
      row({ gap: 16, height: 110, along: 'center' }, [
        button('按钮_收获种子', 'secondary', '寻找种子', { width: 270 }),
        row([
          button('按钮_我的西瓜', 'primary', '我的西瓜', { width: 270 }),
          skin('', 'badge.dot', { width: 22, height: 22, pin: { right: -4, top: -6 }, shown: 红点('显示') }),
        ]),
      ]),
    ],
    { ...look, help: true },
  ),

  组件_夏日活动_我的西瓜: popup('我的西瓜', { width: 580 }, [
    list('list', 'ui://activitySummer/组件_夏日活动_西瓜田', { gap: 10, maxHeight: 620, tall: true, scroll: 'vertical' }),
  ]),
  组件_夏日活动_西瓜田: field,

  组件_夏日活动_种植提示: popup('种下西瓜', { width: 500 }, [
    row({ gap: 18 }, [
      goods('组件_通用_物品', 100),
      text('', 'body', '你的瓜田还空着。种子会种在城市附近。', { grow: 1, wrap: true, ink: 'inkSoft' }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '种下', { width: 220 })]),
  ]),
};
