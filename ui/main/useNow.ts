/*
 * Builds a popup that shows one item beside its wrapping description, with a single button below
 * to use it.
 */
import { button, goods, popup, row, text } from '../blocks';

export default {
  组件_主UI_立刻使用: popup('提示', { gap: 28 }, [
    row({ gap: 20 }, [goods('组件_通用_物品', 104), text('文本_描述', 'body', '', { wrap: true, grow: 1 })]),
    row({ along: 'center' }, [button('按钮_使用', 'primary', '使用', { width: 226 })]),
  ]),
};
