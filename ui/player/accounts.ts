/*
 * Two popups with a column of account buttons, one for binding and one for switching. Both columns
 * sit in a part named 'list', and switching has one more button, 按钮_切换游客.
 */
import { button, column, part, popup } from '../blocks';
import type { Piece } from '../blocks';

/**
 * Keeps the name as a literal type, so the resulting piece still knows which button it holds.
 */
const way = <N extends string>(name: N, words: string): Piece<N> => button(name, 'secondary', words, { width: 380, greys: true });

export default {
  组件_角色_账号绑定: popup('绑定账号', { width: 540 }, [
    part(
      'list',
      column({ gap: 12, across: 'center' }, [
        way('按钮_绑定Email', '邮箱'),
        way('按钮_绑定Google', 'Google'),
        way('按钮_绑定Facebook', 'Facebook'),
        way('按钮_绑定Apple', 'Apple'),
        way('按钮_绑定GameCenter', 'GameCenter'),
      ]),
    ),
  ]),
  组件_角色_账号切换: popup('切换账号', { width: 540 }, [
    part(
      'list',
      column({ gap: 12, across: 'center' }, [
        way('按钮_切换Email', '邮箱'),
        way('按钮_切换Google', 'Google'),
        way('按钮_切换Facebook', 'Facebook'),
        way('按钮_切换Apple', 'Apple'),
        way('按钮_切换GameCenter', 'GameCenter'),
        way('按钮_切换游客', '游客'),
      ]),
    ),
  ]),
};
