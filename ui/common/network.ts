import { button, pages, popup, row, text } from '../blocks';

const 状态 = pages('状态', '重连', '连接中');

export default {
  组件_网络异常提示: popup('网络异常', { gap: 28 }, [
    text('', 'label', '与服务器的连接已断开。', { wrap: true, shown: 状态('重连') }),
    text('', 'label', '正在重新连接，请稍等。', { wrap: true, shown: 状态('连接中') }),
    row({ height: 74, along: 'center' }, [
      button('按钮_确定', 'primary', '重连', { width: 226, shown: 状态('重连') }),
      button('按钮_连接中', 'secondary', '连接中...', { width: 226, shown: 状态('连接中') }),
    ]),
  ]),
  组件_新版本提示: popup('新版本', { gap: 28 }, [
    text('', 'label', '游戏已更新，请重新加载。', { wrap: true }),
    row({ along: 'center' }, [button('按钮_更新', 'primary', '重新加载', { width: 226 })]),
  ]),
};
