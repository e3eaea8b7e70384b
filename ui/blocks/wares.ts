import { column, icon, list, pages, part, row, text, use } from '../language';
import type { Piece, Pieces, ViewAddress } from '../language';
import { tabPage } from './frames';
import { goods } from './goods';

const 次数限制 = pages('次数限制', '否', '是');
const 折扣 = pages('折扣', '否', '是');
const VIP限制 = pages('VIP限制', '否', '是');

/** A tab of the shop with what is sold for the player's own goods. `item` is the address of its `wareCard`, `above` stands over them. */
export const wareShop = <N extends string = never>(item: ViewAddress, above: Pieces<N> = []) =>
  tabPage<N | 'list'>(
    [...above, list('list', item, { grow: 1, columns: 3, gap: 10, lineGap: 10, pad: [4, 10], along: 'stretch' })],
    { under: '图标分页' },
  );

/** Price and purchases that are left today, or what the player must have reached first: `needs` has `{lv}` for it. */
export const wareCard = (
  needs: string,
): Piece<'文本_名字' | '组件_通用_物品' | '文本_次数' | '组件_价格' | '文本_VIP等级' | '文本_折扣'> =>
  column({ press: 'card', gap: 6, across: 'center' }, [
    text('文本_名字', 'note', '', { align: 'center', wrap: true, height: 50 }),
    row([
      goods(),
      row({ skin: 'badge.count', pad: [10, 3], pin: { right: -34, top: -8 }, shown: 折扣('是') }, [text('文本_折扣', 'note')]),
    ]),
    text('文本_次数', 'note', '今日剩余：{count}', { ink: 'inkSoft', shown: 次数限制('是'), keep: true }),
    part(
      '组件_价格',
      row({ skin: 'button.smallPrimary.normal', width: 160, height: 52, gap: 6, along: 'center' }, [
        use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 32, height: 32 }),
        text('title', 'number'),
      ]),
      { shown: VIP限制('否') },
    ),
    row({ height: 52, gap: 6, shown: VIP限制('是') }, [icon('lock', 32), text('文本_VIP等级', 'note', needs)]),
  ]);
