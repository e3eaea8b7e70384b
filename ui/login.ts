/*
 * Lays out the form for signing in or registering, over a loaded background; both buttons share
 * the same two fields.
 */
import { button, column, input, loader, part, row, skin, tapArea, text } from './blocks';

/**
 * Pins both the banner and the row with its title, so they stay together. In a form 540 wide it
 * leaves 332.
 */
const BANNER = { left: 104, right: 104, top: -28 };

/**
 * The empty row pushes the form down: in a centred column, 344 of extra height moves it by 172.
 */
export default {
  组件_登录_注册: column({ width: 640, height: 1136, on: 'panel.dark', along: 'center', across: 'center' }, [
    tapArea('组件_通用_全屏界面标识', { width: 0, height: 0, pin: {} }),
    // The picture of the login scene, whose title ends above the form
    loader('背景', undefined, { pin: 0, fit: 'none' }),
    row({ height: 344 }, []),
    column({ skin: 'panel.popup', width: 540, pad: [36, 68, 36, 44], gap: 10 }, [
      skin('', 'panel.banner', { height: 72, pin: BANNER }),
      row({ on: 'panel.banner', height: 64, pad: [44, 0], along: 'center', pin: BANNER }, [text('', 'title', '我的账号')]),
      part('按钮_返回', row({ press: 'button.close' }, []), { pin: { right: -12, top: -22 } }),
      text('', 'label', '账号'),
      row({ skin: 'field.normal', height: 64 }, [input('文本输入_账号', 'body', '', { grow: 1, maxLength: 64 })]),
      text('', 'label', '密码'),
      row({ skin: 'field.normal', height: 64 }, [input('文本输入_密码', 'body', '', { grow: 1, maxLength: 64, password: true })]),
      row({ pad: [0, 28, 0, 0], gap: 20 }, [
        button('按钮_注册', 'secondary', '注册', { grow: 1 }),
        button('按钮_登录', 'primary', '登录', { grow: 1 }),
      ]),
    ]),
  ]),
};
