/*
 * Loads and places the background, the logo and the figure of the login scene. Background and logo
 * share one loading routine, which tries its addresses in order and makes a sprite of the first
 * that has a texture. Every address asked for stays in a set until the release drops it from the
 * loader. The figure comes from a skeleton pool that this object creates and destroys itself.
 */
import { loader, Sprite, stage } from '../../../engine';
import { boot } from '../../../framework/boot';
import type { Component } from '../../../uikit';
import { PoolCacheSkeleton } from '../../pool/PoolCacheSkeleton';
import { RefGame } from '../../ref/RefGame';

/** Centre of the logo, in shares of the stage. */
const LOGO_X = 0.2;
const LOGO_Y = 0.08;
const FIGURE = `${RefGame.resPath}ren.sk`;

/** What the login scene draws besides its view. */
export class LoginPictures {
  private _sprLogo: Sprite | undefined;
  private background: Sprite | undefined;
  private skeleton: ReturnType<PoolCacheSkeleton['getFromPool']> | undefined;
  private poolCacheSkeleton: PoolCacheSkeleton | undefined;
  private readonly addresses = new Set<string>();

  constructor(
    private readonly _bgCom: Component,
    readonly _topCom: Component,
  ) {}

  /** Draws the first of these pictures that can be had, where the boot's first screen has drawn it. */
  async showBackground(...addresses: string[]): Promise<void> {
    if (this.background) return;
    const background = await this.loadFirst(addresses);
    // Checked again because another call may have added its background during the load; the one
    // that finishes first stays.
    if (!background || this.background) return;
    const { _loadingBgAlign_: align } = boot;
    // The same share sets pivot and position, so equal edges meet: 0 joins the upper edges, 1 the
    // lower ones, 0.5 the centres.
    const share = align === 'top' ? 0 : align === 'bottom' ? 1 : 0.5;
    background.pivot.set(background.width / 2, background.height * share);
    background.position.set(stage.width / 2, stage.height * share);
    this.background = this._bgCom.displayObject!.addChild(background);
  }

  /** Tries another picture only if it has none yet. */
  async showLogo(address: string): Promise<void> {
    if (this._sprLogo) return;
    const logo = await this.loadFirst([address]);
    if (!logo) return;
    logo.centerPivot();
    logo.position.set(stage.width * LOGO_X, stage.height * LOGO_Y);
    this._sprLogo = this._topCom.displayObject!.addChild(logo);
  }

  private async loadFirst(addresses: readonly string[]): Promise<Sprite | undefined> {
    // Noted before the first load, so that a release in the middle of loading knows them all.
    for (const address of addresses) this.addresses.add(address);
    for (const address of addresses) {
      await loader.load(address);
      // The scene can be closed during the wait, and then no sprite will need this picture.
      if (this._topCom.destroyed) {
        loader.drop(address);
        return undefined;
      }
      if (!loader.texture(address)) continue;
      const sprite = new Sprite();
      sprite.drawPicture(address);
      return sprite;
    }
    return undefined;
  }

  showFigure(host: Component): void {
    this.poolCacheSkeleton = new PoolCacheSkeleton({ name: FIGURE });
    this.skeleton = this.poolCacheSkeleton.getFromPool();
    host.displayObject!.addChild(this.skeleton);
  }

  release(): void {
    if (this.skeleton) {
      this.poolCacheSkeleton!.returnToPool(this.skeleton);
      this.skeleton.destroy();
      this.poolCacheSkeleton!.destroy();
    }
    for (const address of this.addresses) loader.drop(address);
  }
}
