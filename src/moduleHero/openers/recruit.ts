import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { Game } from '../../script/Game';
import { CtrlHeroRecruit } from '../recruit/CtrlHeroRecruit';
import { PanelHeroGet } from '../recruit/PanelHeroGet';
import { PanelHeroProbability } from '../recruit/PanelHeroProbability';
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

  showPanelHeroGet: opens(PanelHeroGet),

  /** Of a kind of draws, or given ones. */
  showPanelProbability: opens(PanelHeroProbability),

  /** Who can be drawn, by the key of a preview. */
  showPanelHeroRecruitRead: opens(PanelHeroRecruitRead),

  /** Which books can. */
  showPanelHeroSkillRead: opens(PanelHeroSkillRead),
};

type Recruiting = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Recruiting {}
}
