/*
 * Builds the short texts that name maps, checkpoints and their rates. Each function takes
 * undefined and gives an empty string for it, so the result of a lookup can be passed straight in.
 */
import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { Game } from '../../script/Game';
import type { ExpeditionArea, ExpeditionCheckpoint } from '../../script/ref/rows/contests';

type Place = Pick<ExpeditionCheckpoint, 'area' | 'level'>;

/** "3. Misty Pass" */
export const mapName = (area: Pick<ExpeditionArea, 'id' | 'name'> | undefined): string =>
  area ? FW.G_W('{0}.{1}', area.id, area.name) : '';

/** "3-5" */
export const chapterName = (place: Place | undefined): string => (place ? `${place.area}-${place.level}` : '');

/** Both, in the order of the language. */
export function placeName(place: Place | undefined): string {
  const area = place && Game.RefMgr.RefExpeditionArea.getData(place.area);
  // For level 5 of area 3, "Misty Pass", the template gets "Misty Pass" and "3-5"; a translation
  // may swap them.
  return area ? FW.G_W('{0}{1}', area.name, chapterName(place)) : '';
}

/** Medals that an expedition gathers a minute. */
export const rateOf = (checkpoint: Pick<ExpeditionCheckpoint, 'honor'> | undefined): string =>
  checkpoint ? StringUtil.format('{0}/m', checkpoint.honor) : '';
