import { column, icon, part, row, tapArea, text, view } from './blocks';

export default {
  组件_通用_飘字: view(
    {
      moves: {
        t0: [
          { ms: 200, alpha: [0, 1], y: [30, 0], ease: 'quadOut' },
          { at: 1000, ms: 250, alpha: [1, 0], y: [0, -30], ease: 'quadIn' },
        ],
      },
    },
    row({ skin: 'toast', width: 640, minHeight: 56, along: 'center' }, [
      text('text_msg', 'label', '', { wrap: true, align: 'center' }),
    ]),
  ),
  组件_通用_加载中: view(
    { moves: { t0: [{ of: 'com_loading_ani', play: 'turn', times: -1 }] } },
    column({ width: 640, height: 1136, along: 'center', across: 'center' }, [
      tapArea('按钮_点击', { pin: 0 }),
      part(
        'com_loading_ani',
        view(
          {
            moves: {
              turn: [
                { of: '沙漏', ms: 1500, rotation: [0, 180], ease: 'strongInOut' },
                { of: '沙漏', at: 1500, ms: 1500, rotation: [180, 360], ease: 'strongInOut' },
              ],
            },
          },
          column({ skin: 'tooltip', minWidth: 176, pad: [28, 24, 28, 20], gap: 14, across: 'center' }, [
            row({ skin: 'avatar', width: 104, height: 104, along: 'center' }, [
              icon('time', 68, { name: '沙漏', pivot: [0.5, 0.5] }),
            ]),
            text('', 'label', '加载中...'),
          ]),
        ),
      ),
    ]),
  ),
};
