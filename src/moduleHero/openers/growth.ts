/*
 * Gathers the openers of panels about a hero's attributes, level, stars and fragments. Callers
 * pass plain arguments in order, and the function beside each panel class packs them into the one
 * object that the panel receives; a panel without such a function has nothing to pack. An omitted
 * `haveNumber` becomes 0, so a caller who means -1 has to pass it.
 */
import { opens } from '../../framework/gsm/opens';
import type { CmdHero, CmdHeroInfo } from '../../netProto/messages';
import type { HeroStarConsume } from '../../script/ref/rows/heroes';
import { PanelHeroAttribute } from '../growth/PanelHeroAttribute';
import { PanelHeroAttributeDescribe } from '../growth/PanelHeroAttributeDescribe';
import { PanelHeroDescribe } from '../growth/PanelHeroDescribe';
import { PanelHeroFragmentConvert } from '../growth/PanelHeroFragmentConvert';
import { PanelHeroFragmentSource } from '../growth/PanelHeroFragmentSource';
import { PanelHeroLevelUp } from '../growth/PanelHeroLevelUp';
import { PanelHeroLevelUpGetWay } from '../growth/PanelHeroLevelUpGetWay';
import { PanelHeroStarUpAttributeCompare } from '../growth/PanelHeroStarUpAttributeCompare';

/**
 * Taken from the message, so that both lists of a comparison keep the type of a hero's own
 * attributes.
 */
type Values = CmdHero['tlCmdHeroAttribute'];

/** What heroes are worth, and how they become better. */
export const openers = {
  /** Of an own hero by his id, or of one as he is. */
  showPanelHeroAttribute: opens(PanelHeroAttribute, (heroId: number, cmdHeroInfo?: CmdHeroInfo) => ({ heroId, cmdHeroInfo })),

  showPanelHeroDescribe: opens(PanelHeroDescribe, (heroId: number) => ({ heroId })),

  showPanelHeroAttributeDescribe: opens(PanelHeroAttributeDescribe),

  showPanelHeroLevelUp: opens(PanelHeroLevelUp, (heroId: number) => ({ heroId })),

  showPanelHeroLevelUpGetWay: opens(PanelHeroLevelUpGetWay, (consume: { readonly id: number; readonly needCount: number }) => ({
    consume,
  })),

  showPanelHeroStarUpAttributeCompare: opens(
    PanelHeroStarUpAttributeCompare,
    (
      heroId: number,
      tlCmdHeroAttribute1: Values,
      tlCmdHeroAttribute2: Values,
      refStar: HeroStarConsume,
      nextRefStar: HeroStarConsume,
    ) => ({ heroId, tlCmdHeroAttribute1, tlCmdHeroAttribute2, refStar, nextRefStar }),
  ),

  /** `haveNumber`: his fragments, or -1 where nobody asks for his next star. */
  showPanelHeroFragmentConvert: opens(PanelHeroFragmentConvert, (heroId: number, haveNumber: number = 0) => ({
    heroId,
    haveNumber,
  })),

  showPanelHeroFragmentSource: opens(PanelHeroFragmentSource, (heroId: number) => ({ heroId })),
};

/**
 * Derived from the object, so a new opener above reaches the controller's type without a second
 * declaration.
 */
type Growth = typeof openers;

/**
 * Merging adds to the type of `CtrlHero` only. It creates nothing at run time, so the openers must
 * also be put on the controller itself.
 */
declare module '../CtrlHero' {
  interface CtrlHero extends Growth {}
}
