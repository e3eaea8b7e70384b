import { column, icon, pages, rectangle, row, skin, use, view } from '../blocks';

/** Milliseconds of a tap. */
const DOWN = 260;
const UP = 420;

/** From the edge. */
const TIP = 14;

/** Farther than any screen reaches. */
const FAR = 2000;

const AROUND = {
  上: { pin: { left: -FAR, right: -FAR, top: -FAR }, height: FAR },
  下: { pin: { left: -FAR, right: -FAR, bottom: -FAR }, height: FAR },
  左: { pin: { left: -FAR, top: 0, bottom: 0 }, width: FAR },
  右: { pin: { right: -FAR, top: 0, bottom: 0 }, width: FAR },
};

const 显示手指 = pages('显示手指', '是', '否');
const 方向 = pages('方向', '下', '上');
const 聚焦 = pages('聚焦', '否', '是');

export default {
  // As large as what is to be tapped, with the finger's tip at its edge: words stay legible
  组件_点击: view(
    {
      moves: {
        t0: [
          { of: '手指', ms: DOWN, y: [18, 0], scale: [1.1, 0.95], ease: 'quadIn' },
          { of: '手指', at: DOWN, ms: UP, y: [0, 18], scale: [0.95, 1.1], ease: 'quadOut' },
        ],
        // Somebody has tapped beside it
        t1: [
          { of: '圈', ms: 450, scale: [3, 0.6], alpha: [1, 0.4], ease: 'quadOut' },
          { of: '圈', at: 450, ms: 450, scale: [3, 0.6], alpha: [1, 0.4], ease: 'quadOut' },
          { of: '圈', at: 900, ms: 600, scale: [3, 0.6], alpha: [1, 0], ease: 'quadOut' },
        ],
      },
    },
    column({ width: 96, height: 96 }, [
      // Nothing but what lies between these answers to a tap
      ...(['上', '下', '左', '右'] as const).map((side) =>
        rectangle(side, { fill: 'night', alpha: 0.6, shown: 聚焦('是'), ...AROUND[side] }),
      ),
      rectangle('guide_rect', { line: 6, lineColor: 'brass', corner: 18, pin: -4 }),
      skin('圈', 'light.ring', { width: 150, height: 150, alpha: 0, pin: {} }),
      row({ width: 0, height: 0, pin: { bottom: TIP }, when: [[方向('上'), { pin: { top: TIP } }]] }, [
        icon('finger', 80, { name: '手指', pin: { top: 0 }, pivot: [0.5, 0], shown: 显示手指('是') }),
      ]),
    ]),
  ),
  // Above all, for what the player must do
  组件_新手引导: column({ width: 640, height: 1136 }, [
    use('组件_点击', 'ui://guide/组件_点击', { pin: { left: 0, top: 0 }, hidden: true }),
  ]),
};
