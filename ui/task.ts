import { button, heap, popup, row } from './blocks';

export default {
  组件_任务_查看奖励: popup('查看奖励', { gap: 24 }, [
    heap('list'),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
