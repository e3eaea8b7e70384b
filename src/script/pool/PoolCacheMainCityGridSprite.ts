import { loader, Sprite } from '../../engine';
import { PoolCache } from '../../framework/pool/PoolCache';
import { Game } from '../Game';
import { ModelPoolCache } from '../model/ModelPoolCache';

interface Tile {
  /** Address of its picture. */
  readonly name: string;
  /** From where the picture of a plain tile would lie, in pixels. */
  readonly offsetx: number;
  readonly offsety: number;
}

// Half a cell: a plain tile has its lower left corner at that of its cell
const LEFT = 64;
const BOTTOM = 48;

/** Sprites of one tile of the city's map. Their place is the middle of the tile's cell. */
export class PoolCacheMainCityGridSprite extends PoolCache<Sprite> {
  static override readonly __cname: string = 'PoolCacheMainCityGridSprite';

  constructor(private readonly tile: Tile) {
    super();
  }

  protected override onCreate(): Sprite {
    return new Sprite();
  }

  protected override onGet(sprite: Sprite): void {
    sprite.visible = true;
    sprite.alpha = 1;
    sprite.setScale(1);
    if (!sprite.pictureWidth) void this.draw(sprite);
  }

  protected override onRemove(sprite: Sprite): void {
    sprite.visible = false;
    sprite.removeFromParent();
  }

  /** The picture may come with one of the era's atlases. */
  private async draw(sprite: Sprite): Promise<void> {
    const { name, offsetx, offsety } = this.tile;
    for (const atlas of Game.CtrlMgr.CtrlMainCity.mainCity?.tlMapAtlas ?? [])
      if (!loader.texture(name)) await loader.load(atlas, 'atlas');
    if (!sprite.destroyed)
      sprite.drawPicture(name, () => sprite.pivot.set(LEFT - offsetx, sprite.pictureHeight - BOTTOM - offsety));
  }
}

ModelPoolCache.poolClasses.push(PoolCacheMainCityGridSprite);
