import { column, icon, list, loader, pages, part, row, skin, tapArea, text, view } from '../language';
import type { Piece, Shown, View } from '../language';
import { button } from './buttons';
import { eventPage } from './events';
import type { EventLook } from './events';
import { countdown } from './signs';

/** When the packs can be bought again. */
export const newEachDay = (): Piece<'文本_刷新时间'> => text('文本_刷新时间', 'note', '每天{time=00:00}更新');

/** Packs that are sold a few times each. */
export const surprises = (): Piece<'list'> =>
  list('list', 'ui://common/组件_通用_惊喜礼包', { grow: 1, columns: 2, gap: 10, lineGap: 12, pad: [4, 10], along: 'stretch' });

/** The box trembles until it is opened; what was in it jumps out. */
const mystery = (ground?: Shown): View => {
  const 特效 = pages('状态', '人物', '折扣');
  return view(
    {
      moves: {
        t0: [
          { of: '奖', ms: 420, scale: [0.2, 1], ease: 'backOut' },
          { of: '光', ms: 420, alpha: [0, 1], scale: [0.4, 1.15], ease: 'quadOut' },
        ],
        t1: [{ of: '箱', ms: 500, rotation: [-4, 4], times: -1, yoyo: true, ease: 'sineInOut' }],
      },
      always: 't1',
    },
    row({ height: 230, on: 'panel.dark' }, [
      ground && loader('', undefined, { pin: 0, fit: 'cover', shows: ground }),
      skin('光', 'light.glow', { width: 260, height: 260, pin: {}, pivot: [0.5, 0.5] }),
      column({ grow: 1, gap: 4, across: 'center', along: 'center', self: 'stretch', shown: 特效('人物') }, [
        icon('chestGold', 130, { name: '箱', pivot: [0.5, 0.9] }),
        button('按钮_宝箱', 'claim', '打开看看'),
      ]),
      column({ grow: 1, gap: 6, across: 'center', along: 'center', self: 'stretch', shown: 特效('折扣') }, [
        part(
          '奖',
          column({ gap: 6, across: 'center' }, [
            loader('numIcon', 120),
            row({ skin: 'panel.dark', pad: [24, 6] }, [text('文本_折扣', 'title')]),
          ]),
          {
            pivot: [0.5, 0.5],
          },
        ),
        row({ skin: 'pill', pad: [18, 4] }, [text('', 'note', '点一下继续')]),
      ]),
      tapArea('clickAare', { pin: 0, shown: 特效('折扣') }),
    ]),
  );
};

const 状态 = pages('状态', '未激活', '已激活');

/** Players open a box that tells how cheap the packs are for them. */
export const discountPage = (title: string, words: string, look: EventLook = {}) =>
  eventPage(
    title,
    [
      text('', 'body', words, { wrap: true, shown: 状态('未激活') }),
      text('文本_折扣', 'heading', '', { shown: 状态('已激活') }),
      row({ gap: 16 }, [countdown(), newEachDay()]),
    ],
    [
      part('组件_特效', mystery(look.scene ? undefined : 'backdrops/festival'), { self: 'stretch', shown: 状态('未激活') }),
      surprises(),
    ],
    { help: true, height: 190, ...look },
  );
