import { button, icon, popup, row, text } from '../blocks';

export default {
  组件_主UI_开启行军队列: popup('开启行军队列', {}, [
    row({ along: 'center' }, [icon('march', 96)]),
    text('文本_内容', 'body', '', { wrap: true, align: 'center' }),
    row({ along: 'center' }, [button('按钮_去看看', 'primary', '去看看')]),
  ]),
};
