import { column, icon, loader, notch, pages, part, round, row, sign, skin, tapArea, text, view } from '../blocks';

const 纸 = pages('纸', 'yes', 'no');
const 底 = pages('底', 'no', 'yes');
const 通用背景 = pages('通用背景', 'no', 'yes');
const 显示 = pages('显示', 'no', 'yes');
/** Hosts that put buttons of their own over the right corner: none, two kinds. */
const 位置 = pages('位置', '0', '1', '2');
const 添加 = pages('添加', 'yes', 'no');

const BANNER = { left: 80, right: 80, top: -28 };

export default {
  // Taps on the paper must not reach what lies behind it
  组件_通用_弹窗: view(
    { opaque: true },
    column({ width: 540, height: 360 }, [
      tapArea('组件_通用_浮动界面标识', { width: 0, height: 0, pin: {} }),
      part(
        '组件_通用_弹窗',
        column([
          skin('', 'panel.popup', { pin: 0 }),
          skin('', 'panel.banner', { height: 72, pin: BANNER }),
          part('按钮_关闭', row({ press: 'button.close' }, []), { pin: { right: -12, top: -22 } }),
          part('按钮_标题帮助', row({ press: 'button.help' }, []), { pin: { left: -12, top: -22 }, hidden: true }),
        ]),
        { pin: 0 },
      ),
      row({ on: 'panel.banner', height: 64, pad: [44, 0], along: 'center', pin: BANNER }, [text('title', 'title', '提示')]),
    ]),
  ),

  模板_通用_全屏弹窗: column({ width: 640, height: 1136 }, [
    skin('', 'panel.screen', { pin: 0, shown: 纸('yes') }),
    loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/parchment', shown: 通用背景('yes') }),
    tapArea('组件_通用_全屏界面标识', { width: 0, height: 0, pin: {} }),
    column({ skin: 'panel.titleBar', pad: 0 }, [
      notch(),
      row({ height: 76, pad: [12, 0], gap: 4 }, [
        row({ width: 60, height: 60 }, [
          // Some hosts hide the close button, the way back stays
          round('按钮_返回', 'left', { pin: {} }),
          round('按钮_关闭', 'left', { pin: {} }),
        ]),
        row({ grow: 1, pad: [0, 10, 0, 0], along: 'center', self: 'start' }, [
          row({ skin: 'panel.banner', grow: 1, maxWidth: 380, height: 76, along: 'center' }, [
            // A title that is a picture
            loader('icon', undefined, { maxHeight: 56 }),
            text('title', 'title'),
          ]),
        ]),
        row({ minWidth: 60, gap: 8, along: 'end' }, [
          part('按钮_标题帮助', row({ press: 'button.help' }, []), { hidden: true }),
          part(
            '组件_全屏弹窗标题栏_钻石',
            row(
              {
                when: [
                  [位置('1'), { pad: [0, 0, 170, 0] }],
                  [位置('2'), { pad: [0, 0, 120, 0] }],
                ],
              },
              [
                row({ pad: [14, 0, 0, 0], shown: 显示('yes') }, [
                  row({ skin: 'pill', minWidth: 130, height: 36, pad: [28, 0, 12, 0], gap: 4, along: 'end' }, [
                    icon('diamond', 38, { pin: { left: -14 } }),
                    text('文本_剩余钻石', 'number'),
                    row({ width: 28, height: 28, shown: 添加('yes') }, [sign('按钮_添加', 'plus', { pin: {} })]),
                  ]),
                ]),
              ],
            ),
          ),
        ]),
      ]),
    ]),
    // For pages that bring no board of their own
    column({ grow: 1, pad: [8, 75, 8, 8], shown: 底('yes') }, [skin('', 'panel.board', { grow: 1 })]),
  ]),
};
