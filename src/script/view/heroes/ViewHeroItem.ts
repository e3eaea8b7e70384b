/*
 * Fills a small hero cell with icon, quality frame, level and stars. Updates run through the
 * inherited `updateByRefId`, and the two methods below write the parts of this design.
 */
import type { CmdHero } from '../../../netProto/messages';
import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import type { Classes } from '../ViewMgr';
import { HeroCell } from './HeroCell';
import type { HeroRef } from './HeroCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_英雄': ViewHeroItem;
  }
}

/** A hero's face in the frame of his quality. */
export class ViewHeroItem extends HeroCell<ShapeAt<'ui://common/组件_通用_英雄'>> {
  /** Has the stars of the player's own hero. */
  override updateByCmdX({ refId, level }: Pick<CmdHero, 'refId' | 'level'>): void {
    this.updateByRefId(refId, level, Game.ModelMgr.ModelHero.getRefHeroStarConsumeByHeroId(refId)?.starNumber);
  }

  setLevel(level?: number): void {
    // Level 0 counts as a level; undefined alone turns the page off.
    this.tmc('显示等级').isOn = !(level === undefined);
    this.tm('文本_等级').text = `Lv. ${level}`;
  }

  protected showHero(hero: HeroRef | undefined): void {
    // Without a hero the address is emptied, so a reused cell keeps no former face.
    this.tm('icon').url = hero?.icon ?? '';
    this.tm('装载器_背景').url = Game.RefMgr.RefGoods.getQualityIcon(hero?.quality) ?? '';
  }
}

export const classes: Classes = { 'ui://common/组件_通用_英雄': ViewHeroItem };
