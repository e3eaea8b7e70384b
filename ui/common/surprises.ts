import { button, column, loader, pages, round, row, sticker, struck, text } from '../blocks';

const 次数限制 = pages('次数限制', '否', '是');
const 买一送一 = pages('买一送一', '否', '是');
const 额外 = pages('额外', '否', '是');
const 折扣 = pages('折扣', '否', '是');

export default {
  /** A pack that is better for some players: with more in it, twice, or cheaper. */
  组件_通用_惊喜礼包: column({ skin: 'card.normal', gap: 6, across: 'center' }, [
    loader('icon', 108),
    text('文本_名字', 'label'),
    text('文本_次数', 'note', '剩余{count=2}次', { ink: 'inkSoft', shown: 次数限制('是'), keep: true }),
    row({ height: 26, shown: 折扣('是') }, [struck('文本_原价')]),
    row({ gap: 8 }, [round('按钮_信息', 'info', { size: 56 }), button('按钮_购买', 'smallPrimary', '', { greys: true })]),
    sticker('文本_赠送', '', { shown: 额外('是') }),
    sticker('', '买一送一', { shown: 买一送一('是') }),
    sticker('文本_折扣', '', { shown: 折扣('是') }),
  ]),
};
