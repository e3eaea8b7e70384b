import type { Param } from '../../framework/gsm/classes';
import { opens } from '../../framework/gsm/opens';
import { PabelHeroSkillExchan } from '../info/PabelHeroSkillExchan';
import { PanelHeroSkillEquip } from '../info/PanelHeroSkillEquip';
import type { Lesson } from '../info/PanelHeroSkillEquip';
import { PanelHeroSkillItem } from '../info/PanelHeroSkillItem';
import { PanelHeroSkillSource } from '../info/PanelHeroSkillSource';
import { PanelSkillResolve } from '../info/PanelSkillResolve';

export const openers = {
  /** All books. A hero learns one of them, unless they are only to be looked at. */
  openReadSkill: opens(PanelHeroSkillEquip, (isGrey: boolean, lesson?: Lesson): Param<PanelHeroSkillEquip> => [isGrey, lesson]),

  /** What a hero has learned on a place; `x` and `y` are where its cell begins on the stage. */
  showPanelHeroSkillItem: opens(PanelHeroSkillItem, (refId: number, x: number, y: number, heroRefId: number, site: number) => ({
    refId,
    x,
    y,
    heroRefId,
    site,
  })),

  /** A book, and how many the player has of it. */
  showPanelSkillResolve: opens(PanelSkillResolve, (book: readonly [refId: number, held: number]) => book),

  showPabelHeroSkillExchan: opens(PabelHeroSkillExchan),

  /** Of a hero's own books, by the key that he has for them, or of all. */
  showPanelHeroSkillSource: opens(PanelHeroSkillSource),
};

type Skills = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Skills {}
}
