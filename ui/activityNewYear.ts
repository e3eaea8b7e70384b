import { button, column, countdown, eventPage, footer, icon, list, pages, row, text } from './blocks';

const 倒计时 = pages('倒计时', '否', '是');

export default {
  组件_元旦活动_限时兑换: eventPage(
    '元旦活动',
    [
      text('', 'body', '野怪怕鞭炮，见你就丢', { wrap: true, shown: 倒计时('否') }),
      row({ gap: 8, shown: 倒计时('否') }, [
        icon('time', 26),
        column({ grow: 1, gap: 2 }, [
          row({ gap: 8 }, [text('文本_时间1', 'note'), text('文本_时间3', 'note')]),
          row({ gap: 8 }, [text('文本_时间2', 'note'), text('文本_时间4', 'note')]),
        ]),
      ]),
      text('', 'body', '节日已过，兑换即将结束', { wrap: true, shown: 倒计时('是') }),
      row({ shown: 倒计时('是') }, [countdown()]),
    ],
    [list('list', 'ui://common/组件_通用_兑换卡', { grow: 1, columns: 3, gap: 10, lineGap: 10, pad: [2, 6], along: 'stretch' })],
    {
      height: 220,
      help: true,
      below: [footer([button('按钮_前往', 'primary', '去收集鞭炮', { width: 300, greys: true })])],
    },
  ),
};
