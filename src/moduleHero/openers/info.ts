import { FW } from '../../framework/FW';
import type { CmdHero, CmdHeroInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { PanelHero } from '../info/PanelHero';
import type { HeroShown, OwnHero } from '../info/PanelHero';

const isOpen = (): boolean => Game.ModelMgr.ModelHero.checkHeroOpen(true);

/** Only one page of a hero is open: it would keep showing its own when another one is asked for. */
async function openPage(shown: HeroShown): Promise<PanelHero | undefined> {
  await FW.GamePanelMgr.removeGamePanelByClass(PanelHero);
  return FW.GamePanelMgr.addGamePanel(PanelHero, shown);
}

export const openers = {
  /** `showOnly`: without ways to other heroes. */
  async showPanelHero(heroId: number, tabName?: string, showOnly?: boolean, paramEx?: OwnHero['paramEx']): Promise<void> {
    if (isOpen()) await openPage({ heroId, tabName, showOnly, paramEx });
  },

  /** A hero as he is, whose player may be another one. */
  async showPanelOtherHero(hero: CmdHero | CmdHeroInfo, fightPower: number, playerId = 0n): Promise<void> {
    const cmdHeroInfo = { tlCmdHeroEquipInfo: [], ...hero };
    await openPage({ cmdHeroInfo, showOther: true, fightPower, playerId });
  },
};

type Info = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Info {}
}
