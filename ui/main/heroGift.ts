import { button, contents, countdown, offered, pages, row, text, use } from '../blocks';

const 显示倒计时 = pages('显示倒计时', '否', '是');

export default {
  组件_主UI_英雄礼包: offered(
    use('组件_英雄半身像', 'ui://common/组件_通用_英雄半身像', { width: 297, height: 400 }),
    '英雄礼包',
    [
      row({ along: 'center' }, [text('文本_标题', 'heading')]),
      row({ along: 'center', shown: 显示倒计时('是') }, [countdown()]),
      contents('list'),
      row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 280 })]),
    ],
  ),
};
