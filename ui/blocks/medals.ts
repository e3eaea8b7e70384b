import { column, icon, list, part, row, text } from '../language';
import type { Piece, ViewAddress } from '../language';
import { popup } from './frames';
import { chooser, goods } from './goods';
import { countdown } from './signs';

/** Sells for what players have earned, with the time until new goods come. `item` is the address of its `medalCard`. */
export const medalShop = (title: string, item: ViewAddress) =>
  popup(title, { width: 600, height: 900, tall: true }, [
    row({ gap: 10, along: 'between' }, [
      row({ gap: 6 }, [icon('medal', 36), text('文本_贡献', 'heading')]),
      row({ gap: 8 }, [text('', 'note', '刷新倒计时', { ink: 'inkSoft' }), countdown()]),
    ]),
    list('列表_商品列表', item, { grow: 1, columns: 3, gap: 10, lineGap: 10, along: 'stretch' }),
  ]);

export const medalCard = (): Piece<'文本_名称' | '组件_通用_物品' | '文本_剩余数量' | '文本_需要贡献'> =>
  column({ press: 'card', width: 165, gap: 6, across: 'center' }, [
    text('文本_名称', 'note', '', { align: 'center', wrap: true, height: 50 }),
    goods(),
    text('文本_剩余数量', 'note', '', { ink: 'inkSoft' }),
    row({ gap: 6 }, [icon('medal', 28), text('文本_需要贡献', 'label')]),
  ]);

/** Asks how many of them. */
export const medalPurchase = () =>
  popup('购买', { width: 540 }, [
    row({ skin: 'panel.parchment', gap: 16 }, [
      goods(),
      column({ grow: 1, gap: 6 }, [text('文本_名称', 'heading'), text('文本_单价', 'body'), text('文本_总价', 'body')]),
    ]),
    chooser(),
    row({ along: 'center' }, [
      part(
        '按钮_购买',
        row({ press: 'button.primary', height: 74, minWidth: 240, gap: 8, along: 'center' }, [
          text('', 'button', '购买'),
          icon('medal', 36),
          text('文本_价格', 'button'),
        ]),
      ),
    ]),
  ]);
