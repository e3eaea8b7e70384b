/*
 * Lays out the popup for a player waiting to enter a full server. Place and time have names and
 * start as a dash, while the captions have empty names and fixed words.
 */
import { button, column, icon, popup, row, text } from '../blocks';

export default {
  组件_服务器排队: popup('排队中', { gap: 24 }, [
    row({ gap: 20 }, [
      icon('time', 84),
      column({ grow: 1, gap: 8 }, [
        row({ gap: 10 }, [
          text('', 'body', '你的排位', { ink: 'inkSoft', width: 150 }),
          text('文本_序号', 'heading', '-', { grow: 1 }),
        ]),
        row({ gap: 10 }, [
          text('', 'body', '预计等待', { ink: 'inkSoft', width: 150 }),
          text('文本_时间', 'label', '-', { grow: 1 }),
        ]),
      ]),
    ]),
    text('', 'note', '轮到你时会自动进入游戏。', { ink: 'inkSoft', wrap: true }),
    row({ along: 'center' }, [button('按钮_选服', 'secondary', '选择其他服务器', { minWidth: 260 })]),
  ]),
};
