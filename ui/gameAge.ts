import { button, column, eras, footer, fullScreen, list, pages, rewards, row, skin, taskRow, text } from './blocks';

const 最高时代 = pages('最高时代', '否', '是');
const 可领取 = pages('可领取', '否', '是');
const 可晋升 = pages('可晋升', '否', '是');

export default {
  组件_时代_时代篇章: fullScreen('', [
    column({ grow: 1, pad: [18, 14, 18, 8], gap: 10 }, [
      column({ skin: 'panel.parchment', pad: [18, 16], gap: 10 }, [
        eras(),
        row({ gap: 12, along: 'center', shown: 最高时代('否') }, [
          text('', 'note', '晋升奖励', { ink: 'inkSoft' }),
          rewards('list2', 74, { width: 320 }),
        ]),
      ]),
      text('文本_提示', 'label', '', { wrap: true, align: 'center', ink: 'inkSoft' }),
      list('list', 'ui://gameAge/组件_时代_任务行', { grow: 1, gap: 8, scroll: 'vertical' }),
    ]),
    footer([
      row({ shown: 可领取('是') }, [
        button('按钮_全部领取', 'claim', '全部领取', { sign: 'gift', width: 260 }),
        skin('', 'badge.dot', { pin: { right: -4, top: -6 } }),
      ]),
      button('按钮_晋升', 'primary', '晋升', { width: 260, when: [[可晋升('否'), { greyed: true }]] }),
    ]),
  ]),
  组件_时代_任务行: taskRow(pages('任务状态', '未完成', '已完成', '已领取'), { words: '文本_任务要求', picture: '装载器_奖励' }),
};
