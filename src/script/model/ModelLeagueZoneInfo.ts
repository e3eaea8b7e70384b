import { only } from '../../framework/base/only';
import { rangeId } from '../controller/worldCommon/footprint';
import type { WorldItem } from '../controller/worldCommon/WorldItem';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** A league's fort on the map, and its land: ids of cells as `rangeId` makes them. */
export interface Fort {
  readonly gridId: number;
  readonly league: bigint;
  readonly name: string;
  readonly cells: readonly number[];
}

const fortName = (league: bigint, refId: number): string => `${league} ${refId}`;

/** The land of leagues on the map, by the grid ids of their forts. */
export class ModelLeagueZoneInfo extends ModelImpl {
  static override readonly __cname: string = 'ModelLeagueZoneInfo';

  static get instance(): ModelLeagueZoneInfo {
    return only(ModelLeagueZoneInfo);
  }

  private readonly forts = new Map<number, Fort>();
  private readonly byCell = new Map<number, number>();
  private readonly byName = new Map<string, number>();

  onExitGame(): void {
    for (const each of [this.forts, this.byCell, this.byName]) each.clear();
  }

  /** Takes in the land of a fort; other things have none. */
  updateLeagueZoneInfo(item: WorldItem): void {
    const zone = item.getCmdWorldLeagueZoneExtend();
    if (!zone) return;
    const { gridId } = item.getCmdWorldPoint();
    const name = fortName(zone.leagueId, zone.refId);
    const cells = zone.tlCmdWorldLeagueZoneCover.map(({ x, y }) => rangeId(x, y));
    const former = this.forts.get(gridId);
    if (former?.name === name && former.cells.join(' ') === cells.join(' ')) return;
    this.drop(gridId);
    this.forts.set(gridId, { gridId, league: zone.leagueId, name, cells });
    this.byName.set(name, gridId);
    for (const cell of cells) this.byCell.set(cell, gridId);
    Game.dispatchEvent(EventCenterEventType.leagueZoneChange);
  }

  removeLeagueZone(item: WorldItem): void {
    if (this.drop(item.getCmdWorldPoint().gridId)) Game.dispatchEvent(EventCenterEventType.leagueZoneChange);
  }

  private drop(gridId: number): boolean {
    const fort = this.forts.get(gridId);
    if (!fort) return false;
    this.forts.delete(gridId);
    // Another may have taken them over
    if (this.byName.get(fort.name) === gridId) this.byName.delete(fort.name);
    for (const cell of fort.cells) if (this.byCell.get(cell) === gridId) this.byCell.delete(cell);
    return true;
  }

  getForts(): Iterable<Fort> {
    return this.forts.values();
  }

  /** The league that holds a cell. */
  getLeagueByPos(gx: number, gy: number): bigint | undefined {
    const gridId = this.getLeagueZoneGridIdByPos(gx, gy);
    return gridId === undefined ? undefined : this.forts.get(gridId)?.league;
  }

  /** The fort on whose land a cell lies. */
  getLeagueZoneGridIdByPos(gx: number, gy: number): number | undefined {
    return this.byCell.get(rangeId(gx, gy));
  }

  /** A league's fort by its number. */
  getGridIdByLeagueIdRefId(league: bigint, refId: number): number | undefined {
    return this.byName.get(fortName(league, refId));
  }

  /** The middle of a zone, in cells. The next call overwrites the point. */
  getTileMapItemXyByWorldZoneId(zone: number): { readonly x: number; readonly y: number } {
    return Game.ModelMgr.ModelCommon.getTileMapItemXyByWorldZoneId(zone);
  }
}

export const model = ModelLeagueZoneInfo;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLeagueZoneInfo: ModelLeagueZoneInfo;
  }
}
