/*
 * Draws the small armies of the expedition screen, the running chest of a fast battle, and the
 * missiles, hits and medal that go with them. `group` places three figures around a point;
 * `soldiers` and `enemies` fill it with different figures. Which enemy is seen depends on the page
 * of 地图, while the soldiers stay the same.
 */
import {
  clip,
  column,
  flash,
  frames,
  icon,
  pages,
  part,
  picture,
  row,
  skin,
  sparks,
  strike,
  text,
  turning,
  use,
  view,
} from './blocks';
import type { Clip, Piece } from './blocks';

/**
 * One page for each entry of `ENEMIES`, in the same order.
 */
const 地图 = pages('地图', '1', '2', '3');

/**
 * The index picks the page of 地图 that shows the kind, so a fourth name needs a fourth page. The
 * names also have to match the `frames` exported below, because the clip's address is built from
 * them.
 */
const ENEMIES = ['狼', '蛮兽', '石魔'] as const;

/** Where the three of a group stand, from its middle: whoever is in front comes last. */
const GROUP = [
  [22, -22],
  [-36, -6],
  [14, 24],
] as const;

/**
 * Columns without size make every pin an offset from a point. The first figure of a group at 28,
 * -62 therefore stands at 50, -84. The index goes to `figure` so that the three can have different
 * names and frames.
 */
const group = <N extends string, M extends string>(name: N, x: number, y: number, figure: (i: number) => Piece<M>): Piece<N> =>
  part(
    name,
    column(
      { width: 0, height: 0 },
      GROUP.map(([left, top], i) => column({ width: 0, height: 0, pin: { left, top } }, [figure(i)])),
    ),
    { pin: { left: x, top: y } },
  );

/**
 * The names run from 士兵0 to 士兵2; the cast merely gives the type checker one literal instead of a
 * template string.
 */
const soldiers = <N extends string>(name: N, x: number, y: number): Piece<N> =>
  group(name, x, y, (i) => use(`士兵${i}` as '士兵0', 'ui://common/组件_通用_士兵', { scale: 0.62, pin: { left: 0, top: 0 } }));

/** Each land has its own. They don't move all at the same time. */
const enemies = <N extends string>(name: N, x: number, y: number): Piece<N> =>
  group(name, x, y, (i) =>
    part(
      `士兵${i}` as '士兵0',
      column(
        { width: 0, height: 0 },
        ENEMIES.map((kind, land) =>
          clip('', `ui://effect_yuanzhengxingdong/${kind}` as Clip, {
            frame: i * 4,
            scale: 0.5,
            pivot: [0.5, 0.5],
            pin: { bottom: -100 },
            shown: 地图.each[land]!,
          }),
        ),
      ),
      { pin: { left: 0, top: 0 } },
    ),
  );

/**
 * Made once, because the moves name the pieces they belong to: both have to come from the same
 * call.
 */
const medals = sparks(-40);

/**
 * In an army all three kinds lie on the same spot, and the page shows one. Their clips start at
 * frames 0, 4 and 8, which keeps the figures out of step. On the run, the chest goes up and down
 * in 2 × 260 ms, just as long as one tilt of 520 ms, so hop and sway keep time.
 */
export default {
  狼: frames('monster-wolf', 'wolf_1_', 110),
  蛮兽: frames('monster-brute', 'brute_1_', 110),
  石魔: frames('monster-golem', 'golem_1_', 110),

  // The armies of the expedition, around the middle of its screen
  com_effect_yuanzheng_budui_普通收集: view(
    { start: [地图('1')] },
    column({ width: 0, height: 0 }, [
      enemies('组件_敌军1', 28, -62),
      enemies('组件_敌军2', 130, 26),
      soldiers('组件_士兵1', -190, 20),
      soldiers('组件_士兵2', -96, 96),
      soldiers('组件_士兵3', 10, 168),
    ]),
  ),

  // The same at a run, as long as a fast battle lasts
  com_effect_yuanzheng_budui_加速收集: view(
    {
      moves: {
        t0: [
          turning('芒', 9000),
          { of: '箱', ms: 260, y: [0, -22], ease: 'quadOut', times: -1, yoyo: true },
          { of: '箱', ms: 520, rotation: [-5, 5], ease: 'sineInOut', times: -1, yoyo: true },
          ...medals.moves.map((move) => ({ ...move, times: -1 })),
        ],
      },
      always: 't0',
    },
    column({ width: 0, height: 0, on: 'toast' }, [
      column({ width: 0, height: 0, along: 'center', across: 'center' }, [
        skin('芒', 'rays', { width: 520, height: 520, pin: {}, pivot: [0.5, 0.5] }),
        ...medals.pieces,
        icon('chestGold', 150, { name: '箱', pin: {}, pivot: [0.5, 0.9] }),
        row({ skin: 'ribbon.gold', pin: { top: 84 } }, [text('', 'label', '快速战斗中')]),
      ]),
    ]),
  ),

  // What flies begins in its middle; arrows fly to the right
  com_skill_atk: column({ width: 0, height: 0 }, [
    picture('effect_yuanzhengxingdong/effect_arrow_0', undefined, { scale: 0.8, pivot: [0.5, 0.5], pin: {} }),
  ]),
  com_skill_def: column({ width: 0, height: 0 }, [skin('', 'light.star', { width: 34, height: 34, color: 'bad', pin: {} })]),
  com_skill_atk_hit: strike(flash('effect_yuanzhengxingdong/effect_hit_3', [0.4, 0.9], { ms: 260, turn: [0, 40] })),
  com_skill_def_hit: strike(flash('effect_yuanzhengxingdong/effect_hit_1', [0.3, 0.6], { ms: 220, turn: [0, 40] })),
  com_medal: column({ width: 0, height: 0 }, [icon('medal', 38, { pin: {} })]),
};
