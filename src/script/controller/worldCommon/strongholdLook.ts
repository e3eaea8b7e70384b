import { Game } from '../../Game';
import type { WorldType } from '../../ref/rows/world';

/** Keys of world types by the kinds of strongholds. All others look like the usual one. */
const LOOKS = new Map([
  [1, 'major_city_tower'],
  [2, 'major_city_hold'],
  [4, 'major_city_citadel'],
]);

/** As what the stronghold of a zone is drawn, whole or while it is rebuilt. */
export function strongholdLook(worldZoneId: number, isRuin = false): WorldType | undefined {
  const { RefWorldTypeKey, RefWorldZone } = Game.RefMgr;
  const key = LOOKS.get(RefWorldZone.getData(worldZoneId, false)?.majorCityType ?? 0) ?? 'major_city';
  return RefWorldTypeKey.getData(isRuin ? `${key}_building` : key);
}
