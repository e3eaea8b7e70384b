import { column, loader, mapWord, pages, part, row, sideButton, skin, text, view } from '../blocks';

// What the columns at the edges of the screen are made of, as the tables `mainRightBtn` and `mainLeftBtn` say

const 倒计时 = pages('倒计时', '否', '是');

export default {
  主界面_按钮_通用: sideButton({
    front: [
      // In place of the badge, and no larger than its button
      part('组件_气泡', row({ skin: 'badge.count', pad: [10, 3] }, [text('', 'note', '投票中')]), {
        pin: { right: -14, top: -10 },
        hidden: true,
      }),
    ],
  }),
  主界面_按钮_定时: sideButton({
    front: [mapWord('文本_倒计时', '00:00:00', { shown: 倒计时('是'), pin: { bottom: -8 } })],
  }),
  主界面_按钮_特效: sideButton({
    behind: [loader('特效', 112, { pin: { top: -24 } })],
    front: [loader('前特效', 64, { pin: {} })],
  }),
  // Effects for the third one
  特效_按钮_光芒: view(
    { moves: { t0: [{ of: '芒', ms: 12_000, rotation: [0, 360], ease: 'linear' }] }, always: 't0' },
    column({ width: 112, height: 112 }, [skin('芒', 'rays', { pin: 0, color: 'gold', alpha: 0.9, pivot: [0.5, 0.5] })]),
  ),
  特效_按钮_星光: view(
    {
      moves: {
        t0: [
          { of: '星', ms: 350, scale: [0, 1], rotation: [0, 60], ease: 'sineOut' },
          { of: '星', at: 350, ms: 350, scale: [1, 0], rotation: [60, 120], ease: 'sineIn' },
          { at: 3200, mark: 'pause' },
        ],
      },
      always: 't0',
    },
    column({ width: 64, height: 64 }, [
      skin('星', 'light.star', { pin: { left: 2, top: 2 }, width: 26, height: 26, scale: 0, pivot: [0.5, 0.5] }),
    ]),
  ),
};
