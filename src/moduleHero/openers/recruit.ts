import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { CtrlHeroRecruit } from '../recruit/CtrlHeroRecruit';
import { PanelHeroGet } from '../recruit/PanelHeroGet';
import type { Newcomer } from '../recruit/PanelHeroGet';
import { PanelHeroProbability } from '../recruit/PanelHeroProbability';
import type { Chance } from '../recruit/PanelHeroProbability';
import { PanelHeroRecruit } from '../recruit/PanelHeroRecruit';
import { PanelHeroRecruitRead } from '../recruit/PanelHeroRecruitRead';
import { PanelHeroSkillRead } from '../recruit/PanelHeroSkillRead';

/** Heroes and skills that players draw. */
export const openers = {
  /** On a tab, by its name. */
  async showPanelHeroRecruit(tabName?: string): Promise<void> {
    if (Game.ModelMgr.ModelHero.checkHeroOpen(true)) await FW.GamePanelMgr.addGamePanel(PanelHeroRecruit, tabName);
  },

  /** Opens what comes of draws. */
  getCtrlHeroRecruit: (): CtrlHeroRecruit => CtrlHeroRecruit.instance,

  showPanelHeroGet(newcomer: Newcomer): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroGet, newcomer);
  },

  /** Of a kind of draws, or given ones. */
  showPanelProbability(chances: number | readonly Chance[]): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroProbability, chances);
  },

  /** Who can be drawn, by the key of a preview. */
  showPanelHeroRecruitRead(key: string): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroRecruitRead, key);
  },

  /** Which books can. */
  showPanelHeroSkillRead(): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroSkillRead);
  },
};

type Recruiting = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Recruiting {}
}
