import {
  column,
  drawButton,
  festival,
  help,
  list,
  loader,
  pages,
  rectangle,
  round,
  row,
  skin,
  tabPage,
  tapArea,
  text,
  view,
} from './blocks';
import type { Colour } from './blocks';

const 阵营 = pages('阵营', '陆军', '器械', '空军');
const 位置 = pages('位置', '后', '前');
const [land, machines, air] = 阵营.each;

/** Three cards stand beside each other. */
const CARD = 202;
const HEIGHT = 420;
const FRAME = 14;

const ground = (fill: Colour, shown: typeof land) => rectangle('', { fill, pin: FRAME, shown });

export default {
  组件_英雄_精英招募: view(
    { start: [land] },
    tabPage([
      column({ grow: 1, across: 'center', on: 'panel.dark' }, [
        festival(),
        row({ self: 'stretch', pad: [14, 12], along: 'between' }, [
          row({ skin: 'pill', gap: 8, height: 44, pad: [10, 0, 18, 0] }, [
            loader('券', 38),
            text('拥有精英招募券', 'number', '{num=0}张'),
          ]),
          help(),
        ]),
        column({ grow: 1, along: 'center' }, [
          row({ height: HEIGHT, width: 3 * CARD }, [
            list('list', 'ui://herozhaomuElite/组件_英雄_精英招募_阵营', {
              flow: 'row',
              width: 3 * CARD,
              height: HEIGHT,
              scroll: 'horizontal',
            }),
            tapArea('点击区域_左', { width: 180, pin: { left: 0, top: 0, bottom: 0 } }),
            tapArea('点击区域_右', { width: 180, pin: { right: 0, top: 0, bottom: 0 } }),
            round('左箭头', 'left', { pin: { left: 8 } }),
            round('右箭头', 'right', { pin: { right: 8 } }),
          ]),
        ]),
        row({ skin: 'pill', gap: 8, height: 44, pad: [20, 0] }, [
          text('', 'body', '今日剩余招募次数'),
          text('剩余抽卡次数', 'heading'),
        ]),
        row({ self: 'stretch', pad: [20, 16, 20, 24], gap: 16 }, [
          drawButton('按钮_研究1次', 'secondary', { grow: 1 }),
          drawButton('按钮_研究10次', 'primary', { grow: 1 }),
        ]),
      ]),
    ]),
  ),

  // The one in front is drawn from
  组件_英雄_精英招募_阵营: column({ width: CARD, height: HEIGHT, pad: [4, 10], on: 'panel.dark' }, [
    column({ grow: 1, across: 'center' }, [
      skin('', 'panel.frame', { pin: 0 }),
      ground('bad', land),
      ground('brass', machines),
      ground('link', air),
      skin('', 'light.glow', { pin: FRAME, alpha: 0.7 }),
      loader('icon', undefined, { pin: FRAME, fit: 'cover' }),
      row({ skin: 'ribbon.gold', minWidth: 150, along: 'center', pin: { top: 20 } }, [
        text('', 'label', '陆军', {
          when: [
            [machines, { words: '器械' }],
            [air, { words: '空军' }],
          ],
        }),
      ]),
      rectangle('', { fill: 'night', fillAlpha: 0.45, corner: 16, pin: 0, touchable: false, shown: 位置('后') }),
      round('精英招募预览', 'heroes', { size: 56, pin: { right: 4, top: 76 }, shown: 位置('前') }),
    ]),
  ]),
};
