import {
  button,
  checkbox,
  column,
  goods,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  progress,
  rewards,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Move, Piece } from '../blocks';

const 状态 = pages('状态', '不可领取', '未领取', '已领取');
const 选中 = pages('button', 'up', 'down');

/** Lanterns fly to the fort: where they end, from the middle of its ground. */
const FLYING = [
  { name: '灯1', x: -90, y: -70 },
  { name: '灯2', x: 84, y: -84 },
  { name: '灯3', x: -40, y: -128 },
  { name: '灯4', x: 40, y: -132 },
  { name: '灯5', x: 0, y: -60 },
] as const;
type Flying = (typeof FLYING)[number]['name'];

/** The league's fort. `t0` is for lanterns that are given, `t1` for the last one. */
const stage = () =>
  part(
    '组件_堡垒',
    view(
      {
        cut: true,
        moves: {
          t0: FLYING.flatMap(({ name: of, x, y }, i): Move<Flying>[] => [
            { of, at: i * 70, ms: 620, x: [0, x], y: [0, y], ease: 'cubicOut' },
            { of, at: i * 70, ms: 620, alpha: [1, 0], scale: [1, 0.5], ease: 'quadIn' },
          ]),
          t1: [
            { of: '光芒', ms: 1400, scale: [0.2, 1.5], rotation: [0, 60], ease: 'cubicOut' },
            { of: '光芒', ms: 1400, alpha: [1, 0], ease: 'quadIn' },
          ],
        },
      },
      column({ height: 250, on: 'panel.dark' }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/pumpkinNight' }),
        skin('光芒', 'rays', { width: 420, height: 420, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
        part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
          pivot: [0.5, 0.5],
          scale: 0.75,
          pin: { top: 72 },
        }),
        ...FLYING.map(({ name }) => icon('lantern', 52, { name, pin: { bottom: 6 }, pivot: [0.5, 0.5], alpha: 0 })),
      ]),
    ),
    { self: 'stretch' },
  );

const tab = <N extends string>(name: N, words: string): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button' } },
      row({ skin: 'tab.normal', height: 62, along: 'center', when: [[选中('down'), { skin: 'tab.selected' }]] }, [
        text('title', 'label', words),
      ]),
    ),
    { grow: 1 },
  );

export default {
  组件_联盟南瓜灯: popup('联盟南瓜灯', { width: 600, height: 1010, tall: true, gap: 12 }, [
    stage(),
    row({ gap: 10 }, [
      icon('league', 34),
      progress('进度条', 'marigold', { grow: 1, title: 'value' }),
      column({ across: 'end' }, [text('', 'note', '个人积分', { ink: 'inkSoft' }), text('文本_数量2', 'label')]),
    ]),
    row({ gap: 12 }, [
      goods('组件_通用_物品', 70),
      text('文本_数量1', 'heading'),
      row({ grow: 1, along: 'center' }, [checkbox('按钮_通用_勾选', '全部捐献')]),
      button('按钮_捐献南瓜灯', 'primary', '捐献', { width: 190 }),
    ]),
    row({ gap: 8 }, [
      row({ grow: 1 }, [tab('按钮_个人奖励', '个人奖励'), skin('组件_红点1', 'badge.dot', { pin: { right: 2, top: -4 } })]),
      row({ grow: 1 }, [tab('按钮_联盟奖励', '联盟奖励'), skin('组件_红点2', 'badge.dot', { pin: { right: 2, top: -4 } })]),
    ]),
    list('list', 'ui://world/组件_联盟南瓜灯_奖励', { grow: 1, gap: 8, pad: [2, 4], scroll: 'vertical' }),
  ]),
  组件_联盟南瓜灯_奖励: row({ skin: 'card.normal', gap: 10, minHeight: 112, when: [[状态('已领取'), { skin: 'row.even' }]] }, [
    column({ grow: 1, gap: 6 }, [text('组件_任务描述', 'label'), rewards('list', 66)]),
    button('按钮_领取', 'smallClaim', '领取', { shown: 状态('未领取') }),
    icon('lock', 36, { shown: 状态('不可领取') }),
    icon('check', 40, { shown: 状态('已领取') }),
  ]),
};
