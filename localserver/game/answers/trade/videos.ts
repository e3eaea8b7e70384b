import type { AdvertType } from '../../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Offer } from '../../../../src/script/ref/rows/shop';
import type { BaseMassOpen } from '../../../../src/script/ref/rows/town';
import { rowsOf } from '../../../tables';
import { soldiers } from '../../city/buildings';
import { limits, shaken } from '../../city/taxes';
import { goldAMinute } from '../../city/work';
import { lasting } from '../../daily';
import { GOLD, grant, reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { countVideo, tellVideos } from '../../trade/videos';
import { boughtToday } from './shop';

/** Minutes of the dwellings' work that a video brings. */
const MINUTES = 40;

const offer = rowsOf<Offer & { key: string }>('shopDiamond').find(({ key }) => key === 'shop_gold')!;
const diamonds = rowsOf<AdvertType>('advertType').find(({ key }) => key === 'reward_diamond')!;

/** Who comes for a video when a soldier's level is reached for the first time, by that soldier. */
const followers = new Map(rowsOf<{ id: number; rewards: GoodsList }>('soldierComposeAdvert').map((row) => [row.id, row.rewards]));
/** Who was taken captive with a plot of land, by the plot. */
const captives = new Map(
  (['baseMassOpen', 'baseMassOpenAirForce'] as const)
    .flatMap((table) => rowsOf<BaseMassOpen>(table))
    .map(({ advertReward, openMassId }) => [openMassId, advertReward]),
);
/** Kinds of soldiers and plots whose rewards have come already. */
const rewarded = lasting(() => new Set<number>());

function giveOnce(store: Store, id: number, rewards: GoodsList | undefined): ReturnType<typeof reward> {
  if (!rewards?.length || rewarded(store).has(id)) throw new Refusal(keyed('no_such'));
  rewarded(store).add(id);
  return reward(store, rewards);
}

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
    return reward(store, [{ refId: GOLD, number: MINUTES * goldAMinute(store) }]);
  },

  CmdAdvertAddTimesReqMsg({ type }, { store }) {
    if (type !== diamonds.type) throw new Refusal(keyed('no_such'));
    grant(store, countVideo(store, 'reward_diamond').reward);
    return {};
  },

  CmdAdvertComposeSoilderReqMsg({ refId }, { store }) {
    const { level = 0, type } = soldiers.get(refId) ?? {};
    const reached = store.get('CmdBase')?.tlCmdSoldierTypeLevel.find((each) => each.type === type)?.maxLevel ?? 0;
    return giveOnce(store, refId, level > reached ? undefined : followers.get(refId));
  },

  CmdAdvertOpenBassReqMsg({ bassId }, { store }) {
    const isOpen = store.get('CmdBase')?.tlOpenMassId.includes(bassId);
    return giveOnce(store, bassId, isOpen ? captives.get(bassId) : undefined);
  },
};
