import { Sprite } from '../../engine';
import { PoolCache } from '../../framework/pool/PoolCache';
import { ModelPoolCache } from '../model/ModelPoolCache';

/** Sprites of one picture, to be asked for with its address as the pool's name. Their middle lies at their place. */
export class PoolCacheSprite extends PoolCache<Sprite> {
  static override readonly __cname: string = 'PoolCacheSprite';

  constructor(private readonly options: { readonly name: string }) {
    super();
  }

  protected override onCreate(): Sprite {
    const sprite = new Sprite();
    sprite.drawPicture(this.options.name, () => sprite.centerPivot());
    return sprite;
  }

  protected override onGet(sprite: Sprite): void {
    sprite.visible = true;
  }

  protected override onRemove(sprite: Sprite): void {
    sprite.visible = false;
    sprite.removeFromParent();
  }
}

ModelPoolCache.poolClasses.push(PoolCacheSprite);
