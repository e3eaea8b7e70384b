import { FW } from '../../framework/FW';
import { GamePanel } from '../../framework/gsm/GamePanel';
import { withPanelLife } from './panelLife';
import * as panelView from './panelView';

/** Base of panels whose view is made for each opening, and goes with its textures. */
export abstract class AppGamePanel extends withPanelLife(GamePanel) {
  static override readonly __cname: string = 'AppGamePanel';

  static readonly autoFitLiuHai = panelView.autoFitLiuHai;
  static readonly isFloatPanel = panelView.isFloatPanel;
  static readonly isFullView = panelView.isFullView;
  static readonly getPanelBackCom = panelView.getPanelBackCom;
  static readonly getPanelCloseCom = panelView.getPanelCloseCom;
  static readonly getPanelTitleHelpCom = panelView.getPanelTitleHelpCom;
  static readonly getPanelTitleCom = panelView.getPanelTitleCom;
  static readonly checkLoadFixBg = panelView.checkLoadFixBg;

  override destroy(): void {
    const url = this.getComUrl();
    super.destroy();
    FW.PackageMgr.clearTextureResByUrl(url);
  }
}
