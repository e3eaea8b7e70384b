import {
  backdrop,
  boxContents,
  boxOffers,
  column,
  countdown,
  eventPage,
  exchangePage,
  icon,
  list,
  loginPage,
  pages,
  period,
  picture,
  row,
  skinOnSale,
  text,
  view,
} from './blocks';
import type { Move } from './blocks';

/** Packets: where they fall, when they begin in milliseconds, and how far they turn. */
const PACKETS = Array.from({ length: 14 }, (_, i) => ({
  name: `红包${i + 1}`,
  left: 20 + ((i * 239) % 560),
  at: (i * 83) % 900,
  turn: i % 2 ? 70 : -70,
}));

const HEIGHT = 1386;

// ---- The festival ----

/** Fireworks over the camp: where they burst, and when, in milliseconds of a round. */
const BURSTS = [
  { name: '烟花1', picture: 1, left: 10, top: 170, at: 0 },
  { name: '烟花2', picture: 2, left: 360, top: 250, at: 900 },
  { name: '烟花3', picture: 3, left: 170, top: 330, at: 1800 },
  { name: '烟花4', picture: 1, left: 400, top: 120, at: 2700 },
  { name: '烟花5', picture: 3, left: 40, top: 420, at: 3600 },
] as const;
type Burst = (typeof BURSTS)[number]['name'];
const GROWS = 700;
const FADES = 900;

const midnight = view(
  {
    moves: {
      t0: BURSTS.flatMap(({ at, name: of }): Move<Burst>[] => [
        { of, at, ms: GROWS, scale: [0.1, 1], ease: 'cubicOut' },
        { of, at, ms: GROWS / 4, alpha: [0, 1] },
        { of, at: at + GROWS, ms: FADES, alpha: [1, 0], y: [0, 26], ease: 'quadIn' },
      ]),
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/night'),
    ...BURSTS.map(({ left, name, picture: n, top }) =>
      picture(`activityNewYear2021/burst${n}`, undefined, { name, pin: { left, top }, pivot: [0.5, 0.5], alpha: 0 }),
    ),
  ]),
);

const 已领取 = pages('已领取', '否', '是');
const scene = { scene: [] };

export default {
  组件_元旦夜: midnight,

  组件_元旦节_福利: loginPage('元旦福利', '新年头几天，天天有礼物', scene),
  组件_元旦活动_兑换: exchangePage('元旦兑换', '仙女棒趁亮换，过了节就灭了', scene),
  组件_元旦活动_限时兑换: exchangePage('灯笼兑换', '在线红包和每日福利都会带来许愿灯', {
    ...scene,
    item: 'ui://common/组件_通用_兑换卡',
    columns: 3,
    help: true,
  }),
  组件_元旦节_礼包: eventPage(
    '烟花箱',
    [text('', 'body', '每只箱子里都有烟火堡碎片', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { height: 170, ...scene },
  ),
  组件_元旦活动_新年礼物: eventPage(
    '在线红包雨',
    [text('', 'body', '在游戏里待得越久，红包越多，到点在主城领取', { wrap: true }), period()],
    [list('list', 'ui://activityNewYear2021/组件_元旦活动_红包', { grow: 1, gap: 12, pad: [2, 10] })],
    scene,
  ),
  组件_元旦活动_红包: row({ skin: 'card.normal', width: 604, gap: 16, when: [[已领取('是'), { skin: 'row.even' }]] }, [
    picture('activityNewYear2021/packet', undefined, { scale: 0.8, when: [[已领取('是'), { alpha: 0.5 }]] }),
    column({ grow: 1, gap: 6 }, [text('文本_时间', 'heading'), text('文本_描述', 'label', '', { ink: 'inkSoft', wrap: true })]),
    icon('check', 48, { shown: 已领取('是') }),
  ]),

  组件_特效_元旦活动_红包雨: view(
    {
      moves: {
        t0: PACKETS.map(({ at, name: of, turn }): Move => ({
          of,
          at,
          ms: 1100,
          y: [0, HEIGHT + 100],
          rotation: [0, turn],
          ease: 'quadIn',
        })),
      },
      always: 't0',
    },
    column(
      { width: 640, height: 1136 },
      PACKETS.map(({ left, name }) =>
        picture('activityNewYear2021/packet', undefined, { name, pin: { left, top: -90 }, pivot: [0.5, 0.5] }),
      ),
    ),
  ),
};
