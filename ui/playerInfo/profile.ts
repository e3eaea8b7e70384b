/*
 * Builds the player's own profile screen: a card of fixed height on top and, under it, a tab list
 * taken from the common package. The tree is plain data assembled by the block helpers when the
 * module loads; code elsewhere fills it by the names given to the pieces. The card holds the
 * portrait beside name, alliance and power, then rows of facts, with a narrow column of round
 * buttons to the right.
 */
import {
  badge,
  column,
  factRow,
  fullScreen,
  icon,
  loader,
  pages,
  part,
  portrait,
  row,
  sign,
  tapArea,
  text,
  use,
  view,
} from '../blocks';
import type { Icon, Piece } from '../blocks';

/** Pixels of the card above the tabs, and of these. The pages lie below both. */
export const CARD = 388;
/**
 * Together with CARD this takes 388 + 57 = 445 pixels above the pages. CARD is also the height of
 * the card column below, so changing it moves the tabs too.
 */
export const TABS = 57;

/** Steps reach over their rows. */
const EDGE = { pin: { right: 4 } } as const;

/**
 * Both words of the gender row exist side by side, and the page picks which one is shown, so
 * switching gender means setting this page and not writing a text.
 */
const 性别 = pages('性别', '男', '女');

/** A round step at the right edge of the card, with its word. */
const step = <N extends string>(name: N, shows: Icon, words: string): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button', shrinks: true } },
      column({ width: 100, across: 'center', gap: 4 }, [
        row({ skin: 'button.round.normal', width: 72 }, [icon(shows, 44), badge()]),
        text('', 'note', words, { maxWidth: 100 }),
      ]),
    ),
  );

/**
 * The child name 按钮_修改 occurs three times, inside 组件_名称, 组件_区域 and 组件_性别, so it must be looked up
 * through its part. The negative pin lets the level shield hang over the portrait's corner.
 */
export default {
  组件_角色_个人信息: fullScreen('个人信息', [
    column({ height: CARD, pad: [12, 8] }, [
      row({ skin: 'panel.board', grow: 1, pad: [14, 14, 8, 10], gap: 6, across: 'start' }, [
        column({ grow: 1, gap: 4 }, [
          row({ gap: 16, height: 136 }, [
            column([
              portrait('组件_通用_头像', 130),
              row({ skin: 'levelShield', width: 46, height: 50, along: 'center', pin: { right: -10, bottom: -8 } }, [
                text('文本_等级', 'number'),
              ]),
              tapArea('按钮_头像', { pin: 0 }),
            ]),
            column({ grow: 1, gap: 2 }, [
              part(
                '组件_名称',
                row({ height: 52, gap: 8 }, [
                  loader('loaderFlag', [44, 35]),
                  text('title', 'heading'),
                  sign('按钮_修改', 'edit'),
                ]),
              ),
              row({ gap: 8 }, [icon('league', 32), text('文本_联盟', 'body', '', { ink: 'link', grow: 1 })]),
              row({ gap: 8 }, [icon('power', 32), text('文本_战力', 'label', '', { grow: 1 })]),
            ]),
          ]),
          part('组件_区域', factRow('区域', 'title', [sign('按钮_修改', 'edit', EDGE)])),
          part(
            '组件_性别',
            row({ skin: 'row.even', minHeight: 50, gap: 12 }, [
              text('', 'note', '性别', { ink: 'inkSoft', width: 110 }),
              row({ grow: 1 }, [text('', 'body', '男', { shown: 性别('男') }), text('', 'body', '女', { shown: 性别('女') })]),
              sign('按钮_修改', 'edit', EDGE),
            ]),
          ),
          factRow('服务器', '文本_服务器'),
          factRow('ID', '文本_ID', [
            part(
              '按钮_复制ID',
              view({ as: { kind: 'button' } }, row({ pad: [12, 16] }, [text('', 'label', '复制', { ink: 'link' })])),
              EDGE,
            ),
          ]),
        ]),
        column({ gap: 12 }, [
          step('按钮_城市增益', 'attackUp', '城市加成'),
          step('按钮_设置', 'settings', '个人设置'),
          step('按钮_好友', 'friends', '好友'),
        ]),
      ]),
    ]),
    row({ pad: [18, 0] }, [use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 })]),
  ]),
};
