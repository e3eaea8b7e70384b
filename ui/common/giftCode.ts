import { button, input, popup, row, text } from '../blocks';

export default {
  组件_礼品码: popup('礼品码', { gap: 24 }, [
    text('', 'body', '在这里输入礼品码', { ink: 'inkSoft' }),
    row({ skin: 'field.normal', height: 68 }, [input('文本_礼品码', 'label', '', { grow: 1, maxLength: 40 })]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
