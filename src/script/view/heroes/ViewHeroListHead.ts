/*
 * Fills a hero card with portrait, quality frame, type icons, name and effects. Filling it also
 * takes away the grey look, so `setGray` has to follow an update, not precede it.
 */
import type { CmdHero } from '../../../netProto/messages';
import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { Classes } from '../ViewMgr';
import { HeroCell } from './HeroCell';
import type { HeroRef } from './HeroCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_英雄列表_头像': ViewHeroListHead;
  }
}

/** By quality. Others have a frame that the view brings itself. */
const FRAMES: Readonly<Record<number, string>> = { 3: 'lan', 4: 'zi', 5: 'cheng', 6: 'hong' };

/** A hero on a card, as he stands in the list of heroes. */
export class ViewHeroListHead extends HeroCell<ShapeAt<'ui://common/组件_英雄列表_头像'>> {
  override updateByCmdX(hero: Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'quality'>): void {
    // Where no row is found, the empty object leaves `starNumber` undefined instead of making the
    // destructuring fail.
    const { starNumber } = Game.ModelMgr.ModelHero.getRefHeroStarConsumeByCmdHero(hero) ?? {};
    this.updateByRefId(hero.refId, hero.level, starNumber);
  }

  setLevel(level?: number): void {
    // The level stands here as a bare number, and the page is chosen by its name.
    this.tmc('显示等级').selectedPage = level === undefined ? '否' : '1';
    this.tm('数量等级').text = level ?? '';
  }

  setGray(grey: boolean): void {
    this.tmc('变灰').isOn = grey;
  }

  protected showHero(hero: HeroRef | undefined): void {
    // The defaults also serve a missing hero: no name, and quality 1, which has no entry in
    // `FRAMES`.
    const { name = '', quality = 1, icon, refData } = hero ?? {};
    const frame = FRAMES[quality];
    this.setGray(false);
    this.getController('品质')!.select(String(quality));
    // Quality 4 gives `img_hero_juesekuang_zi.png`; quality 1 passes undefined on.
    this.tm('品质背景').url = RefGame.urlOf(frame && `img_hero_juesekuang_${frame}.png`);
    // With `||` an empty address from the card falls back to the icon too.
    this.tm('头像').url = RefGame.urlOf(refData?.card) || (icon ?? '');
    this.tm('组件_英雄_职业', '属性图标背景').url = RefGame.urlOf(refData?.attributeIcon_drak);
    this.tm('组件_英雄_职业', '属性图标').url = RefGame.urlOf(refData?.attributeIcon_light);
    this.tm('title').text = name;
    this.tm('特效后').url = RefGame.urlOf(refData?.iconEffBack);
    this.tm('特效前').url = RefGame.urlOf(refData?.iconEffFront);
  }
}

export const classes: Classes = { 'ui://common/组件_英雄列表_头像': ViewHeroListHead };
