import { button, day, dayTaskRow, heap, list, popup, rewards, row, tabPage, text } from './blocks';

export default {
  组件_任务_每日任务: tabPage([
    day('今日任务'),
    row({ pad: [6, 0], gap: 8 }, [text('', 'note', '免费刷新次数', { ink: 'inkSoft' }), text('文本_刷新次数', 'number')]),
    list('列表_任务', 'ui://task/组件_任务_每日任务行', { grow: 1, gap: 8 }),
  ]),
  组件_任务_每日任务行: dayTaskRow({ 无: 'cell.1', 绿: 'cell.2', 黄: 'cell.5' }, [rewards('奖励列表', 58)]),

  组件_任务_查看奖励: popup('查看奖励', { gap: 24 }, [
    heap('list'),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
