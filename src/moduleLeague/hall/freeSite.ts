import type { World } from '../../moduleWorld/world/World';
import { footprint } from '../../script/controller/worldCommon/footprint';
import { Game } from '../../script/Game';

interface Cell {
  readonly x: number;
  readonly y: number;
}

/** Cells along each side of a fort. */
const SIZE = 2;
/** Rows to each side in which a place is looked for; a column is as wide as two of them. */
const SEARCH = 24;

/** The place for a fort that is nearest to a cell, as far as the player sees the land; the cell itself if there is none. */
export function freeSite({ tileMap }: World, from: Cell): Cell {
  const { ModelLeagueZoneInfo, ModelWorldItem } = Game.ModelMgr;
  const range = Game.RefMgr.RefLeagueConfig.setting('leagueZoneCoverRange') ?? SIZE;
  const margin = Math.floor((range - SIZE) / 2);
  const isFree = ({ x, y }: Cell): boolean =>
    footprint(x, y, SIZE).every(({ gx, gy }) => !tileMap.isBlock(gx, gy) && !ModelWorldItem.getWorldItemByRange(gx, gy)) &&
    footprint(x, y - 2 * margin, range).every(({ gx, gy }) => !ModelLeagueZoneInfo.getLeagueByPos(gx, gy));
  const distance = ({ x, y }: Cell): number => {
    // Every second row lies half a cell further right
    const across = 2 * (x - from.x) + (y & 1) - (from.y & 1);
    return across ** 2 + (y - from.y) ** 2;
  };
  const cells: Cell[] = [];
  for (let y = from.y - SEARCH; y <= from.y + SEARCH; y++)
    for (let x = from.x - SEARCH / 2; x <= from.x + SEARCH / 2; x++) cells.push({ x, y });
  return cells.sort((a, b) => distance(a) - distance(b)).find(isFree) ?? from;
}
