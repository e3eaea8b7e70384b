/*
 * Confirms a move to a chosen cell, payable by scroll or diamonds, and carries it out. Both
 * buttons end in the same request, and the map follows only after the server has answered.
 */
import { FW } from '../../../framework/FW';
import { reduce } from '../../../script/controller/common/prices';
import { UIMainWorldDistance } from '../../../script/controller/hud/UIMainWorldDistance';
import { Game } from '../../../script/Game';
import { showLanding } from './landing';
import { fullPrice, MovePanel } from './MovePanel';

/** Moves the player's city to a cell that he has chosen. */
export class PanelWorldMoveBase extends MovePanel {
  static override readonly __cname: string = 'PanelWorldMoveBase';

  private target!: { readonly gx: number; readonly gy: number };

  init(target: { readonly gx: number; readonly gy: number }): void {
    const { com } = this;
    const scroll = Game.RefMgr.RefWorldConfig.setting('moveConsumeItem')![0]!.refId;
    this.target = target;
    com.tm('文本_描述').text = FW.G_W('你的城市将迁往 X:{0} Y:{1}。', target.gx, target.gy);
    com.tm('按钮_使用').setClick(this, this.move);
    // `hasDiamonds` reads the price that `showPayment` stores below; when it fails, no request is
    // sent.
    com.tm('按钮_立刻使用').setClick(this, () => this.hasDiamonds() && this.move());
    this.showPayment(scroll, reduce(fullPrice(), scroll));
  }

  /** The server takes a scroll if there is one. */
  private async move(): Promise<void> {
    const { gx: x, gy: y } = this.target;
    const { worldZoneId } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const answer = await Game.AppNetwork.send('CmdWorldMoveReqMsg', { worldZoneId, x, y }, this);
    // Without an answer the panel stays open and the map is left as it was.
    if (!answer) return;
    Game.CtrlMgr.CtrlWorld?.world?.cameraAtGridPos(x, y);
    // It pointed at where the city was
    FW.GameUIMgr.getGameUI(UIMainWorldDistance)?.hide();
    // Not awaited, because it may look for the new city for about 2 seconds (40 times 50 ms), and
    // the panel should close meanwhile.
    void showLanding(x, y);
    void this.closePanel();
  }
}
