import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { GamePanelMgrEventType } from '../../../framework/gsm/GamePanelMgr';
import { CtrlImpl } from '../CtrlImpl';
import { only } from '../../../framework/base/only';

/** Hides the running scene while a full-screen panel covers it, so that it isn't drawn in vain. */
export class CtrlScene extends CtrlImpl {
  static override readonly __cname: string = 'CtrlScene';

  static get instance(): CtrlScene {
    return only(CtrlScene);
  }

  constructor() {
    super();
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.adjustUIVisible);
  }

  override destroy(): void {
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    clock.clearAll(this);
    super.destroy();
  }

  /** Whether a battle is shown. It is a panel, and takes care of the scene beneath itself. */
  get onBattle(): boolean {
    return !!FW.GamePanelMgr.getGamePanelByClassName('SceneBattle');
  }

  /** At the end of the frame, once however often asked. */
  adjustUIVisible(): void {
    clock.defer(this, this.adjustUIVisible_);
  }

  adjustUIVisible_(): void {
    if (FW.GameUIMgr.destroyed || this.onBattle) return;
    const scene = FW.GameSceneMgr.getRunningGameScene();
    const isCovered = FW.GamePanelMgr.existFullPanel();
    if (scene?.isVisible() === isCovered) scene.setVisible(!isCovered);
  }
}
