/*
 * Shows one still picture, borrowed from the sprite pool of that image, for a soldier without
 * animations. The first play2 puts it up, later ones leave it alone, and clear gives it back so
 * that the face can serve another soldier.
 */
import type { Sprite } from '../../../engine';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { ModelPoolCache } from '../../model/ModelPoolCache';
import { PoolCacheSprite } from '../../pool/PoolCacheSprite';
import { PoolCacheFace } from '../faces/Face';
import { SoldierFace } from './SoldierFace';

/** A soldier without moving pictures: the still one of his goods, whatever he does. */
export class SoldierFaceFrame extends SoldierFace {
  static override readonly __cname: string = 'SoldierFaceFrame';

  readonly isAni = false;
  private soldier: Sprite | undefined;
  private pool: PoolCacheSprite | undefined;

  init(refId: number): void {
    this.begin(refId);
  }

  /**
   * Ignores action and direction, since the picture depends on refId alone.
   */
  override play2(): void {
    const picture = Game.RefMgr.RefGoods.getRef(this.refId)?.imageDef;
    // Without an image nothing is shown, and the next call tries again.
    if (this.soldier || !picture) return;
    this.pool = FW.PoolMgr.getPoolCache(PoolCacheSprite, { name: picture });
    this.soldier = this.pool.getFromPool();
    this.container.displayObject!.addChild(this.soldier);
  }

  protected override clear(): void {
    if (this.soldier) this.pool!.returnToPool(this.soldier);
    // If this stayed set, play2 would return early after the next init and show nothing.
    this.soldier = undefined;
  }
}

export class PoolCacheSoldierFaceFrame extends PoolCacheFace<SoldierFaceFrame, [refId: number]> {
  static override readonly __cname: string = 'PoolCacheSoldierFaceFrame';

  protected override onCreate(): SoldierFaceFrame {
    return new SoldierFaceFrame();
  }
}

ModelPoolCache.poolClasses.push(PoolCacheSoldierFaceFrame);
