/*
 * Shows a hero's half-length figure on a background, with an effect where the hero's type names
 * one. An update clears the former hero before it looks up the new one, so an unknown id leaves
 * the view empty instead of stale.
 */
import { Component } from '../../../uikit';
import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import { Guest } from '../Guest';
import type { Classes } from '../ViewMgr';
import { heroRef } from './HeroCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_英雄_形象': ViewHeroImageBg;
  }
}

/** A hero before the background of those who lead such soldiers. */
export class ViewHeroImageBg extends Component<ShapeAt<'ui://common/组件_通用_英雄_形象'>> {
  private readonly effect = new Guest();

  updateByRefId(refId: number): void {
    this.resetItem();
    const hero = heroRef(refId);
    if (!hero) return;
    this.tm('加载器_背景').url = hero.imageBg ?? '';
    this.tm('组件_英雄半身像').updateByRefId(refId);
    const effect = Game.RefMgr.RefHeroType.getData(hero.refData.type)?.professionBgEffect;
    // Not awaited: the update returns at once and the pictures don't wait for the effect.
    if (effect) void this.effect.show(effect, this.tm('组件_特效', '中心'));
  }

  updateByCmdX({ refId }: { readonly refId: number }): void {
    this.updateByRefId(refId);
  }

  /** Gives back all that it shows. */
  resetItem(): void {
    this.tm('加载器_背景').url = '';
    this.tm('组件_英雄半身像').resetItem();
    this.effect.leave();
  }

  /**
   * Lets go of the effect alone. The background address stays set until the next update clears it.
   */
  override releaseByRemove(): void {
    this.effect.leave();
  }
}

export const classes: Classes = { 'ui://common/组件_通用_英雄_形象': ViewHeroImageBg };
