import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelGemMineChange } from './PanelGemMineChange';
import { PanelGemMineCompose } from './PanelGemMineCompose';
import { PanelGemMineMain } from './PanelGemMineMain';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlGemMine: CtrlGemMine;
  }
}

/** The gem mine, with its forge and the exchange of goods within the league. */
export class CtrlGemMine extends CtrlImpl {
  static override readonly __cname: string = 'CtrlGemMine';

  static get instance(): CtrlGemMine {
    return only(CtrlGemMine);
  }

  async showPanelGemMineMain(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelGemMineMain);
  }

  async showPanelGemMineCompose(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelGemMineCompose);
  }

  async showPanelGemMineChange(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelGemMineChange);
  }

  /** The player has offered an exchange. */
  updateExchangeBtnPanelGemMineCompose(): void {
    FW.GamePanelMgr.getGamePanelByClass(PanelGemMineCompose)?.updateView();
  }
}
