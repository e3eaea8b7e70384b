import type { Goods } from '../../script/ref/rows/goods';
import type { List } from '../../uikit';

type Kind = Pick<Goods, 'refId'>;

/** What can be won or gathered, without amounts. */
export const showRewards = (list: List<'ui://common/组件_通用_物品'>, rewards: readonly Kind[] = []): void =>
  list.initVirtualList(list, (_, cell, { refId }: Kind) => cell.updateByRefId(refId))(rewards);
