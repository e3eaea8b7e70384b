import { loader } from '../../../engine';
import type { Skeleton } from '../../../engine';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { Component } from '../../../uikit';
import type { ShapeAt } from '../../../uikit';
import { PoolCacheSkeleton } from '../../pool/PoolCacheSkeleton';
import { Guest } from '../Guest';
import type { Classes } from '../ViewMgr';
import { heroRef } from './HeroCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_英雄半身像': ViewHeroImage;
  }
}

/** Of the drawings, in pixels. */
const SIZE = { width: 520, height: 700 };

/** A hero down to his waist: a figure that moves where he has one, else his picture. */
export class ViewHeroImage extends Component<ShapeAt<'ui://common/组件_通用_英雄半身像'>> {
  private skeleton: Skeleton | undefined;
  private pool: PoolCacheSkeleton | undefined;
  private readonly effect = new Guest();
  /** How the row of the hero on show changes his picture or figure. */
  private figure: { readonly scale: number; readonly offsetY: number } | undefined;

  updateByRefId(refId: number): void {
    this.resetItem();
    const hero = heroRef(refId);
    if (!hero) return;
    const { ani, aniEffect, imageScale, imageScale0, imageOffsetY = 0 } = hero.refData;
    const own = this.getJsonData<{ scale?: number; offsetY?: number }>();
    const scale = own?.scale ?? ((EngineUtil.isFullPhone ? imageScale : imageScale0) || 1);
    this.figure = { scale, offsetY: own?.offsetY ?? imageOffsetY };
    this.fitFigure();
    if (ani) this.showFigure(ani, aniEffect);
    else this.tm('加载器_英雄头像').url = hero.image ?? '';
  }

  updateByCmdX({ refId }: { readonly refId: number }): void {
    this.updateByRefId(refId);
  }

  /** Gives back all that it shows. */
  resetItem(): void {
    const picture = this.tm('加载器_英雄头像');
    const { url } = picture;
    picture.url = '';
    // They are large
    if (url) loader.free(url);
    this.effect.leave();
    if (this.skeleton) this.pool!.returnToPool(this.skeleton);
    this.skeleton = this.figure = undefined;
    this.tmc('形象类型').selectedPage = '图片';
  }

  override releaseByRemove(): void {
    this.resetItem();
  }

  private showFigure(address: string, effect: string | undefined): void {
    const [node, above] = [this.tm('组件_动画节点'), this.tm('组件_特效节点')];
    this.tmc('形象类型').selectedPage = '动画';
    this.pool = FW.PoolMgr.getPoolCache(PoolCacheSkeleton, { name: address });
    this.skeleton = this.pool.getFromPool();
    node.displayObject!.addChild(this.skeleton);
    if (effect) void this.effect.show(effect, above);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.fitFigure();
  }

  /** Cut at the waist, he stands on the lower edge. */
  private fitFigure(): void {
    if (!this.figure) return;
    const { offsetY, scale } = this.figure;
    const fit = Math.min(this.width / SIZE.width, this.height / SIZE.height);
    const picture = this.tm('加载器_英雄头像');
    picture.setScale(scale);
    // It lies in the middle of its room
    picture.shiftY = ((this.height - SIZE.height * fit) / 2) * scale;
    for (const each of [this.tm('组件_动画节点'), this.tm('组件_特效节点')]) {
      each.setScale(scale * fit);
      each.shiftY = offsetY * fit * scale;
    }
  }
}

export const classes: Classes = { 'ui://common/组件_通用_英雄半身像': ViewHeroImage };
