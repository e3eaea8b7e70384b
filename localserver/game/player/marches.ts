import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { hasToken } from '../tasks/passes';
import { ofMonthCard } from '../trade/cards';
import { effectOf } from './support';

/** Armies that a player can have on the map at once from the start. */
const QUEUES = 1;

const extra = rowsOf<{ key: string; type: number; subType: number }>('buffSubType').find(({ key }) => key === 'march_queue')!;
const buffKey = `${extra.type}_${extra.subType}`;

/** Counts them anew, with those that a buff, the month card, the season pass, research and looks bring. */
export function countQueues(store: Store): void {
  const buff = store.get('CmdBuff', buffKey);
  const isMore = !!buff && buff.endTime > now();
  // As long as it is there, the client offers no other
  if (buff && !isMore) store.remove('CmdBuff', { buffKey }, buffKey);
  const bought = Number(hasToken(store)) + ofMonthCard(store, 2, 3);
  const maxQueue = QUEUES + Number(isMore) + bought + effectOf(store, 2, 3);
  if (maxQueue !== store.get('CmdMarchQueue')?.maxQueue) store.put('CmdMarchQueue', { maxQueue });
}

/** One more army can march for so many seconds. */
export function allowMarch(store: Store, seconds: number): void {
  const since = Math.max(now(), store.get('CmdBuff', buffKey)?.endTime ?? 0);
  store.put('CmdBuff', { buffKey, type: extra.type, subType: extra.subType, endTime: since + seconds, effect: [] }, buffKey);
  countQueues(store);
}
