import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdHero, CmdHeroInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { PanelHero } from '../info/PanelHero';
import type { HeroShown, OwnHero } from '../info/PanelHero';
import { PanelHeroList } from '../info/PanelHeroList';
import { PanelHeroSel } from '../info/PanelHeroSel';

const isOpen = (): boolean => Game.ModelMgr.ModelHero.checkHeroOpen(true);

/** Only one page of a hero is open: it would keep showing its own when another one is asked for. */
async function openPage(shown: HeroShown): Promise<PanelHero | undefined> {
  await FW.GamePanelMgr.removeGamePanelByClass(PanelHero);
  return FW.GamePanelMgr.addGamePanel(PanelHero, shown);
}

export const openers = {
  showPanelHeroList(): void {
    if (isOpen()) void FW.GamePanelMgr.addGamePanel(PanelHeroList);
  },

  /** `showOnly`: without ways to other heroes. */
  async showPanelHero(heroId: number, tabName?: string, showOnly?: boolean, paramEx?: OwnHero['paramEx']): Promise<void> {
    if (isOpen()) await openPage({ heroId, tabName, showOnly, paramEx });
  },

  /** A hero as he is, whose player may be another one. */
  async showPanelOtherHero(hero: CmdHero | CmdHeroInfo, fightPower: number, playerId = 0n): Promise<void> {
    const cmdHeroInfo = { tlCmdHeroEquipInfo: [], ...hero };
    await openPage({ cmdHeroInfo, showOther: true, fightPower, playerId });
  },

  /** A hero of a list was tapped. One whose fragments are complete joins the player, any other shows his page. */
  async onClickHeroListItem(heroRefId: number, zhiye: number, isCompose: boolean): Promise<void> {
    if (!isCompose) return openers.showPanelHero(heroRefId, undefined, false, { zhiye });
    if (!(await Game.AppNetwork.send('CmdHeroComposeReqMsg', { heroRefId }))) return;
    void Game.CtrlMgr.CtrlHero!.showPanelHeroGet({ heroId: heroRefId, isNew: true, num: 1 });
    Game.CtrlMgr.CtrlMusic.playSound('huodejiangli');
  },

  showPanelHeroSel: opens(PanelHeroSel),

  closePanelHeroSel: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelHeroSel),
};

type Info = typeof openers;

declare module '../CtrlHero' {
  interface CtrlHero extends Info {}
}
