/*
 * Lays out ten battles as a path that winds upwards through a popup, with a button below to begin
 * the attack. `stage` builds one battle with its own pages and its own endless pulse, and `bend`
 * sets two of them side by side. The popup stacks the bends from the highest index to the lowest,
 * so the path starts at the bottom. The dots of the path are a separate piece, and the container
 * for the connecting line is empty here.
 */
import { all, button, column, icon, pages, part, popup, rectangle, row, skin, text, view } from './blocks';
import type { Piece } from './blocks';

/**
 * `是` puts rays behind the battle. The pulse in `t0` isn't tied to this page and has to be played
 * separately.
 */
const 当前关卡 = pages('当前关卡', '否', '是');
/**
 * Each page answers two questions: grey gives the disabled skin, and `boss` swaps the soldier for
 * the `defeated` icon. The check mark needs `普关红` together with `否` above, so a chief never gets
 * one.
 */
const 状态 = pages('状态', '普关灰', '普关红', 'boss灰', 'boss红');
/**
 * Independent of `状态`: the layout itself doesn't limit the chest to chiefs.
 */
const 宝箱 = pages('宝箱', '无', '有');

/** A battle for the plot: its number on a shield, who waits there, and the treasure that a chief guards. */
const stage = (index: number): Piece =>
  part(
    `关卡${index}`,
    view(
      { moves: { t0: [{ of: '按钮_关卡', ms: 700, scale: [1, 1.08], ease: 'sineInOut', times: -1, yoyo: true }] } },
      column({ width: 200, gap: 2, pad: [0, 14, 0, 0], across: 'center' }, [
        row({ width: 132, height: 132, along: 'center' }, [
          skin('', 'rays', { width: 190, height: 190, pin: {}, shown: 当前关卡('是'), alpha: 0.9 }),
          part(
            '按钮_关卡',
            row(
              {
                press: 'button.round',
                width: 112,
                when: [
                  [状态('普关灰'), { skin: 'button.round.disabled' }],
                  [状态('boss灰'), { skin: 'button.round.disabled' }],
                ],
              },
              [
                icon('infantry', 66, {
                  when: [
                    [状态('boss灰'), { icon: 'defeated' }],
                    [状态('boss红'), { icon: 'defeated' }],
                  ],
                }),
              ],
            ),
          ),
          row({ skin: 'levelShield', width: 44, height: 48, pin: { top: -16 }, along: 'center' }, [
            text('', 'number', String(index + 1)),
          ]),
          icon('check', 52, { pin: { right: 0, bottom: 4 }, shown: all(当前关卡('否'), 状态('普关红')) }),
          part('按钮_宝箱', row({ press: 'button.round', width: 64 }, [icon('chestGold', 40)]), {
            pin: { right: -22, top: 8 },
            shown: 宝箱('有'),
          }),
        ]),
        row({ skin: 'pill', maxWidth: 200, along: 'center' }, [text('文本_名字', 'note')]),
      ]),
    ),
  );

/** Two of them side by side, the second one further up: the path winds towards the last one. */
const bend = (first: number): Piece =>
  row({ along: 'between', across: 'end' }, [stage(first), column({ pad: [0, 0, 0, 64] }, [stage(first + 1)])]);

/**
 * Swaps two dots of the same size in the same place. Each is 12 high in a box of 20, so boxes laid
 * end to end leave gaps of 8.
 */
const 走过 = pages('走过', '否', '是');

/**
 * Parts count from 0 but shields from 1: `bend(8)` makes `关卡8` and `关卡9`, which show 9 and 10, and
 * `bend(0)` at the bottom shows 1 and 2.
 */
export default {
  组件_地块_开启关卡: popup('', { width: 580, gap: 22 }, [
    column({ skin: 'panel.parchment' }, [
      // Below the battles that it joins
      part('连线容器', row([]), { pin: { left: 0, top: 0 } }),
      bend(8),
      bend(6),
      bend(4),
      bend(2),
      bend(0),
    ]),
    button('按钮_发起进攻', 'primary', '发起进攻', { sign: 'attack', width: 300, self: 'center' }),
  ]),
  /** Of the path between two battles. */
  组件_地块_关卡点: column({ width: 14, height: 20 }, [
    rectangle('', { fill: 'paperEdge', corner: 6, width: 14, height: 12, pin: {}, shown: 走过('否') }),
    rectangle('', { fill: 'brass', corner: 6, width: 14, height: 12, pin: {}, shown: 走过('是') }),
  ]),
};
