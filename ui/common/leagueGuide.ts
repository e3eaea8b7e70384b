import { button, column, list, portrait, row, tapArea, text } from '../blocks';

/** Of the bars at the lower end of the city's screen and the gift of a festival, above which it stands. */
const BARS = 372;

export default {
  // Lies over the HUD, of which it leaves all but its card free
  组件_联盟引导: column({ width: 640, height: 1136, pad: [16, 0, 16, BARS], along: 'end' }, [
    row({ skin: 'card.normal', gap: 14 }, [
      portrait('组件_通用_头像', 96),
      column({ grow: 1, gap: 8 }, [
        text('文本_描述', 'label', '', { wrap: true }),
        list('list', 'ui://common/组件_通用_物品', { flow: 'row', cell: 72, gap: 8, height: 72, scroll: false }),
      ]),
      tapArea('卡片', { pin: 0 }),
      button('按钮_加入', 'smallPrimary', '加入'),
    ]),
  ]),
};
