/*
 * Draws the grid of zones, a coloured tile for each, and over it either strongholds or names and
 * signs of peace, depending on the mode. `init` makes the layers, still invisible. `take` must
 * store the server's records before `initPoint` lays the rows, because a tile reads its record
 * only while it is made. `refleshShowType` then gives the tiles their pictures and adds what the
 * mode needs, and `fadeIn` brings it all up. `clear` empties the grid for another drawing but
 * keeps the layers, which `release` takes down.
 */
import { stopTweens, tween } from '../../engine';
import { TDic } from '../../framework/collection/TDic';
import type { CmdWorldBattleFort, CmdWorldMajorCityLeague, CmdWorldRadarRspMsg } from '../../netProto/messages';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { Component, Loader, Text } from '../../uikit';
import type { UIObject } from '../../uikit';
import { strongholdIn } from './attackable';
import type { PanelRadarMap } from './PanelRadarMap';
import { MarkerType, middleOf } from './RadarMarkers';

/** Milliseconds in which what the server has told comes up. */
const FADE_TIME = 500;

/**
 * For zones without data or record, and for forts that no server holds.
 */
const NO_COLOR = 1;
/**
 * Below the names, which lie in the same parent.
 */
const PEACE_ORDER = 3;
const PEACE_SIZE = { width: 108, height: 144 };
/**
 * Halves the size above, so the sign is drawn 54 by 72.
 */
const PEACE_SCALE = 0.5;
const StatusImgWidthHeight = 54;
/** Above all markers, which may lie anywhere in a zone. */
const NAMES_ORDER = 8;
/** Its outline keeps it apart from the markers below. */
const LABEL = { width: 132, height: 40, size: 18, color: '#ffffff', outline: '#3a2338', outlineWidth: 6 };

/** The zones of the world in the colours of who holds them, with all that the server tells of them. */
export class RadarZones {
  // By zone
  readonly tmPoint = new TDic<Loader>();
  /**
   * Filled when zone mode is first shown, so it may be empty while `tmPoint` is full.
   */
  readonly tmLabel = new TDic<Text>();
  /**
   * The first is for zone mode, the second for the mode with the strongholds.
   */
  private readonly _tmPointColor = new TDic<readonly [zones: number, cities: number]>();
  /** Also forts, by their types. */
  private readonly cmdPointMap = new TDic<CmdWorldMajorCityLeague | CmdWorldBattleFort>();
  /** Signs of peace, by the places of their tiles. */
  private readonly tmStatus = new TDic<Loader>();
  /** The player wants to see the land beneath. */
  private isGridHidden = false;

  private _gridComBase!: Component;
  /**
   * Added after the base, so that strongholds lie over the tiles.
   */
  private _gridComMajorCityInfo!: Component;
  /** Names. */
  private _gridComWorldZoneInfo!: Component;

  constructor(private readonly map: PanelRadarMap) {}

  init(): void {
    const grid = this.getGridCom();
    this._gridComBase = grid.addChild(new Component());
    this._gridComMajorCityInfo = grid.addChild(new Component());
    // Outside the grid, since its order has to count among the markers, which are no children of
    // the grid.
    this._gridComWorldZoneInfo = this.map.com.addChild(new Component());
    this._gridComWorldZoneInfo.sortingOrder = NAMES_ORDER;
    // Taps on names are found by their place, so the layer needn't catch touches and keep them
    // from the map.
    this._gridComWorldZoneInfo.touchable = false;
    for (const layer of [...this.tiles, this.map.com.tm('空白层')]) layer.alpha = 0;
  }

  release(): void {
    const grid = this.getGridCom();
    // A fade that still runs would go on changing layers that are being taken down.
    for (const layer of [...this.tiles, this.map.com.tm('空白层')]) stopTweens(layer);
    grid.removeChildren(true);
    this._gridComWorldZoneInfo.dispose();
  }

  /** All that goes when the player wants to see the land. */
  private get tiles(): readonly Component[] {
    return [this.getGridCom(), this._gridComWorldZoneInfo];
  }

