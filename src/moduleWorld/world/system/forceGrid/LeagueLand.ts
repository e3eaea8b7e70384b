import type { Sprite } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { Rect } from '../../../../framework/utils/DiamondMap';
import type { Component } from '../../../../uikit';
import { columnOf, rowOf } from '../../../../script/controller/worldCommon/footprint';
import { PoolCacheForceGridQuan } from '../../../../script/controller/worldCommon/MapForceGridQuan';
import type { MapForceGridQuan } from '../../../../script/controller/worldCommon/MapForceGridQuan';
import { Game } from '../../../../script/Game';
import type { Fort } from '../../../../script/model/ModelLeagueZoneInfo';
import { PoolCacheSprite } from '../../../../script/pool/PoolCacheSprite';
import { RefGame } from '../../../../script/ref/RefGame';
import type { TileMap } from '../../tile/TileMap';
import { Piece, pieceAt, Side, SIDES } from './pieces';

/** Hides the seams between pieces. */
const SCALE = 1.003;

interface Layers {
  readonly borders: Component;
  readonly rings: Component;
}

const poolOf = (name: string): PoolCacheSprite => FW.PoolMgr.getPoolCache(PoolCacheSprite, { name });

/** Each picture serves two opposite sides. */
const pictureOf = (isOwn: boolean, side: Side, piece: Piece): string =>
  `${RefGame.resPath}img_map_grid_${isOwn ? 2 : 1}_${(side % 2) + 1}_${piece}.png`;

/** The border of a fort's land, and on that of the player's league a ring that grows. */
export class LeagueLand {
  /** Around all of it, in pixels of the map. */
  readonly rect: Readonly<Rect>;
  private readonly pieces: { readonly sprite: Sprite; readonly picture: string }[] = [];
  private ring: MapForceGridQuan | undefined;
  private isShown = false;

  constructor(
    private readonly layers: Layers,
    private readonly map: TileMap,
    private readonly fort: Fort,
    private readonly isOwn: boolean,
  ) {
    const centres = fort.cells.map((cell) => ({ ...map.getMapPosByGridPos(columnOf(cell), rowOf(cell)) }));
    const [left, right] = ends(centres.map(({ x }) => x));
    const [top, bottom] = ends(centres.map(({ y }) => y));
    const { gridHeight, gridHeightHalf, gridWidth, gridWidthHalf } = map;
    this.rect = {
      x: left - gridWidthHalf,
      y: top - gridHeightHalf,
      width: right - left + gridWidth,
      height: bottom - top + gridHeight,
    };
  }

  show(): void {
    if (this.isShown) return;
    this.isShown = true;
    const { fort, isOwn, layers, map } = this;
    const { ModelLeagueZoneInfo: lands } = Game.ModelMgr;
    for (const cell of fort.cells) {
      const [gx, gy] = [columnOf(cell), rowOf(cell)];
      // Another fort may have taken it over
      if (lands.getLeagueZoneGridIdByPos(gx, gy) === fort.gridId) this.showBorder(gx, gy);
    }
    if (!isOwn) return;
    this.ring = FW.PoolMgr.getPoolCache(PoolCacheForceGridQuan).getFromPool(layers.rings);
    this.ring.init(map, fort);
  }

  private showBorder(gx: number, gy: number): void {
    const { ModelLeagueZoneInfo: lands } = Game.ModelMgr;
    for (const side of SIDES) {
      const piece = pieceAt((column, row) => lands.getLeagueByPos(column, row), gx, gy, side);
      if (piece === Piece.none) continue;
      const picture = pictureOf(this.isOwn, side, piece);
      const sprite = poolOf(picture).getFromPool();
      const { x, y } = this.map.getMapPosByGridPos(gx, gy);
      sprite.setScale(SCALE);
      sprite.position.set(x, y);
      sprite.rotation = side < Side.lowerRight ? 0 : 180;
      this.layers.borders.displayObject!.addChild(sprite);
      this.pieces.push({ sprite, picture });
    }
  }

  hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    for (const { picture, sprite } of this.pieces) poolOf(picture).returnToPool(sprite);
    this.pieces.length = 0;
    if (this.ring) FW.PoolMgr.getPoolCache(PoolCacheForceGridQuan).returnToPool(this.ring);
    this.ring = undefined;
  }

  update(): void {
    this.ring?.update();
  }
}

const ends = (numbers: readonly number[]): [least: number, most: number] => [Math.min(...numbers), Math.max(...numbers)];
