import { button, column, icon, notch, pages, part, picture, progress, rectangle, rich, row, skin, text, view } from './blocks';
import type { Icon, Piece, Pieces, View } from './blocks';
import { MAP } from './worldMinMap/miniMap';

/** A boat with the middle of its waterline where code places it. It rocks, and waves run away from it. */
function boat(dir: 'right' | 'down' | 'left' | 'up'): View {
  const isAcross = dir === 'right' || dir === 'left';
  const wave = isAcross ? { width: 300, height: 96 } : { width: 130, height: 270 };
  return view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { of: '船', ms: 700, y: [-2, 3], ease: 'sineInOut', times: -1, yoyo: true },
          { of: '浪', ms: 1400, scale: [0.6, 1.15], ease: 'sineOut', times: -1 },
          { of: '浪', ms: 1400, alpha: [0.9, 0], ease: 'sineIn', times: -1 },
        ],
      },
      always: 't0',
    },
    column([
      skin('浪', 'light.ring', { ...wave, color: 'light', pivot: [0.5, 0.5], pin: {} }),
      picture(`worldDragonBoat/race_${dir}`, undefined, { name: '船' }),
    ]),
  );
}

/** Lies over the screen. Code places the middle of the card, and of the arrow that points from it at the boat. */
const besideBoat = <N extends string>(content: Piece<N>): Piece =>
  column({ width: 640, height: 1136 }, [
    part('组件', content, { pivot: [0.5, 0.5], anchor: true, pin: {} }),
    icon('right', 34, { name: '组件_方向', pivot: [0.5, 0.5], anchor: true, pin: {} }),
  ]);

const back = () => button('按钮_返回主屏', 'small', '返回', { grow: 1 });

/** Something that the player has to do before his time is over. */
const event = <N extends string>(sign: Icon, words: string, content: Pieces<N>): Piece =>
  besideBoat(
    column({ skin: 'panel.board', width: 340, gap: 14, across: 'stretch' }, [
      row({ gap: 8 }, [
        icon(sign, 40),
        text('', 'heading', words, { grow: 1 }),
        icon('time', 26),
        rich('文本_倒计时', 'number', '{count=10}'),
      ]),
      ...content,
    ]),
  );

const 答题 = pages('答题', '无', '对', '错');

const option = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    row({ press: 'card', minHeight: 64, gap: 8 }, [
      text('title', 'label', '', { grow: 1, wrap: true }),
      icon('check', 30, { shown: 答题('对') }),
      icon('cross', 30, { shown: 答题('错') }),
    ]),
  );

export default {
  组件_龙舟_信息: besideBoat(
    column({ skin: 'panel.board', width: 310, gap: 10, across: 'stretch' }, [
      row({ gap: 8 }, [
        icon('time', 32),
        text('文本_时间统计', 'heading', '0秒', { grow: 1 }),
        icon('faster', 28),
        text('文本_当前速度', 'label', '100%'),
      ]),
      row({ gap: 8 }, [
        progress('组件_进度条', 'sky', { grow: 1 }),
        text('文本_速度加成', 'note', '+0%', { ink: 'good' }),
        text('文本_倒计时', 'note'),
      ]),
      row({ gap: 10 }, [back(), button('按钮_事件', 'smallPrimary', '加速', { grow: 1 })]),
    ]),
  ),
  组件_龙舟_签到: event('location', '龙舟签到', [
    rich('文本_号码', 'label', '第{count=1}个签到点', { wrap: true }),
    row({ gap: 10 }, [back(), button('按钮_事件', 'smallPrimary', '签到', { grow: 1 })]),
  ]),
  组件_龙舟_祭祀: event('gift', '祭祀龙王', [
    text('', 'label', '快点击，把粽子抛进水里！', { wrap: true }),
    progress('组件_进度条', 'marigold', { title: 'value' }),
    row({ gap: 10 }, [back(), button('按钮_事件', 'smallPrimary', '抛粽子', { grow: 1 })]),
  ]),
  组件_龙舟_答题: event('book', '龙舟问答', [
    text('文本_题目', 'label', '', { wrap: true }),
    column({ gap: 8, across: 'stretch' }, [
      option('按钮_通用_勾选1'),
      option('按钮_通用_勾选2'),
      option('按钮_通用_勾选3'),
      option('按钮_通用_勾选4'),
    ]),
    row([back()]),
  ]),
  /** A dumpling flies into the water. */
  组件_龙舟_特效_抛洒粽子: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { of: '粽子', ms: 350, x: [0, 60], ease: 'linear' },
          { of: '粽子', ms: 350, y: [0, -90], rotation: [0, 200], ease: 'quadOut' },
          { of: '粽子', at: 200, ms: 150, alpha: [1, 0] },
        ],
      },
    },
    row({ width: 2, height: 2 }, [icon('food', 40, { name: '粽子', pivot: [0.5, 0.5], pin: { left: -20, top: -20 } })]),
  ),

  组件_龙舟_right: boat('right'),
  组件_龙舟_down: boat('down'),
  组件_龙舟_left: boat('left'),
  组件_龙舟_up: boat('up'),

  /** The whole map, with the water around it. */
  组件_龙舟_雷达: column({ width: 640, height: 1136, pad: 12 }, [
    notch(),
    row({ skin: 'panel.parchment', pad: 14, self: 'start' }, [
      part(
        '组件_雷达',
        row(MAP, [
          rectangle('', { line: 4, lineColor: 'link', corner: 6, pin: 0 }),
          icon('castle', 30, { pin: {} }),
          part('范围', row({ width: 14, height: 14 }, [rectangle('', { line: 3, lineColor: 'bad', corner: 6, pin: -9 })]), {
            pin: { left: 0, top: 0 },
          }),
        ]),
      ),
    ]),
  ]),
};
