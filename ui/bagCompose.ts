import { button, column, goods, help, icon, list, pages, popup, present, row, text } from './blocks';

const 合成状态 = pages('合成状态', '成功', '失败');
const tip = pages('tip', '是', '否');
const 合成 = pages('合成', '继续', '关闭');

const 消耗 = pages('消耗', '足够', '不足');

const WIDTH = { width: 236 };

export default {
  组件_万能碎片_合成_提示: present(
    text('文本_提示', 'title'),
    { shines: 合成状态('成功'), below: [text('', 'body', '这次没有返还材料', { shown: tip('否') })] },
    [
      button('按钮_返回', 'secondary', '返回', WIDTH),
      button('按钮_继续合成', 'primary', '继续合成', { ...WIDTH, sign: 'merge', shown: 合成('继续') }),
    ],
  ),

  组件_万能碎片_合成: popup('万能碎片', { width: 540 }, [
    column({ skin: 'panel.well', gap: 12, across: 'center' }, [
      help({ pin: { right: 8, top: 8 } }),
      goods('物品_合成', 124),
      text('文本_成功率', 'label', '成功率{num=60}%'),
    ]),
    row({ along: 'center' }, [icon('up', 44)]),
    list('list', 'ui://bagCompose/组件_万能碎片_材料', { flow: 'row', gap: 16, along: 'center', height: 144, scroll: false }),
    text('', 'note', '失败时会返还一部分材料', { ink: 'inkSoft', align: 'center', wrap: true }),
    row({ along: 'center' }, [button('按钮_合成', 'primary', '合成', { sign: 'merge', width: 240 })]),
  ]),
  组件_万能碎片_材料: column({ gap: 6, across: 'center' }, [
    goods('组件_通用_物品', 104),
    row([
      text('文本_拥有数量', 'label', '', { ink: 'good', when: [[消耗('不足'), { ink: 'bad' }]] }),
      text('文本_兑换数量', 'label'),
    ]),
  ]),
};
