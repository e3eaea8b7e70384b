import { all, any, button, column, icon, list, pages, picture, popup, progress, row, sticker, text } from './blocks';

const 国王 = pages('国王', 'no', 'yes');

const 类型 = pages('类型', '玩家', '国王');
const 结束 = pages('结束', 'no', 'yes');
const 时段 = pages('icon', '1', '2');
const 结果 = pages('结果', '选', '默认');
const 不可选 = pages('不可选', '无', 'crossServer');
const 选择 = pages('选择', 'no', 'yes');
const 投票 = pages('投票', 'no', 'yes');
const 自己 = pages('自己', '否', '是');

const SKY = 72;

export default {
  组件_活动开战时间: popup('开战时间', { width: 580, height: 900 }, [
    column({ skin: 'panel.dark', gap: 8 }, [
      text('title', 'heading', '{name}何时开战？', { wrap: true }),
      text('', 'note', '全体玩家投票，每人一票。', { wrap: true, shown: 国王('no') }),
      text('', 'note', '由国王决定，其他人拭目以待。', { wrap: true, shown: 国王('yes') }),
      text('desc', 'note', '{name}通常在{time}开始。', { wrap: true }),
      row({ gap: 8 }, [icon('time', 26), text('文本_时间', 'label', '{time=00:00:00}')]),
    ]),
    list('list', 'ui://activityOpen/组件_活动开战时间_项', { grow: 1, gap: 10, pad: [2, 8] }),
  ]),
  组件_活动开战时间_项: row({ skin: 'card.normal', minHeight: 104, gap: 14, when: [[自己('是'), { skin: 'card.selected' }]] }, [
    picture('activityOpen/day', [SKY, SKY], { shown: 时段('1') }),
    picture('activityOpen/night', [SKY, SKY], { shown: 时段('2') }),
    column({ grow: 1, gap: 8 }, [
      text('文本_时间', 'label'),
      progress('组件_进度', 'leaf', { title: 'percent', max: 100, value: 0, shown: 类型('玩家') }),
      text('', 'note', '跨服战期间不可选', { ink: 'bad', wrap: true, shown: 不可选('crossServer') }),
    ]),
    button('按钮_投票', 'smallPrimary', '投票', { shown: all(类型('玩家'), 投票('yes'), 结束('no'), 不可选('无')) }),
    button('按钮_选择', 'smallPrimary', '选择', { shown: all(类型('国王'), 选择('yes'), 结束('no'), 不可选('无')) }),
    icon('check', 48, { shown: all(自己('是'), any(结束('yes'), 投票('no'))) }),
    sticker('', '国王选定', { shown: all(类型('国王'), 结束('yes'), 自己('是'), 结果('选')) }),
    sticker('', '默认时间', { shown: all(类型('国王'), 结束('yes'), 自己('是'), 结果('默认')) }),
  ]),
};
