import { Game } from '../../Game';
import type { WorldType } from '../../ref/rows/world';

/** Keys of world types by the kinds of strongholds. All others look like the usual one, and so do these where they have no rows. */
const LOOKS = new Map([
  [1, 'major_city_tower'],
  [2, 'major_city_hold'],
  [4, 'major_city_citadel'],
]);

/** As what the stronghold of a zone is drawn, whole or while it is rebuilt. */
export function strongholdLook(worldZoneId: number, isRuin = false): WorldType | undefined {
  const { RefWorldTypeKey, RefWorldZone } = Game.RefMgr;
  const own = LOOKS.get(RefWorldZone.getData(worldZoneId, false)?.majorCityType ?? 0);
  const rowOf = (key: string, report?: boolean): WorldType | undefined =>
    RefWorldTypeKey.getData(isRuin ? `${key}_building` : key, report);
  return (own && rowOf(own, false)) || rowOf('major_city');
}
