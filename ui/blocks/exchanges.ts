import { column, icon, list, pages, row, text } from '../language';
import type { Piece, ViewAddress } from '../language';
import { button } from './buttons';
import { eventPage } from './events';
import type { EventLook } from './events';
import { goods } from './goods';
import { countdown } from './signs';

const 状态 = pages('状态', '兑换', '不可兑换');
const 消耗 = pages('消耗', '足够', '不足');
const 次数 = pages('次数', '有限', '无限');

type ExchangeParts =
  | '组件_物品_消耗'
  | '组件_物品_奖励'
  | '文本_名字'
  | '文本_条件'
  | '文本_拥有数量'
  | '文本_兑换数量'
  | '按钮_兑换';

/** How much the player has of what it costs. */
const price = () =>
  row([
    text('文本_拥有数量', 'label', '', { ink: 'good', when: [[消耗('不足'), { ink: 'bad' }]] }),
    text('文本_兑换数量', 'label'),
  ]);

const timesLeft = () =>
  row([
    text('文本_条件', 'note', '剩余：{number=3}/{count=5}', { ink: 'inkSoft', shown: 次数('有限') }),
    text('', 'note', '无限制', { ink: 'inkSoft', shown: 次数('无限') }),
  ]);

const exchangeButton = () => button('按钮_兑换', 'smallPrimary', '兑换', { greys: true });

/** What the player gives and what he gets for it, as a row; `showExchange` fills it. */
export const exchangeRow = (): Piece<ExchangeParts> =>
  row({ skin: 'card.normal', gap: 10, when: [[状态('不可兑换'), { skin: 'row.even' }]] }, [
    column({ width: 96, gap: 2, across: 'center' }, [goods('组件_物品_消耗', 76), price()]),
    icon('right', 32),
    goods('组件_物品_奖励', 100),
    column({ grow: 1, gap: 4 }, [text('文本_名字', 'label', '', { wrap: true }), timesLeft()]),
    exchangeButton(),
  ]);

/** The same as a card, for shelves of them. */
export const exchangeCard = (): Piece<ExchangeParts> =>
  column({ skin: 'card.normal', gap: 6, across: 'center', when: [[状态('不可兑换'), { skin: 'row.even' }]] }, [
    text('文本_名字', 'note', '', { align: 'center', wrap: true, height: 50 }),
    goods('组件_物品_奖励', 104),
    timesLeft(),
    row({ gap: 8 }, [goods('组件_物品_消耗', 48), price()]),
    exchangeButton(),
  ]);

interface ExchangePage extends EventLook {
  /** Address of what it lists; a shelf has three of them side by side. */
  item?: ViewAddress;
  columns?: number;
  help?: boolean;
}

/** Exchanges of an activity, with the time that is left for them, and a way to what they cost. */
export const exchangePage = (
  title: string,
  words: string,
  { columns = 1, item = 'ui://common/组件_通用_兑换', ...look }: ExchangePage = {},
) =>
  eventPage(
    title,
    [
      text('', 'body', words, { wrap: true }),
      row({ gap: 16 }, [countdown(), button('按钮_获取兑换券', 'small', '获取更多', { sign: 'plus' })]),
    ],
    [list('list', item, { grow: 1, columns, gap: 10, lineGap: 10, pad: [2, 6], along: 'stretch' })],
    look,
  );
