import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdRechargeBargainRecommendGift } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { RechargeBargainGift } from '../../script/ref/rows/payment';
import { sortBy } from '../../script/utils/sortBy';

export interface Ware {
  readonly pack: RechargeBargainGift;
  /** What the player has bought of it; without that it is sold out. */
  readonly gift?: CmdRechargeBargainRecommendGift;
}

export const giftsOnOffer = (): readonly CmdRechargeBargainRecommendGift[] =>
  GameCacheMgr.instance.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];

export const packOf = (id: number): RechargeBargainGift | undefined => Game.RefMgr.RefRechargeBargainGift.getData(id, false);

const isDaily = ({ recommend, show }: RechargeBargainGift): boolean => show !== 0 && recommend === 0;

/** The packs of the day, and the last one of each kind of which nothing is left. */
export function assortment(): Ware[] {
  const wares: Ware[] = giftsOnOffer().flatMap((gift) => {
    const pack = packOf(gift.refId);
    return pack && isDaily(pack) && gift.buyTimes < pack.times ? [{ pack, gift }] : [];
  });
  const kinds = new Set(wares.map(({ pack }) => pack.recommendType));
  const rows = Game.RefMgr.RefRechargeBargainGift.getTlRef()
    .map(({ data }) => data)
    .filter(isDaily);
  for (const [i, pack] of rows.entries()) {
    // The rows of a kind follow each other
    if (kinds.has(pack.recommendType) || rows[i + 1]?.recommendType === pack.recommendType) continue;
    kinds.add(pack.recommendType);
    wares.push({ pack });
  }
  return sortBy(wares, ({ gift, pack }) => [gift ? 0 : 1, pack.order]);
}