  private getGridCom(): Component {
    // Found by its name, so every caller gets the same layer and a second one is never made.
    const found = this.map.com.getChild('gridLayer');
    if (found) return found as Component;
    const grid = this.map.com.addChild(new Component());
    grid.name = 'gridLayer';
    return grid;
  }

  // ---- Tiles ----

  take({ tlCmdWorldBattleFort, tlCmdWorldMajorCityLeague }: CmdWorldRadarRspMsg): void {
    for (const record of tlCmdWorldMajorCityLeague) this.cmdPointMap.set(record.worldZoneId, record);
    // Zones and forts share one store, which relies on their numbers being distinct. A later
    // record replaces an earlier one of the same key.
    for (const fort of tlCmdWorldBattleFort) this.cmdPointMap.set(fort.type, fort);
  }

  initPoint(row: number): void {
    const cell = this.map.com.tm('顶点');
    // Row 3 and column 5 make zone 3005, four widths to the right of the template cell but three
    // heights below it: columns are counted from 0 here, rows from 1.
    for (let column = 1; column <= this.map.maxGird; column++)
      this.newLoader(cell.x + (column - 1) * cell.width, cell.y + row * cell.height, 1000 * row + column);
  }

  private newLoader(x: number, y: number, zone: number): void {
    const { height, width } = this.map.com.tm('顶点');
    const { battleFortType = 0, majorCityColor = NO_COLOR } = Game.RefMgr.RefWorldZone.getData(zone) ?? {};
    const isFight = Game.ModelMgr.ModelCrossService.isStateFight();
    const fort = isFight && battleFortType ? this.cmdPointMap.get(battleFortType) : undefined;
    // A zone's own record goes before that of its fort, which is looked up only while the war is
    // being fought.
    const record = this.cmdPointMap.get(zone) ?? fort;
    // Outside the fight both modes show the colour from the table.
    this._tmPointColor.set(zone, [isFight ? this.colorInWar(record) : majorCityColor, majorCityColor]);
    const tile = new Loader();
    tile.setSize(width, height);
    tile.setXY(x, y);
    this._gridComBase.addChild(tile);
    this.tmPoint.set(zone, tile);
    // Comes after `setXY`, because strongholds and names are placed by the tile's position.
    this.describe(tile, zone);
    // Fort records carry no `flag`, so only zones can get a sign of peace.
    if (record && 'flag' in record && record.flag) this.newStatusImg(tile, zone);
  }

  private colorInWar(record: CmdWorldMajorCityLeague | CmdWorldBattleFort | undefined): number {
    if (!record) return NO_COLOR;
    const isZone = 'worldZoneId' in record;
    if (isZone && record.color) return record.color;
    // A zone without a colour of its own takes that of its server's side, and so does a fort, but
    // only if a server holds it.
    return record.serverId || isZone ? this.map.war.getCorssServerColor(record.serverId) : NO_COLOR;
  }

  /** With what the mode shows, unless that is there already. */
  private describe(tile: UIObject, zone: number): void {
    // May be called again for the same tile: what a mode adds is made once, then shown or hidden
    // with its layer.
    const { isZoneMode, strongholds } = this.map;
    if (!isZoneMode && !strongholds.tmMajorInfo.has(zone))
      strongholds.createMajorCityInfo(this._gridComMajorCityInfo, tile.x, tile.y, zone);
    if (isZoneMode && !this.tmLabel.has(zone)) this.setWorldZoneInfo(tile, zone);
  }

  private setWorldZoneInfo(tile: UIObject, zone: number): void {
    const label = new Text();
    label.setSize(LABEL.width, LABEL.height);
    // Centred on the tile: one 200 wide gives (200 - 132) / 2 = 34. On a narrower tile the label
    // hangs over evenly on both sides.
    label.setXY(tile.x + (tile.width - LABEL.width) / 2, tile.y + (tile.height - LABEL.height) / 2);
    label.fontSize = LABEL.size;
    label.color = LABEL.color;
    label.outline = LABEL.outline;
    label.outlineWidth = LABEL.outlineWidth;
    label.align = 'center';
    label.text = Game.RefMgr.RefWorldZone.getData(zone)?.name ?? '';
    this._gridComWorldZoneInfo.addChild(label);
    this.tmLabel.set(zone, label);
  }

