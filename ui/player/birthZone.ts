/*
 * Lays out the popup in which the player picks a region, and the row for one region. A field opens
 * a list of regions over the content below it, and a small map with landmarks carries a marker.
 * The same popup serves founding a city and changing the region shown to others; 家乡 just swaps the
 * sentence on top.
 */
import { button, column, icon, list, pages, part, popup, rectangle, row, skin, tapArea, text, view } from '../blocks';
import type { Icon, Piece } from '../blocks';

/**
 * Turns the arrow and shows the board and the list together, so the three can't disagree.
 */
const 显示下拉 = pages('显示下拉', '否', '是');
const 选中 = pages('选中', '否', '是');
/** The player's city stands already: this is about what others read of him. */
const 家乡 = pages('家乡', '否', '是');

/** Of the whole world. */
const MAP = { width: 416, height: 270 };

/** A landmark, which lies at shares of the map. */
const landmark = (mark: Icon, size: number, x: number, y: number): Piece =>
  icon(mark, size, { pin: { left: x * MAP.width - size / 2, top: y * MAP.height - size / 2 }, alpha: 0.75 });

/**
 * The board starts 4 below the field of 68, and the list is inset by 12 on each side: 72 + 12 = 84
 * and 320 - 2 x 12 = 296. Their order values put the list over the board. The tap area is pinned
 * over the whole field. Landmarks are centred on their point: the castle of 64 at 0.5, 0.5 gets
 * left 208 - 32 = 176 and top 135 - 32 = 103. The marker is 52 by 33.75 and shrinks from 1.6 to
 * its own size.
 */
export default {
  组件_角色_修改区域: popup('建立城市', { width: 560, gap: 18 }, [
    text('', 'body', '你的城市将屹立在世界的哪个地方？', { wrap: true, align: 'center', self: 'stretch', shown: 家乡('否') }),
    text('', 'body', '别人会在你的资料上看到这个地区，城市不会搬动。', {
      wrap: true,
      align: 'center',
      self: 'stretch',
      shown: 家乡('是'),
    }),
    column([
      row({ skin: 'field.normal', height: 68, gap: 10 }, [
        icon('location', 38),
        part('文本_区域', row([text('title', 'label')]), { grow: 1 }),
        icon('down', 30, { when: [[显示下拉('是'), { icon: 'up' }]] }),
      ]),
      tapArea('按钮_透明', { pin: 0 }),
      skin('', 'panel.board', { pin: { left: 0, right: 0, top: 72 }, height: 320, order: 1, shown: 显示下拉('是') }),
      list('list', 'ui://player/组件_区域', {
        pin: { left: 12, right: 12, top: 84 },
        height: 296,
        gap: 6,
        order: 2,
        shown: 显示下拉('是'),
      }),
    ]),
    row({ skin: 'panel.parchment', along: 'center', pad: 16 }, [
      part(
        '组件_地图',
        view(
          { moves: { t0: [{ of: '标记', ms: 350, scale: [1.6, 1], ease: 'backOut' }] } },
          row(MAP, [
            landmark('castle', 64, 0.5, 0.5),
            landmark('watchTower', 36, 0.38, 0.4),
            landmark('watchTower', 36, 0.63, 0.4),
            landmark('watchTower', 36, 0.38, 0.6),
            landmark('watchTower', 36, 0.63, 0.6),
            landmark('wall', 36, 0.5, 0.2),
            landmark('wall', 36, 0.76, 0.5),
            landmark('wall', 36, 0.5, 0.8),
            landmark('wall', 36, 0.25, 0.5),
            // An eighth of the world in both directions
            part(
              '标记',
              view(
                { pivot: [0.5, 0.5], anchor: true },
                row({ width: MAP.width / 8, height: MAP.height / 8, along: 'center' }, [
                  rectangle('', { line: 3, lineColor: 'bad', corner: 8, pin: 0 }),
                  icon('city', 44),
                ]),
              ),
            ),
          ]),
        ),
      ),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 260 })]),
  ]),
  组件_区域: row({ press: 'toggle', height: 64, along: 'center', when: [[选中('是'), { skin: 'toggle.on' }]] }, [
    text('title', 'label', '', { wrap: true, align: 'center' }),
  ]),
};
