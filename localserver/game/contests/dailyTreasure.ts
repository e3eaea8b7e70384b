import type { CmdPlayerActivityDailyTreasure } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf } from '../calendar';
import { daily } from '../daily';
import { payDiamonds } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { doneOn } from '../tasks/deeds';

interface Chest {
  readonly id: number;
  readonly keyConsume: number;
  readonly diamondConsume: number;
  readonly reward: GoodsList;
}

const chests = rowsOf<Chest>('dailyTreasure');
const { rewardKeyLimitDaily: mostKeys } = settingsIn<{ rewardKeyLimitDaily: number }>('dailyTreasureConfig');

/** Of `rewardMethod`. */
const [KEYS, DIAMONDS] = [1, 2];

/** The day begins at midnight, as players are told. */
const today = daily(() => ({ id: 0, used: 0, helpers: [] as string[] }), 0);

/** Each monster that a player beats on the map has one, and each friend who helps, up to so many a day. */
export function chestsToday(store: Store): CmdPlayerActivityDailyTreasure {
  const { helpers, id, used } = today(store);
  const found = Math.min(mostKeys, helpers.length + (doneOn(store, dayOf(now())).get('jungle_win') ?? 0));
  return { id, keyNum: found - used };
}

/** Somebody brings a key, once a day. Answers whether he did. */
export function bringKey(store: Store, id: string): boolean {
  const { helpers } = today(store);
  if (helpers.includes(id)) return false;
  helpers.push(id);
  return true;
}

const nextChest = (store: Store): Chest | undefined => chests.find(({ id }) => id === today(store).id + 1);

export const canOpenChest = (store: Store): boolean => (nextChest(store)?.keyConsume ?? Infinity) <= chestsToday(store).keyNum;

/** They are opened one after the other. */
export function openChest(store: Store, method: number): GoodsList {
  const chest = nextChest(store);
  if (!chest) throw new Refusal(keyed('limit_today'));
  const hasPrice = method === KEYS || (method === DIAMONDS && chest.diamondConsume > 0);
  if (!hasPrice || (method === KEYS && !canOpenChest(store))) throw new Refusal(keyed('no_such'));
  if (method === DIAMONDS) payDiamonds(store, chest.diamondConsume);
  else today(store).used += chest.keyConsume;
  today(store).id = chest.id;
  return chest.reward;
}
