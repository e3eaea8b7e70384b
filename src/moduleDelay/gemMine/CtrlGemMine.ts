import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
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

  showPanelGemMineMain = opens(PanelGemMineMain);

  showPanelGemMineCompose = opens(PanelGemMineCompose);

  showPanelGemMineChange = opens(PanelGemMineChange);

  /** The player has offered an exchange. */
  updateExchangeBtnPanelGemMineCompose(): void {
    FW.GamePanelMgr.getGamePanelByClass(PanelGemMineCompose)?.updateView();
  }
}
