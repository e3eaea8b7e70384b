import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { PanelWorldFloatWindow } from '../common/floating/PanelWorldFloatWindow';
import { worldView } from '../hud/WorldView';

/** Tells the player that his city lies at another place of the map now. */
export class PanelDestroyedTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDestroyedTips';

  getPoolUrl() {
    return 'ui://main/组件_主UI_击飞提示' as const;
  }

  init(): void {
    this.com.tm('按钮_确定').setClick(this, this.showCity);
  }

  private showCity(): void {
    const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    if (Game.onWorld && x !== undefined && y !== undefined) showPlace(x, y);
    void this.closePanel();
  }
}

/** What the small windows point at is no longer there. */
function showPlace(x: number, y: number): void {
  worldView()?.cameraAtGridPos(x, y);
  for (const panel of FW.GamePanelMgr.getAllRunningGamePanel())
    if (panel instanceof PanelWorldFloatWindow) void panel.closePanel();
}
