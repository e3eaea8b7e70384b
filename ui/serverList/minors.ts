/*
 * Lays out two popups about play by minors: a form for name and identity number, and a notice with
 * a way out. Both use 按钮_确定, but in the form it confirms and in the notice it reads 退出游戏.
 */
import { button, column, icon, input, popup, row, text } from '../blocks';
import type { Piece } from '../blocks';

/** Two buttons fill the box. */
const WIDTH = 226;

/**
 * The type parameter keeps the exact name of the input in the returned `Piece`. The caption has an
 * empty name, as it is fixed text.
 */
const field = <N extends string>(name: N, words: string, hint: string): Piece<N> =>
  column({ gap: 6 }, [
    text('', 'body', words),
    row({ skin: 'field.normal', height: 62 }, [input(name, 'body', hint, { grow: 1 })]),
  ]);

export default {
  组件_防沉迷: popup('实名认证', { gap: 20 }, [
    text('', 'body', '未完成实名认证时，晚间不能登录，游戏时长受限，也不能充值。', { wrap: true }),
    field('文本_名字', '姓名', '请输入名字'),
    field('文本_身份证', '身份证号', '请输入身份证号'),
    row({ gap: 16, along: 'center' }, [
      button('按钮_跳过认证', 'secondary', '跳过认证', { width: WIDTH }),
      button('按钮_确定', 'primary', '确定', { width: WIDTH }),
    ]),
  ]),

  组件_防沉迷_提示: popup('防沉迷提示', { gap: 28 }, [
    row({ gap: 20 }, [icon('time', 84), text('tip', 'label', '', { wrap: true, grow: 1 })]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_关闭界面', 'secondary', '关闭', { width: WIDTH }),
      button('按钮_确定', 'primary', '退出游戏', { width: WIDTH }),
    ]),
  ]),
};
