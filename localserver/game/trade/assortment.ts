import type { CmdRechargeBargainRecommendGift } from '../../../src/netProto/messages';
import type { RechargeBargainGift } from '../../../src/script/ref/rows/payment';
import { rowsOf } from '../../tables';
import { beginOfToday } from '../daily';
import type { Store } from '../Store';

const bargains = rowsOf<RechargeBargainGift>('rechargeBargainGift');

/** `type` of packs that are there every day. */
const DAILY = 0;
/** `close` of packs that no window tells of any more. */
export const SEEN = 1;

const offered = bargains.filter(({ recommend, show }) => recommend === 0 && show !== 0);
const kinds = [...new Set(offered.map(({ recommendType }) => recommendType))];
const daily = kinds.map((kind) => offered.filter(({ recommendType }) => recommendType === kind));

export const bargainsOf = (store: Store): readonly CmdRechargeBargainRecommendGift[] =>
  store.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];

/** Offers one pack of each kind for the day: the next one comes when nothing is left of the one before. */
export function renewAssortment(store: Store): void {
  const time = beginOfToday();
  const known = bargainsOf(store);
  const ofToday = new Map(known.filter((gift) => gift.type === DAILY && gift.time === time).map((gift) => [gift.refId, gift]));
  const fresh = daily.flatMap((packs) => {
    const isLeft = ({ id, times }: RechargeBargainGift): boolean => (ofToday.get(id)?.buyTimes ?? 0) < times;
    const next = packs.findIndex(isLeft);
    return packs
      .slice(0, next < 0 ? packs.length : next + 1)
      .map(({ id: refId }) => ofToday.get(refId) ?? { refId, time, buyTimes: 0, close: SEEN, type: DAILY });
  });
  if (fresh.length === ofToday.size && known.every((gift) => gift.type !== DAILY || gift.time === time)) return;
  const others = known.filter(({ type }) => type !== DAILY);
  store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: [...fresh, ...others] });
}
