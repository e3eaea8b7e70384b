import { button, column, goods, heroStars, heroTab, progress, row, text } from '../blocks';

export default {
  组件_英雄_升星分页: heroTab(
    [
      column({ gap: 8, across: 'center' }, [
        heroStars(56),
        row({ gap: 10 }, [text('文本_星级', 'heading'), text('文本_星阶', 'heading', '', { ink: 'inkSoft' })]),
        progress('进度条_星等级', 'marigold', { title: 'valueAndMax', max: 5, width: 420 }),
      ]),
      row({ skin: 'card.normal', gap: 14 }, [
        goods('组件_通用_物品1', 88),
        column({ grow: 1, gap: 2 }, [
          text('', 'note', '英雄碎片', { ink: 'inkSoft' }),
          text('文本_碎片消耗', 'heading', '{value}/{max}'),
        ]),
        column({ gap: 8 }, [
          button('按钮_来源', 'small', '来源', { width: 150 }),
          button('按钮_兑换', 'small', '兑换', { width: 150 }),
        ]),
      ]),
      row({ along: 'center' }, [button('按钮_一键升星', 'secondary', '一键升阶', { greys: true, width: 260 })]),
    ],
    [button('按钮_升星', 'primary', '升一阶', { sign: 'favourite', grow: 1, greys: true })],
  ),
};
