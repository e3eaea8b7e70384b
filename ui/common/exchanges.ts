import { button, chooser, column, exchangeCard, exchangeRow, goods, icon, popup, row, text } from '../blocks';

export default {
  组件_通用_兑换: exchangeRow(),
  组件_通用_兑换卡: exchangeCard(),
  组件_通用_批量兑换: popup('兑换', { width: 560 }, [
    row({ skin: 'panel.parchment', gap: 24, along: 'center' }, [
      column({ gap: 6, across: 'center' }, [
        goods('组件_通用_物品1', 104),
        row([text('文本_拥有数量', 'label', '', { ink: 'good' }), text('文本_兑换数量', 'label')]),
      ]),
      icon('right', 44),
      column({ width: 200, gap: 6, across: 'center' }, [
        goods('组件_通用_物品2', 104),
        text('文本_名字', 'label', '', { align: 'center', wrap: true }),
      ]),
    ]),
    text('文本_兑换次数', 'note', '', { ink: 'inkSoft', align: 'center' }),
    chooser(),
    row({ along: 'center' }, [button('按钮_兑换', 'primary', '兑换', { width: 240 })]),
  ]),
};
