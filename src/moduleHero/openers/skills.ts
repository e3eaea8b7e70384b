import { FW } from '../../framework/FW';
import { PabelHeroSkillExchan } from '../info/PabelHeroSkillExchan';
import { PanelHeroSkillEquip } from '../info/PanelHeroSkillEquip';
import type { Lesson } from '../info/PanelHeroSkillEquip';
import { PanelHeroSkillItem } from '../info/PanelHeroSkillItem';
import { PanelHeroSkillSource } from '../info/PanelHeroSkillSource';
import { PanelSkillResolve } from '../info/PanelSkillResolve';

export const openers = {
  /** All books. A hero learns one of them, unless they are only to be looked at. */
  async openReadSkill(isGrey: boolean, lesson?: Lesson): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroSkillEquip, [isGrey, lesson]);
  },

  /** What a hero has learned on a place; `x` and `y` are where its cell begins on the stage. */
  async showPanelHeroSkillItem(refId: number, x: number, y: number, heroRefId: number, site: number): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroSkillItem, { refId, x, y, heroRefId, site });
  },

  /** A book, and how many the player has of it. */
  showPanelSkillResolve(book: readonly [refId: number, held: number]): void {
    void FW.GamePanelMgr.addGamePanel(PanelSkillResolve, book);
  },

  showPabelHeroSkillExchan(): void {
    void FW.GamePanelMgr.addGamePanel(PabelHeroSkillExchan);
  },

  /** Of a hero's own books, by the key that he has for them, or of all. */
  showPanelHeroSkillSource(key?: string): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroSkillSource, key);
  },
};

type Skills = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Skills {}
}
