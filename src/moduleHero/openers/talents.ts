import { FW } from '../../framework/FW';
import type { Given } from '../../framework/gsm/classes';
import { PanelHeroTalent } from '../growth/PanelHeroTalent';
import { PanelHeroTalentNew } from '../growth/PanelHeroTalentNew';
import { PanelHeroTalentNew1 } from '../growth/PanelHeroTalentNew1';
import { PanelHeroTalentNew2 } from '../growth/PanelHeroTalentNew2';
import { PanelHeroTalentNew3 } from '../growth/PanelHeroTalentNew3';
import { PanelHeroTalentReplace } from '../growth/PanelHeroTalentReplace';
import { PanelHeroTalentSel } from '../growth/PanelHeroTalentSel';
import { loadTalentItem, loadTalentViewItem } from '../growth/talentRows';

/** Talents of heroes. Those that tell what has come of something complete once they are open. */
export const openers = {
  loadTalentItem,
  loadTalentViewItem,

  showPanelHeroTalent(heroId: number): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroTalent, heroId);
  },

  showPanelHeroTalentSel(...param: Given<PanelHeroTalentSel>): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroTalentSel, ...param);
  },

  showPanelHeroTalentReplace(...param: Given<PanelHeroTalentReplace>): void {
    void FW.GamePanelMgr.addGamePanel(PanelHeroTalentReplace, ...param);
  },

  async showPanelHeroTalentNew(...param: Given<PanelHeroTalentNew>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroTalentNew, ...param);
  },

  async showPanelHeroTalentNew1(...param: Given<PanelHeroTalentNew1>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroTalentNew1, ...param);
  },

  async showPanelHeroTalentNew2(...param: Given<PanelHeroTalentNew2>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroTalentNew2, ...param);
  },

  async showPanelHeroTalentNew3(...param: Given<PanelHeroTalentNew3>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroTalentNew3, ...param);
  },
};

type Talents = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Talents {}
}
