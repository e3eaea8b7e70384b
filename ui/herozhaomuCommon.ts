import {
  button,
  column,
  drawButton,
  festival,
  footer,
  icon,
  loader,
  pages,
  part,
  progress,
  round,
  row,
  skin,
  tabPage,
  text,
  use,
  view,
} from './blocks';
import type { Pages, Piece, Pieces } from './blocks';

const free1 = pages('free1', 'no', 'yes');
const free2 = pages('free2', 'no', 'yes');
const 领取 = pages('领取', 'false', 'true');

interface Draws<N extends string> {
  name: Piece<never>;
  /** At its right corner. */
  about: Pieces<N>;
  free: Pages<'no' | 'yes'>;
  note: Piece<N>;
  steps: readonly [free: N, once: N, ten: N];
}

/** Who can be drawn, and the ways to do it. */
const draws = <N extends string, M extends string>(
  grow: number,
  crowd: Pieces<M>,
  { about, free, name, note, steps }: Draws<N>,
): Piece<N | M> =>
  column({ grow, on: 'panel.dark' }, [
    ...crowd,
    row({ pin: { left: 8, top: 10 } }, [name]),
    row({ gap: 6, pin: { right: 10, top: 10 } }, about),
    column({ width: 224, gap: 8, pin: { right: 14, bottom: 18 } }, [
      note,
      button(steps[0], 'claim', '免费招募', { shown: free('yes') }),
      drawButton(steps[1], 'secondary', { shown: free('no') }),
      drawButton(steps[2], 'primary'),
    ]),
  ]);

const ribbon = (look: 'ribbon.gold' | 'ribbon.sky', words: string): Piece<never> =>
  row({ skin: look, minWidth: 220, along: 'center' }, [text('', 'heading', words)]);

const held = <N extends string>(sign: 'ticket' | 'ticketGold', name: N): Piece<N> =>
  row({ grow: 1, pad: [16, 0, 0, 0] }, [
    row({ skin: 'pill', grow: 1, height: 44, along: 'center' }, [icon(sign, 48, { pin: { left: -16 } }), text(name, 'number')]),
  ]);

const note = { on: 'pill', align: 'center', size: 18 } as const;

export default {
  组件_英雄_普通招募: view(
    { start: [领取('false')] },
    tabPage(
      [
        draws(
          4,
          [
            festival([loader('', [340, 458], { shows: 'halves/brannoc', pin: { left: 128, bottom: 0 } })]),
            part(
              '组件_英雄半身像1',
              column({ width: 300, height: 404 }, [
                use('组件_英雄半身像', 'ui://common/组件_通用_英雄半身像', { width: 300, height: 404, pin: { left: 0, top: 0 } }),
              ]),
              { pin: { left: 4, bottom: 2 }, touchable: false },
            ),
          ],
          {
            name: ribbon('ribbon.gold', '高级英雄'),
            about: [round('高级招募概率', 'info', { size: 56 }), round('高级招募预览', 'heroes', { size: 56 })],
            free: free2,
            note: text('高级剩余时间', 'number', '', note),
            steps: ['组件_英雄_高级招募免费', '组件_英雄_高级招募一次', '组件_英雄_高级招募十次'],
          },
        ),
        row({ skin: 'panel.well', gap: 18 }, [
          column({ grow: 1, gap: 6 }, [
            text('', 'note', '每次高级招募积1点，满100点换礼物', { ink: 'inkSoft', wrap: true }),
            progress('组件_进度条', 'marigold', { title: 'valueAndMax', max: 100 }),
          ]),
          part(
            '礼物',
            view(
              {
                as: { kind: 'button' },
                moves: { t0: [{ of: '盒', ms: 500, rotation: [-7, 7], times: -1, yoyo: true, ease: 'sineInOut' }] },
                always: 't0',
              },
              row({ width: 76, height: 76 }, [
                skin('', 'cell.empty', { pin: 0, when: [[领取('true'), { skin: 'cell.5' }]] }),
                icon('gift', 50, { pin: {}, alpha: 0.6, shown: 领取('false') }),
                icon('gift', 50, { name: '盒', pin: {}, pivot: [0.5, 0.5], shown: 领取('true') }),
                row({ skin: 'badge.dot', pin: { right: -4, top: -4 }, shown: 领取('true') }, []),
              ]),
            ),
          ),
        ]),
        draws(
          3,
          [
            festival(),
            use('组件_英雄半身像2', 'ui://common/组件_通用_英雄半身像', {
              width: 236,
              height: 318,
              pin: { left: 66, bottom: 2 },
              touchable: false,
            }),
          ],
          {
            name: ribbon('ribbon.sky', '普通英雄'),
            about: [round('普通招募概率', 'info', { size: 56 }), round('普通招募预览', 'heroes', { size: 56 })],
            free: free1,
            note: text('免费剩余次数', 'number', '', note),
            steps: ['组件_英雄_普通招募免费', '组件_英雄_普通招募一次', '组件_英雄_普通招募十次'],
          },
        ),
      ],
      { below: [footer([held('ticketGold', '高级当前拥有'), held('ticket', '当前拥有')], { gap: 28 })] },
    ),
  ),
};
