/*
 * Draws a pulsing diamond around a fort, cut off where its land ends, and keeps such rings in a
 * pool. `init` draws ring and mask at full size for one fort; `update` then only scales and fades
 * the ring, so no shape is drawn anew in a frame. `init` has to run first, since `reach` is 0
 * until then and `draw` divides by it. It also clears both shapes, as a pooled ring still has
 * those of its last fort.
 */
import { Sprite } from '../../../engine';
import { PoolCache } from '../../../framework/pool/PoolCache';
import type { DiamondMap } from '../../../framework/utils/DiamondMap';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import type { Fort } from '../../model/ModelLeagueZoneInfo';
import { ModelPoolCache } from '../../model/ModelPoolCache';
import { columnOf, rowOf } from './footprint';

const COLOUR = '#3ad3ff';
const WIDTH = 5;
const TRAIL = { width: 26, alpha: 0.3 };
/** Pixels by which it grows to each side in a frame, and how far it stays away from the edge of the land. */
const GROWTH = 8;
const MARGIN = 10;

/** A ring that grows from a fort to the edge of its land, again and again. */
export class MapForceGridQuan {
  /** Holds the ring, and shows only what lies on the land. */
  private readonly land = new Sprite();
  private readonly mask = new Sprite();
  private readonly ring = new Sprite();
  private reach = 0;
  private distance = 0;

  constructor() {
    this.land.addChild(this.ring);
    this.land.maskWith(this.mask);
  }

  init(map: DiamondMap, { cells, gridId }: Fort): void {
    const { gridHeightHalf: down, gridWidthHalf: across } = map;
    // With `across` 100, `down` 50 and a range of 4, `reach` is 390 and `height` becomes 195, so
    // the ring keeps the slope of the cells.
    this.reach = across * Game.RefMgr.RefLeagueConfig.setting('leagueZoneCoverRange')! - MARGIN;
    this.distance = 0;
    const { x: left, y: top } = map.getMapPosByGridId(gridId);
    this.land.position.set(left, top + down);
    const shape = this.mask.graphics.clear();
    for (const cell of cells) {
      const { x, y } = map.getMapPosByGridPos(columnOf(cell), rowOf(cell));
      // The mask is drawn relative to the land's position. A cell at the fort's own map position
      // gets 0 and -`down`, so its lower corner touches the middle of the ring.
      const [dx, dy] = [x - left, y - top - down];
      shape.poly([dx - across, dy, dx, dy - down, dx + across, dy, dx, dy + down]).fill('#000000');
    }
    const height = (this.reach * down) / across;
    const ring = [-this.reach, 0, 0, -height, this.reach, 0, 0, height];
    this.ring.graphics
      .clear()
      .poly(ring)
      .stroke({ color: COLOUR, ...TRAIL })
      .poly(ring)
      .stroke({ color: COLOUR, width: WIDTH });
    this.draw();
  }

  update(): void {
    this.distance += GROWTH;
    // With a `reach` of 390 the last distance shown is 384; 392 would lie beyond it and starts
    // over at 0.
    if (this.distance > this.reach) this.distance = 0;
    this.draw();
  }

  /** It fades towards the edge. */
  private draw(): void {
    // Half way out the ring still has 0.9375 of its opacity, at nine tenths of the way about 0.34.
    const share = this.distance / this.reach;
    this.ring.setScale(share);
    this.ring.alpha = 1 - share ** 4;
  }

  addTo(home: Component): void {
    home.displayObject!.addChild(this.land);
  }

  remove(): void {
    this.land.removeFromParent();
  }

  destroy(): void {
    // The mask is taken off while both sprites still exist.
    this.land.maskWith(undefined);
    for (const sprite of [this.mask, this.ring, this.land]) sprite.destroy();
  }
}

export class PoolCacheForceGridQuan extends PoolCache<MapForceGridQuan, [home: Component]> {
  static override readonly __cname: string = 'PoolCacheForceGridQuan';

  protected override onCreate(): MapForceGridQuan {
    return new MapForceGridQuan();
  }

  protected override onGet(ring: MapForceGridQuan, home: Component): void {
    ring.addTo(home);
  }

  protected override onRemove(ring: MapForceGridQuan): void {
    ring.remove();
  }
}

ModelPoolCache.poolClasses.push(PoolCacheForceGridQuan);
