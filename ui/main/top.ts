import {
  aside,
  badge,
  column,
  icon,
  notch,
  pages,
  part,
  portrait,
  progress,
  round,
  row,
  skin,
  tapArea,
  text,
  view,
} from '../blocks';
import type { Icon, Piece, Pieces, Pin } from '../blocks';

const 描述 = pages('描述', '无', '战力', '经验');
const buff = pages('buff', '否', '是');
const 可充值 = pages('可充值', '是', '否');

/** What the player has some of. Its sign answers as "t0" to gains that arrive there. */
const stock = <N extends string>(name: N, sign: Icon, pin: Pin, width: number, content: Pieces): Piece<N> =>
  part(
    name,
    view(
      {
        as: { kind: 'button', shrinks: true },
        moves: { t0: [{ of: '图标', ms: 110, scale: [1, 1.35], times: 2, yoyo: true }] },
      },
      row({ skin: 'pill', width, height: 40, pad: [40, 2, 6, 4], gap: 4 }, [
        icon(sign, 36, { name: '图标', pin: { left: -2 }, pivot: [0.5, 0.5] }),
        ...content,
      ]),
    ),
    { pin },
  );

const amount = (): Piece<'文本'> => text('文本', 'number', '', { grow: 1, align: 'end' });
const more = (): Piece => icon('plus', 24);

export default {
  组件_主UI_上UI: view(
    { moves: aside(0, -260) },
    column({ width: 640, height: 1136 }, [
      tapArea('按钮_透明', { pin: 0, shown: 描述('战力', '经验') }),
      column([
        skin('', 'shade', { pin: 0 }),
        notch(),
        row({ height: 150 }, [
          part(
            '头像',
            view(
              { as: { kind: 'button', shrinks: true } },
              row({ width: 86, height: 86 }, [portrait('组件_通用_玩家头像', 86), badge()]),
            ),
            { pin: { left: 8, top: 8 } },
          ),
          part(
            '经验',
            view(
              { as: { kind: 'button', shrinks: true } },
              row({ width: 86, height: 26, along: 'center', on: 'bar.track' }, [
                progress('进度条_升级', 'grape', { pin: 0 }),
                text('文本', 'number', 'Lv. {level}'),
              ]),
            ),
            { pin: { left: 8, top: 96 } },
          ),

          // What is won flies to the signs, whose places 组件_资源收集效果 has
          stock('金币', 'gold', { left: 102, top: 8 }, 166, [amount(), more()]),
          stock('钻石', 'diamond', { left: 276, top: 8 }, 166, [amount(), row({ shown: 可充值('是') }, [more()])]),
          stock('体力', 'energy', { left: 450, top: 8 }, 182, [
            row({ grow: 1, along: 'center', height: 28 }, [progress('进度条_体力', 'sky', { pin: 0 }), text('文本', 'number')]),
            more(),
          ]),
          stock('战斗力', 'power', { left: 102, top: 52 }, 166, [amount()]),
          round('buff', 'attackUp', { size: 42, pin: { left: 280, top: 51 }, shown: buff('是') }),
          part(
            'VIP',
            view(
              { as: { kind: 'button', shrinks: true } },
              row({ skin: 'ribbon.gold', width: 134, height: 46, along: 'center' }, [
                text('文本_VIP等级', 'label', 'VIP {level}'),
                badge(),
              ]),
            ),
            { pin: { right: 10, top: 52 } },
          ),

          part(
            '组件_描述',
            view(
              {
                pivot: [0.1, 0],
                moves: {
                  t0: [
                    { ms: 200, scale: [0.6, 1], ease: 'backOut' },
                    { ms: 120, alpha: [0, 1] },
                  ],
                },
              },
              column({ skin: 'tooltip', width: 360 }, [text('描述_文本', 'body', '', { wrap: true })]),
            ),
            {
              pin: { left: 8, top: 128 },
              shown: 描述('战力', '经验'),
              when: [[描述('战力'), { pin: { left: 102, top: 98 } }]],
            },
          ),
        ]),
      ]),
    ]),
  ),
};
