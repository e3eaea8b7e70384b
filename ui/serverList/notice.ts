/*
 * Lays out the notice popup and its entry. The list refers to the entry by a string, so renaming
 * 组件_公告_内容 means changing both.
 */
import { button, column, list, popup, rich, row } from '../blocks';

export default {
  组件_公告: popup('公告', { width: 580, height: 720, gap: 20 }, [
    column({ skin: 'panel.board', grow: 1, pad: [4, 10] }, [
      list('list', 'ui://serverList/组件_公告_内容', { grow: 1, pad: [14, 6] }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
  组件_公告_内容: column([rich('desc', 'body', '', { wrap: true, on: 'panel.board' })]),
};
