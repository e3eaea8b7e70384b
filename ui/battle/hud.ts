import {
  all,
  burst,
  button,
  column,
  icon,
  loader,
  notch,
  pages,
  part,
  portrait,
  progress,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Move, Piece } from '../blocks';

const 类型 = pages('类型', '战斗', '开始');
const 跳过 = pages('跳过', '是', '否');
const 虚拟演习 = pages('虚拟演习', '否', '是');
const skill_effect = pages('skill_effect', '0', '1');
const heroIdx = pages('heroIdx', '1', '2');
/** Whether anybody has struck yet. */
const 开打 = pages('开打', '否', '是');
const 速度 = pages('速度', '1', '2');

const HEAD = 92;
const HERO = 64;

/** Of the attackers, who are on the left, or of the defenders. */
type Side = '攻击' | '防守';

const head = <S extends Side>(side: S): Piece<`组件_头像_${S}`> =>
  part(
    `组件_头像_${side}`,
    row({ width: HEAD, height: HEAD, along: 'center' }, [
      skin('', 'light.glow', { pin: -22, color: 'gold', shown: skill_effect('1') }),
      portrait('组件_通用_头像', HEAD),
      part('com_effect', burst({ reach: 84, ms: 600, stars: 6, color: 'gold' }), { pin: {}, shown: skill_effect('1') }),
    ]),
    { keep: true },
  );

const hero = <N extends string>(name: N): Piece<N> =>
  part(name, row([use('组件_通用_英雄', 'ui://common/组件_通用_英雄', { width: HERO, height: HERO })]));

/** Who acts, at the height of the names. */
const acting = <N extends string>(name: N, left: number): Piece<N> =>
  use(name, 'ui://common/组件_通用_士兵', { pin: { left, top: 74 } });

const HEROES = { gap: 5, height: HERO } as const;
const NAME = { grow: 1, height: 104, gap: 4 } as const;

/** Who fights whom. It reaches under the notch. */
const rivals = column([
  skin('', 'panel.dark', { pin: { left: -12, top: -16, right: -12, bottom: 0 } }),
  notch(),
  row({ height: 122, pad: [10, 8], gap: 10, on: 'panel.dark' }, [
    head('攻击'),
    column({ ...NAME, across: 'start' }, [
      text('文本_攻击方名字', 'label', '', { height: 30 }),
      row(HEROES, [hero('组件_英雄_攻击1'), hero('组件_英雄_攻击2')]),
    ]),
    row({ width: 126, height: 104 }, [
      acting('组件_出手士兵_攻击', 24),
      icon('attack', 38, { pin: { top: 26 } }),
      acting('组件_出手士兵_防守', 102),
    ]),
    column({ ...NAME, across: 'end' }, [
      text('文本_防守方名字', 'label', '', { height: 30, align: 'end' }),
      row(HEROES, [hero('组件_英雄_防守2'), hero('组件_英雄_防守1')]),
    ]),
    head('防守'),
  ]),
]);

const round = row({ height: 30, along: 'center' }, [
  row({ skin: 'ribbon.gold', height: 52, minWidth: 168, gap: 8, along: 'center', pin: { top: -24 }, shown: 开打('是') }, [
    text('', 'label', '回合'),
    text('font_round', 'label', '0'),
  ]),
]);

/** How much damage the player has dealt in an exercise, and the boxes that he has earned by it. */
const damage = row({ along: 'center', shown: 虚拟演习('是'), pad: [16, 8] }, [
  row({ skin: 'panel.dark', gap: 12, height: 66 }, [
    row([
      progress('progress', 'marigold', { width: 340, height: 30 }),
      text('文本_伤害', 'number', '{curCount=0}/{allCount=0}', { pin: {}, on: 'bar.track' }),
    ]),
    row({ width: 92, gap: 4 }, [
      icon('chestGold', 50),
      text('文本_宝箱数', 'label', '0'),
      part('组件_宝箱特效', burst({ reach: 70, ms: 700, stars: 8, color: 'gold' }), { pin: { left: -45, top: -46 } }),
    ]),
  ]),
]);

/** Milliseconds for which a hero's skill is told. */
const TOLD = 1100;

/** A hero whose skill flashes up, from the edge of his side. */
function banner<S extends Side>(side: S): Piece<`组件_英雄_提示_${S}`> {
  const isLeft = side === '攻击';
  const away = isLeft ? -340 : 340;
  const moves: Move<never>[] = [
    { ms: 220, x: [away, 0], ease: 'backOut' },
    { at: TOLD, ms: 200, x: [0, away], ease: 'quadIn' },
  ];
  const words = row({ grow: 1, height: 60, along: 'center' }, [
    loader('title', [190, 40], { pin: {} }),
    text('文本_名字', 'heading'),
  ]);
  const face = row({ skin: 'cell.empty', width: 84, height: 84, pin: isLeft ? { left: 0 } : { right: 0 } }, [
    loader('icon', 66, { pin: {} }),
  ]);
  return part(
    `组件_英雄_提示_${side}`,
    view(
      { moves: { t0: moves } },
      row({ width: 312, height: 84, pad: isLeft ? [46, 0, 0, 0] : [0, 0, 46, 0] }, [
        row(
          {
            skin: 'ribbon.sky',
            grow: 1,
            pad: isLeft ? [48, 0, 34, 6] : [34, 0, 48, 6],
            when: [[heroIdx('2'), { skin: 'ribbon.gold' }]],
          },
          [words],
        ),
        face,
      ]),
    ),
    { pin: isLeft ? { left: 6 } : { right: 6 } },
  );
}

/** Between the two armies. */
const skills = row({ height: 84, pin: { left: 0, right: 0 } }, [banner('攻击'), banner('防守')]);

const SMALL = { minWidth: 140 } as const;

const steps = row({ skin: 'panel.footer', height: 96, gap: 14 }, [
  button('按钮_返回', 'small', '离开', { ...SMALL, sign: 'left' }),
  row({ grow: 1 }, []),
  button('按钮_跳过', 'small', '跳过', { ...SMALL, sign: 'faster', shown: 跳过('是') }),
  part(
    '按钮_加速',
    row({ press: 'button.small', height: 56, minWidth: 150, along: 'center', when: [[速度('2'), { skin: 'toggle.on' }]] }, [
      text('title', 'small', '1倍速', { when: [[速度('2'), { words: '2倍速' }]] }),
    ]),
  ),
]);

export default {
  组件_战场_UI: column({ width: 640, height: 1136 }, [
    rivals,
    round,
    damage,
    column({ grow: 1 }, [
      skills,
      button('按钮_战斗', 'primary', '战斗', { sign: 'attack', shown: all(类型('战斗')), pin: { bottom: 20 } }),
    ]),
    steps,
  ]),

  /** Points down at the middle of a button's right edge, where code puts it. */
  组件_战场_提示箭头: view(
    {
      moves: { t0: [{ of: '气泡', ms: 500, y: [0, -8], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    column({ width: 0, height: 0 }, [
      part(
        '气泡',
        row({ skin: 'tooltip' }, [
          text('文本_描述', 'label', '开启2倍加速', { maxWidth: 300 }),
          skin('', 'tooltip.pointer', { pin: { right: 56, bottom: -15 } }),
        ]),
        { pin: { right: 0, bottom: 46 } },
      ),
    ]),
  ),
};
