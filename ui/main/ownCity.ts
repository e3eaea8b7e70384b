import { column, icon, pages, part, picture, row, text, view } from '../blocks';

const 显示 = pages('显示', '否', '是');

export default {
  组件_主UI_主城距离UI: view(
    { moves: { t0: [{ ms: 250, alpha: [1, 0] }], t1: [{ ms: 250, alpha: [0, 1] }] } },
    column({ width: 640, height: 1136 }, [
      // Its tip points down until code turns it; what lies on it stays upright
      part(
        '组件_距离图标',
        view(
          { moves: { nod: [{ of: '指针', ms: 700, y: [0, 7], ease: 'sineInOut', times: -1, yoyo: true }] }, always: 'nod' },
          row({ width: 92, height: 92 }, [
            picture('main/homePointer', 92, { name: '指针', pin: 0 }),
            part(
              '组件_正立',
              column({ width: 92, height: 92, across: 'center', pad: [0, 16, 0, 0] }, [
                icon('city', 40),
                text('title', 'number', '', { size: 18, on: 'pill' }),
              ]),
              { pin: 0, pivot: [0.5, 0.5] },
            ),
          ]),
        ),
        { pin: {}, pivot: [0.5, 0.5], anchor: true, shown: 显示('是') },
      ),
    ]),
  ),
};
