import { chooser, column, goods, pages, popup, priceButton, row, text, use } from '../blocks';

const 消耗钻石 = pages('消耗钻石', '否', '是');

export default {
  组件_通用_购买: popup('购买', { width: 540 }, [
    row({ skin: 'panel.parchment', gap: 16 }, [
      goods(),
      column({ grow: 1, gap: 6 }, [
        text('文本_名字', 'heading', '', { wrap: true }),
        text('文本_单价', 'body', '单价：{count}'),
        text('文本_总价', 'body', '总价：{count}'),
      ]),
    ]),
    chooser(),
    row({ along: 'center' }, [priceButton('按钮_确定', 'primary', '购买', { minWidth: 260 })]),
    row({ gap: 6, along: 'center', shown: 消耗钻石('是') }, [
      text('', 'note', '拥有', { ink: 'inkSoft' }),
      use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 28, height: 28 }),
      text('文本_剩余钻石', 'note'),
    ]),
  ]),
};
