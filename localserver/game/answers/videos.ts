import type { AdvertType } from '../../../src/script/ref/rows/activities';
import type { Offer } from '../../../src/script/ref/rows/shop';
import { rowsOf } from '../../tables';
import { goldAMinute } from '../city/work';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import { countVideo, videosToday } from '../videos';
import { limits, shaken } from './cityGold';
import { give } from './items';
import { boughtToday } from './shop';

const GOLD = 12;
/** Minutes of the dwellings' work that a video brings. */
const MINUTES = 40;

const offer = rowsOf<Offer & { key: string }>('shopDiamond').find(({ key }) => key === 'shop_gold')!;
const diamonds = rowsOf<AdvertType>('advertType').find(({ key }) => key === 'reward_diamond')!;

/** Gold and diamonds for videos, and what else the player has done today for gold. */
export const answers: Handlers = {
  CmdPlayerGoldInfoReqMsg(_, { store }) {
    store.put('CmdAdvert', { ...videosToday(store) });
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
};
