import { button, column, goods, popup, row, text } from '../blocks';

export default {
  组件_免费钻石: popup('赠送钻石', {}, [
    row({ skin: 'card.normal', gap: 18 }, [
      goods('组件_钻石奖励', 104),
      column({ grow: 1, gap: 4 }, [
        text('', 'label', '看完一段视频，钻石就归你。', { wrap: true }),
        text('文本_限制', 'note', '', { ink: 'inkSoft' }),
      ]),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '观看', { sign: 'adVideo', width: 226 })]),
  ]),
};
