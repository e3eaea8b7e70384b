import { button, column, goods, icon, list, loader, pages, popup, priceButton, row, skin, text, use, wayRow } from '../blocks';
import type { Piece, ViewAddress } from '../blocks';

const 物品 = pages('物品', '否', '是');
const btnType = pages('btnType', 'go', 'cost');
const 状态 = pages('状态', 'go', 'buy', 'world');

/** What it is about, and how to get it. */
const ways = (way: ViewAddress): Piece =>
  popup('获取途径', { width: 580 }, [
    row({ gap: 18 }, [
      goods('组件_通用_物品', 104, { shown: 物品('是') }),
      column({ grow: 1, gap: 6 }, [
        text('文本_名字', 'heading', '', { shown: 物品('是') }),
        text('文本_描述', 'body', '', { ink: 'inkSoft', wrap: true }),
      ]),
    ]),
    skin('', 'divider', { height: 14 }),
    list('list', way, { gap: 10, maxHeight: 480, scroll: 'vertical' }),
  ]);

export default {
  组件_获取途径: ways('ui://common/组件_获取途径_行'),
  组件_获取途径_行: wayRow([
    button('btn_go', 'small', '前往', { shown: btnType('go') }),
    priceButton('btn_cost', 'smallPrimary', undefined, { shown: btnType('cost') }),
  ]),

  组件_获得途径_属性材料: ways('ui://common/组件_获得途径_属性材料_行'),
  组件_获得途径_属性材料_行: row({ skin: 'card.normal', width: 512, gap: 12 }, [
    row({ width: 68, height: 68, along: 'center' }, [
      loader('icon', 68, { shown: 状态('go') }),
      icon('shop', 68, { shown: 状态('buy') }),
      use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', {
        width: 68,
        height: 68,
        // Fields are wider than their ground
        scale: 0.7,
        pivot: [0.5, 0.5],
        pin: {},
        shown: 状态('world'),
      }),
    ]),
    text('title', 'label', '', { grow: 1 }),
    button('btn', 'small', '前往'),
  ]),
};
