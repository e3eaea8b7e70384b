import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { PanelAntiAddiction } from './PanelAntiAddiction';
import { PanelAntiAddictionTip } from './PanelAntiAddictionTip';
import type { AntiAddictionTip } from './PanelAntiAddictionTip';
import { PanelLogin } from './PanelLogin';
import type { LoginParam } from './PanelLogin';
import { SceneLogin } from './SceneLogin';
import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';

/** Opens what players see before they are in the game. */
export class CtrlLogin extends CtrlImpl {
  static override readonly __cname: string = 'CtrlLogin';

  static get instance(): CtrlLogin {
    return only(CtrlLogin);
  }

  loadSceneLogin = opens(SceneLogin);

  showPanelAntiAddiction = opens(PanelAntiAddiction);

  isShowLoginView(): boolean {
    return Game.onLogin;
  }

  /** Completes once the form is open; it calls back when the player has logged in, or has given up. */
  async showPanalLogin(param: LoginParam): Promise<void> {
    const panel = await FW.GamePanelMgr.addGamePanel(PanelLogin, param);
    // Its files may be out of reach; whoever waits for an account can try again
    if (!panel) await param.callback?.call(param.callbackCaller, false);
  }
  // ---- Minor protection ----

  showPanelAntiAddictionTip(param: AntiAddictionTip): void {
    const panel = FW.GamePanelMgr.getGamePanelByClass(PanelAntiAddictionTip);
    if (panel) panel.updateTip(param.tip);
    else void FW.GamePanelMgr.addGamePanel(PanelAntiAddictionTip, param);
  }

  removePanelAntiAddictionTip(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelAntiAddictionTip);
  }
}
