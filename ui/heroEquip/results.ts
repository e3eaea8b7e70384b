import { button, column, goods, icon, list, overCard, pages, row, text, won } from '../blocks';
import type { Piece } from '../blocks';
import { scrolledLines } from './lines';

const LINE = 'ui://heroEquip/组件_英雄装备_属性行';

const 成功 = pages('成功', 'yes', 'no');
const 空 = pages('空', 'no', 'yes');

const piece = (): Piece<'组件_通用_物品'> => goods('组件_通用_物品', 210, { pin: { left: 215, top: 130 }, pivot: [0.5, 0.8] });
const name = (): Piece<'组件_名字'> => row({ skin: 'panel.dark', pad: [20, 6] }, [text('组件_名字', 'heading')]);

/** What an attempt has come to. */
const title = (success: string, failure: string): Piece =>
  text('', 'title', success, { when: [[成功('no'), { words: failure }]] });

export default {
  组件_英雄装备_制作结果: won(
    { title: text('', 'title', '制作完成！'), figure: piece() },
    [name(), scrolledLines(LINE, 345)],
    [button('按钮_确定', 'primary', '太好了', { width: 280 })],
  ),
  组件_英雄装备_突破结果: won(
    { title: title('突破成功！', '突破失败'), figure: piece(), shines: 成功('yes') },
    [
      name(),
      column({ skin: 'panel.dark', self: 'stretch', shown: 成功('yes') }, [
        list('列表_属性', LINE, { gap: 2, scroll: false, touchable: false }),
      ]),
      column({ gap: 12, across: 'center', shown: 成功('no') }, [
        text('', 'body', '装备完好无损，这些材料还给你：', { ink: 'inkSoft', wrap: true, align: 'center', width: 440 }),
        list('列表_物品', 'ui://common/组件_通用_物品', {
          columns: 4,
          cell: 96,
          gap: 12,
          along: 'center',
          width: 440,
          scroll: false,
        }),
      ]),
    ],
    [button('按钮_确定', 'primary', '确定', { width: 280 })],
  ),
  组件_英雄装备_强化结果: won(
    { title: title('强化成功！', '强化失败'), figure: piece(), shines: 成功('yes') },
    [
      name(),
      column({ skin: 'panel.dark', gap: 8, self: 'stretch', shown: 成功('yes') }, [
        row({ gap: 10, along: 'center' }, [
          text('文本_强化', 'label'),
          text('', 'label', '→', { ink: 'gold' }),
          text('文本_强化新', 'heading'),
        ]),
        list('列表_属性', LINE, { gap: 2, scroll: false, touchable: false }),
      ]),
      column({ gap: 8, across: 'center', shown: 成功('no') }, [
        text('', 'body', '这次经验不会白费，下次更容易成功：', { ink: 'inkSoft', wrap: true, align: 'center', width: 440 }),
        row({ gap: 10 }, [
          text('文本_成功率', 'heading', '{num}%'),
          text('', 'heading', '→'),
          text('文本_成功率新', 'heading', '{num}%', { ink: 'good' }),
        ]),
      ]),
    ],
    [button('按钮_确定', 'primary', '确定', { width: 280 })],
  ),

  // Tells of a material, beside its cell
  组件_获取方式: overCard(
    [
      row({ gap: 12 }, [
        goods('组件_通用_物品', 92),
        column({ grow: 1, gap: 4 }, [text('文本_名字', 'label'), text('文本_数量', 'note', '拥有{num}', { ink: 'inkSoft' })]),
      ]),
      text('文本_内容', 'note', '', { wrap: true }),
      list('list', 'ui://heroEquip/组件_获取方式_要塞', { gap: 6, scroll: false }),
      text('', 'note', '要塞里没有它。', { ink: 'inkSoft', wrap: true, shown: 空('yes') }),
      button('按钮_更多', 'small', '其他途径'),
    ],
    360,
  ),
  组件_获取方式_要塞: row({ press: 'card', minHeight: 60, gap: 10 }, [
    icon('castle', 38),
    text('文本_名字', 'label', '', { grow: 1 }),
    icon('right', 24),
  ]),
};
