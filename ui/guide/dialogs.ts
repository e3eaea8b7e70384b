/*
 * Lays out what the guide puts on the screen while it speaks: a person with a speech board, an
 * item in flight, and a finger that shows a long press. The person is a component of zero size
 * whose origin is the middle of the feet, so others place it by a single point. Pages mirror the
 * dialogue, and the long press is a chain of timed moves.
 */
import { button, column, icon, loader, pages, part, row, skin, tapArea, text, use, view } from '../blocks';

/**
 * Person and board both react to it and have to move together. With 左 the board spans 640 - 244 -
 * 14 = 382 pixels, with 右 640 - 14 - 230 = 396.
 */
const 位置 = pages('位置', '左', '右');

/** Milliseconds for which something is to be held down. */
const HOLD = 900;

/**
 * The long press runs in sequence: the finger comes down until 200, the ring grows from 200 to 200
 * + 900 = 1100, and then the finger lifts until 1500. Changing HOLD shifts the lifting along with
 * it.
 */
export default {
  // Half a person, on the middle of its lower edge
  组件_新手引导_人物: column({ width: 0, height: 0 }, [
    loader('图片', [520, 700], { pin: { left: -260, bottom: 0 } }),
    part('动画', column({ width: 0, height: 0 }, []), { pin: { left: 0, top: 0 } }),
  ]),
  组件_新手引导_对话: column({ width: 640, height: 1136 }, [
    use('人物', 'ui://guide/组件_新手引导_人物', {
      scale: 0.68,
      touchable: false,
      pin: { left: 132, bottom: 0 },
      when: [[位置('右'), { pin: { right: 132, bottom: 0 } }]],
    }),
    column(
      {
        skin: 'panel.board',
        minHeight: 210,
        pad: [22, 36, 22, 18],
        gap: 10,
        pin: { left: 244, right: 14, bottom: 110 },
        when: [[位置('右'), { pin: { left: 14, right: 230, bottom: 110 } }]],
      },
      [
        text('文本_描述', 'heading', '', { wrap: true, grow: 1 }),
        button('按钮_继续', 'secondary', '继续', { self: 'end', width: 150 }),
        part('组件_标题', row({ skin: 'ribbon.sky', height: 50, minWidth: 150, along: 'center' }, [text('title', 'label')]), {
          pin: { left: 16, top: -26 },
        }),
      ],
    ),
  ]),
  组件_新手引导_物品飞: column({ width: 640, height: 1136 }, [
    use('组件_通用_物品', 'ui://common/组件_通用_物品', { pin: {}, pivot: [0.5, 0.5], anchor: true }),
  ]),
  // Around the place that is to be held down
  组件_新手引导_长按: view(
    {
      moves: {
        t0: [
          { of: '手指', ms: 200, y: [16, 0], ease: 'quadIn' },
          { of: '圈', at: 200, ms: HOLD, scale: [0.3, 1.2], alpha: [1, 0.5], ease: 'linear' },
          { of: '手指', at: 200 + HOLD, ms: 400, y: [0, 16], ease: 'quadOut' },
        ],
      },
    },
    column({ width: 0, height: 0 }, [
      skin('圈', 'light.ring', { width: 130, height: 130, alpha: 0, touchable: false, pin: {}, pivot: [0.5, 0.5] }),
      row({ width: 0, height: 0, pin: {} }, [icon('finger', 80, { name: '手指', touchable: false, pin: { top: 0 } })]),
      tapArea('按钮_长按', { width: 120, height: 120, pin: { left: -60, top: -60 } }),
    ]),
  ),
};
