import type { AdvertType } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Offer } from '../../../src/script/ref/rows/shop';
import { rowsOf } from '../../tables';
import { soldiers } from '../city/buildings';
import { goldAMinute } from '../city/work';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Store } from '../Store';
import { countVideo, tellVideos } from '../videos';
import { limits, shaken } from './cityGold';
import { give } from './items';
import { boughtToday } from './shop';

const GOLD = 12;
/** Minutes of the dwellings' work that a video brings. */
const MINUTES = 40;

const offer = rowsOf<Offer & { key: string }>('shopDiamond').find(({ key }) => key === 'shop_gold')!;
const diamonds = rowsOf<AdvertType>('advertType').find(({ key }) => key === 'reward_diamond')!;

/** Who comes for a video when a soldier's level is reached for the first time, by that soldier. */
const followers = new Map(rowsOf<{ id: number; rewards: GoodsList }>('soldierComposeAdvert').map((row) => [row.id, row.rewards]));
/** Soldiers whose followers have come already. */
const followed = new WeakMap<Store, Set<number>>();

/** What videos earn, and what else the player has done today for gold. */
export const answers: Handlers = {
  CmdPlayerGoldInfoReqMsg(_, { store }) {
    tellVideos(store);
    return {
      ...limits,
      goldProductPerMin: String(goldAMinute(store)),
      buyGoldTimes: boughtToday(store).get(offer.id) ?? 0,
      shakedTimes: shaken(store).hasShakedTimes,
    };
  },

  CmdPlayerGoldWatchAdReqMsg(_, { store }) {
    countVideo(store, 'reward_gold');
    return give(store, 1, () => [{ refId: GOLD, number: MINUTES * goldAMinute(store) }]);
  },

  CmdAdvertAddTimesReqMsg({ type }, { store }) {
    if (type !== diamonds.type) throw new Refusal(keyed('no_such'));
    grant(store, countVideo(store, 'reward_diamond').reward);
    return {};
  },

  CmdAdvertComposeSoilderReqMsg({ refId }, { store }) {
    const { level = 0, type } = soldiers.get(refId) ?? {};
    const reached = store.get('CmdBase')?.tlCmdSoldierTypeLevel.find((each) => each.type === type)?.maxLevel ?? 0;
    const rewards = followers.get(refId);
    const before = followed.get(store) ?? new Set();
    if (!rewards || level > reached || before.has(refId)) throw new Refusal(keyed('no_such'));
    followed.set(store, before.add(refId));
    return give(store, 1, () => rewards);
  },
};
