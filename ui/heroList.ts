import { badge, button, column, footer, fullScreen, list, popup, row, tabBoard, text } from './blocks';
import type { ListOptions } from './blocks';

/** Cards stand four in a line; marks reach over their edges. */
const CARDS: ListOptions = { columns: 4, cell: [141, 235], gap: 9, lineGap: 12, pad: [4, 10] };

export default {
  组件_英雄_英雄列表: fullScreen('英雄', [
    tabBoard([list('list', 'ui://common/组件_英雄列表_头像', { ...CARDS, grow: 1 })]),
    footer(
      [
        text('文本_数量', 'label', '{num=0}/{max=30}位英雄', { grow: 1 }),
        row({ width: 284 }, [button('按钮_确定', 'primary', '招募英雄', { sign: 'recruit', grow: 1 }), badge()]),
      ],
      { height: 106 },
    ),
  ]),

  组件_英雄_选择英雄: popup('选择英雄', { width: 600 }, [
    column([
      list('list', 'ui://common/组件_英雄列表_头像', {
        ...CARDS,
        cell: [126, 210],
        maxHeight: 680,
        tall: true,
        scroll: 'vertical',
      }),
    ]),
  ]),
};
