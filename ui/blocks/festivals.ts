/*
 * Builds activity pages for packs, tasks and daily logins, and two of the cards that go with such
 * lists. The page builders differ in what they hand to `eventPage`: banner words, a time and one
 * growing list. Packs show a countdown, the others a start and end time. The lists name their
 * cells by address rather than calling the card builders, so a cell's size and part names have to
 * be kept in step by hand.
 */
import { column, icon, list, pages, row, text } from '../language';
import type { Piece } from '../language';
import { button } from './buttons';
import { eventPage, period } from './events';
import type { EventLook } from './events';
import { rewards } from './goods';
import { countdown } from './signs';

/** Lists packs of an activity. */
export const packPage = (title: string, words: string, look?: EventLook) =>
  eventPage(
    title,
    [text('', 'body', words, { wrap: true }), countdown()],
    [list('list', 'ui://common/组件_通用_礼包', { grow: 1, gap: 10, pad: [2, 6] })],
    look,
  );

/** What is in a pack, under its name, and its price. */
export const packRow = (): Piece<'文本_标题' | 'list' | '按钮_确定'> =>
  column({ skin: 'card.normal', width: 604, gap: 10 }, [
    row({ skin: 'ribbon.sky', height: 50, self: 'start', minWidth: 220, along: 'center' }, [text('文本_标题', 'label')]),
    row({ gap: 12 }, [rewards('list', 84, { grow: 1 }), button('按钮_确定', 'smallPrimary', '', { height: 66 })]),
  ]);

/** Lists tasks of an activity. */
export const taskPage = (title: string, words: string, look?: EventLook) =>
  eventPage(
    title,
    [text('', 'body', words, { wrap: true }), period()],
    [list('list', 'ui://common/组件_通用_节日任务', { grow: 1, gap: 10, pad: [2, 6] })],
    look,
  );

/** Lists what each day brings on which the player comes. */
export const loginPage = (title: string, words: string, look?: EventLook) =>
  eventPage(
    title,
    [text('', 'body', words, { wrap: true }), period()],
    [
      list('list', 'ui://common/组件_通用_登录奖励', {
        grow: 1,
        columns: 2,
        gap: 10,
        lineGap: 10,
        pad: [2, 6],
        along: 'stretch',
      }),
    ],
    look,
  );

/**
 * Each page shows one of the three entries in the bottom row, whose fixed height of 58 keeps the
 * card from changing size between them. 不可领取 has no entry in `when`, so such a day keeps
 * 'card.normal'.
 */
const 状态 = pages('状态', '不可领取', '未领取', '已领取');
/**
 * Counts only while 状态 is 不可领取, since its pieces sit in the row shown for that page: 是 gives the
 * clock and words, 否 the lock. On 未领取 that row is hidden, whichever page is set here.
 */
const 明日可领 = pages('明日可领', '否', '是');

/** A day: it shines when it can be claimed. */
export const loginDay = (): Piece<'组件_任务描述' | 'list' | '按钮_领取'> =>
  column(
    {
      skin: 'card.normal',
      gap: 8,
      across: 'center',
      when: [
        [状态('未领取'), { skin: 'card.selected' }],
        [状态('已领取'), { skin: 'row.even' }],
      ],
    },
    [
      text('组件_任务描述', 'label'),
      list('list', 'ui://common/组件_通用_物品', { flow: 'row', cell: 76, gap: 8, height: 76, along: 'center', self: 'stretch' }),
      row({ height: 58, along: 'center' }, [
        button('按钮_领取', 'smallClaim', '领取', { shown: 状态('未领取') }),
        row({ gap: 6, shown: 状态('已领取') }, [icon('check', 34), text('', 'label', '已领取', { ink: 'good' })]),
        row({ gap: 6, shown: 状态('不可领取') }, [
          icon('time', 28, { shown: 明日可领('是') }),
          text('', 'note', '明日可领', { shown: 明日可领('是') }),
          icon('lock', 34, { shown: 明日可领('否') }),
        ]),
      ]),
    ],
  );
