/*
 * Lays out the controls along the lower edge of the world map, pinned in a column of screen size
 * so that they can be moved as groups. `t0` plays the first half of `ways` and then fades in the
 * one button that stays, while `t1` plays the other half and takes that button away again.
 */
import { apart, aside, column, corner, icon, part, round, row, text, view } from '../blocks';

/**
 * Starts out hidden, which is also how `t1` leaves it. The moves find the button by this name.
 */
const STAYS = '按钮_显示';
/**
 * These names must be those of the pieces below. `新手特效` is in neither group, so these moves leave
 * it alone.
 */
const ways = apart(aside(0, 130, '按钮_搜索', '按钮_主城'), aside(0, 340, '组件_坐标显示', '按钮_雷达地图', '按钮_隐藏'));

export default {
  组件_下UI_世界: view(
    {
      moves: {
        t0: [...ways.t0, { of: STAYS, visible: true }, { of: STAYS, ms: 250, alpha: [0, 1] }],
        t1: [...ways.t1, { of: STAYS, visible: false }],
      },
    },
    column({ width: 640, height: 1136 }, [
      part(
        '组件_坐标显示',
        row({ skin: 'pill', width: 340, height: 56, gap: 8 }, [
          icon('location', 38),
          row({ gap: 12, grow: 1 }, [text('x', 'label', 'x:0'), text('y', 'label', 'y:0')]),
          round('按钮_坐标搜索', 'search', { size: 50 }),
          round('按钮_收藏', 'favourite', { size: 50 }),
        ]),
        { pin: { left: 8, bottom: 268 } },
      ),
      round('按钮_雷达地图', 'treasureMap', { size: 50, pin: { right: 105, bottom: 271 } }),
      round('按钮_隐藏', 'eye', { size: 50, pin: { right: 25, bottom: 271 } }),
      corner('按钮_搜索', 'button.secondary', ['图片_搜索', 'scout'], '探索', { pin: { left: 6, bottom: 6 } }),
      corner('按钮_主城', 'button.primary', ['图片_主城', 'city'], '主城', { pin: { right: 6, bottom: 6 } }),
      part('新手特效', row([]), { touchable: false, pin: { left: 8, right: 8, bottom: 8 }, height: 112 }),
      round(STAYS, 'eye', { pin: { right: 20, bottom: 24 }, hidden: true }),
    ]),
  ),
};