  /** For a tile whose zone is at peace. */
  private newStatusImg({ width, x, y }: UIObject, zone: number): void {
    const image = new Loader();
    image.setSize(PEACE_SIZE.width, PEACE_SIZE.height);
    image.setPivot(0.5, 0.5, true);
    image.setScale(PEACE_SCALE);
    // For a tile at 100 that is 80 wide, x is 100 + 40 - 13.5 = 126.5, and y is 64 below its upper
    // edge.
    image.setXY(x + width / 2 - StatusImgWidthHeight / 4, y + StatusImgWidthHeight + 10);
    image.url = `${RefGame.resPath}world_radarMapPeace.png`;
    image.touchable = false;
    // Set here too, since `refleshShowType` reaches only the signs that exist when it runs.
    image.visible = this.map.isZoneMode;
    image.sortingOrder = PEACE_ORDER;
    this.map.com.addChild(image);
    this.tmStatus.set(`${x}_${y}`, image);
    const holder = this.map.strongholds._tmCmdWorldMajorCityLeague.get(zone)?.cmdBasePlayer;
    // No marker for the player's own stronghold, nor for a kind that asks for an active recharge.
    if (holder && !isSelf(holder.id) && !strongholdIn(zone)?.activeRecharge)
      this.map.markers.initBudingByPos([middleOf(zone)], MarkerType.peace);
  }

  // ---- Modes ----

  refleshShowType(): void {
    const { isZoneMode } = this.map;
    // Tiles are made without a picture, so they stay blank until this has run.
    this.setPointColor();
    this.tmStatus.work((image) => (image.visible = isZoneMode));
    this.map.com.tm('空白层').visible = isZoneMode;
    this._gridComMajorCityInfo.visible = !isZoneMode;
    this._gridComWorldZoneInfo.visible = isZoneMode;
    this.tmPoint.work((tile, zone) => this.describe(tile, Number(zone)));
  }

  private setPointColor(): void {
    this.tmPoint.work((tile, zone) => {
      // `newLoader` stores the colours before the tile itself, so there is a pair for each tile.
      const color = this._tmPointColor.get(zone)![this.map.isZoneMode ? 0 : 1];
      tile.url = RefGame.urlOf(Game.RefMgr.RefLeagueColor.getData(color)?.soilImg);
    });
  }

  visibleMap(isVisible: boolean): void {
    this.isGridHidden = !isVisible;
    for (const layer of this.tiles) {
      // Starts from the opposite end, so the fade runs its full length even if another was under
      // way.
      layer.alpha = isVisible ? 0 : 1;
      tween(layer, { alpha: isVisible ? 1 : 0 }, FADE_TIME, { ease: 'linear', replace: true });
    }
  }

  /** All has been drawn. */
  fadeIn(): void {
    // A player who has hidden the grid doesn't get it back through a new drawing; the layer below
    // comes up regardless.
    if (!this.isGridHidden) this.visibleMap(true);
    tween(this.map.com.tm('空白层'), { alpha: 1 }, FADE_TIME, { ease: 'linear', replace: true });
  }

  clear(): void {
    // Invisible again, so that the next drawing can fade in.
    for (const layer of this.tiles) layer.alpha = 0;
    // Disposed of before the stores are emptied, as these hold the references by which the objects
    // are found.
    for (const store of [this.tmPoint, this.tmLabel, this.tmStatus]) store.work((each) => each.dispose());
    for (const store of [this.tmPoint, this.tmLabel, this.tmStatus, this._tmPointColor, this.cmdPointMap]) store.clear();
  }
}
