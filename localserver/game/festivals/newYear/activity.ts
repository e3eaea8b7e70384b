/*
 * Sets up the New Year activity and its gifts for time in the game. Each player has a record for
 * the day with its starting time and the gifts already claimed. Entering tells the client how many
 * seconds have passed since that start, and a claim checks the same clock before it grants
 * anything. Whatever changes in the record goes through one function, which also sends it.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { CmdActivityNewYear2021Extend } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import type { Activity } from '../../activities';
import { daily } from '../../daily';
import { grant } from '../../goods';
import { keyed, Refusal } from '../../requests';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
import { NEW_YEAR, packets, shop, tables, texts } from './trade';

interface Day extends CmdActivityNewYear2021Extend {
  /** Time counts from the first entry on. */
  readonly begun: number;
}

const today = daily<Day>(() => ({ begun: now(), onlineTime: 0, tlRefId: [] }));
/**
 * Seconds since the day's start, whether or not the player stayed in between. After 130 seconds
 * the gift for 120 can be claimed, the one for 600 can't.
 */
const online = (store: Store): number => now() - today(store).begun;

export const activity: Activity = {
  id: NEW_YEAR,
  type: CmdActivityTypeEnum.new_year_2021,
  name: '欢庆元旦',
  // From 25 December to 7 January
  isOn: (date) => (date.getUTCMonth() === 11 ? date.getUTCDate() >= 25 : !date.getUTCMonth() && date.getUTCDate() <= 7),
  tables,
  texts,
  sell: shop.sell,
  // Clients go on counting from their entry
  enter: (store) => tell(store, { onlineTime: online(store) }),
};

function tell(store: Store, changes: Partial<CmdActivityNewYear2021Extend>): void {
  // `Object.assign` changes the day's record itself and returns it, so one step both keeps the
  // changes and passes on the whole record.
  store.put('CmdActivitySimple', store.extend('CmdActivityNewYear2021Extend', Object.assign(today(store), changes)), activity.id);
}

export function claimPacket(store: Store, refId: number): GoodsList {
  const { tlRefId } = today(store);
  const packet = packets.find(({ id }) => id === refId);
  // An unknown gift, one claimed before and a festival that is over get the same refusal. Both
  // refusals come before the grant, so a refused claim changes nothing.
  if (!packet || tlRefId.includes(refId) || !isRunning(store, activity.id)) throw new Refusal(keyed('no_such'));
  if (packet.time > online(store)) throw new Refusal(keyed('too_early'));
  grant(store, packet.reward);
  tell(store, { tlRefId: [...tlRefId, refId] });
  return packet.reward;
}
