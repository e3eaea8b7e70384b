import { goods, list, noTask, pages, row, tabPage, taskRow, text } from './blocks';

export default {
  组件_任务_主线任务: tabPage([
    row({ grow: 1 }, [
      list('列表_任务', 'ui://taskMain/组件_任务_主线任务行', { grow: 1, self: 'stretch', gap: 8 }),
      noTask('更多支线任务敬请期待'),
    ]),
  ]),
  组件_任务_主线任务行: taskRow(pages('任务状态', '未完成', '已完成', '已领取'), {
    words: '文本_任务要求',
    picture: '装载器_奖励',
    gain: [row({ gap: 8 }, [goods('组件_奖励', 64), text('文本_奖励数量', 'number')])],
    tap: '按钮_点击',
  }),
};
