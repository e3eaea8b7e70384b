import { column, icon, input, notch, part, rectangle, rich, round, row, tapArea, text, view } from './blocks';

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
      rich('text_msg', 'label', '', { wrap: true, align: 'center' }),
    ]),
  ),
  // Below what the player has, where neither the city nor the map shows anything else
  组件_滚动公告: column({ width: 640, height: 1136, across: 'end', pad: [8, 0] }, [
    notch(),
    row({ height: 97 }, []),
    row({ skin: 'pill', width: 530, height: 36, pad: [12, 0], gap: 8 }, [
      icon('horn', 28),
      part('com_notice', view({ cut: true }, row([rich('desc', 'body', '', { whole: true })])), { width: 470, height: 34 }),
    ]),
  ]),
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

  // For testers without a console. Only its buttons take taps, all others reach the game
  组件_日志: column({ width: 640, height: 1136, on: 'panel.dark' }, [
    rectangle('', { fill: 'night', fillAlpha: 0.7, pin: 0, touchable: false }),
    part('记录', view({ cut: true }, column({ along: 'end' }, [text('msg', 'note', '', { size: 16, wrap: true })])), {
      grow: 1,
      touchable: false,
    }),
    row({ pad: 8, gap: 16, along: 'center' }, [
      round('lookLast', 'left'),
      row({ skin: 'field.normal', width: 90 }, [input('page', 'number', '0', { grow: 1, align: 'center', restrict: '0-9' })]),
      text('', 'number', '/'),
      text('pageAll', 'number', '0'),
      round('lookNext', 'right'),
    ]),
  ]),
};
