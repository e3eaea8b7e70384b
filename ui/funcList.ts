import { button, column, countdown, fullScreen, list, loader, pages, rewards, row, skin, text } from './blocks';

const 开启 = pages('开启', '否', '是');
const 倒计时 = pages('倒计时', '否', '是');
const 红点 = pages('红点', '否', '是');

export default {
  组件_功能列表: fullScreen('', [
    column({ grow: 1, pad: [18, 14, 18, 12] }, [
      list('list', 'ui://funcList/组件_功能列表_行', { grow: 1, gap: 10, scroll: 'vertical' }),
    ]),
  ]),
  组件_功能列表_行: row(
    { skin: 'card.normal', width: 604, minHeight: 152, gap: 14, when: [[开启('否'), { skin: 'card.disabled' }]] },
    [
      row({ skin: 'panel.well', width: 130, height: 124, along: 'center' }, [loader('bg', [122, 112])]),
      column({ grow: 1, gap: 4 }, [
        text('文本_名字', 'label'),
        text('desc', 'note', '', { ink: 'inkSoft' }),
        text('openDesc', 'note', '', { ink: 'link', shown: 开启('否') }),
        rewards('list', 58),
      ]),
      column({ gap: 8, across: 'center' }, [
        countdown('文本_时间', { shown: 倒计时('是') }),
        row([
          button('按钮_确定', 'small', '前往', { height: 66, when: [[开启('否'), { greyed: true }]] }),
          skin('', 'badge.dot', { pin: { right: -4, top: -6 }, shown: 红点('是') }),
        ]),
      ]),
    ],
  ),
};
