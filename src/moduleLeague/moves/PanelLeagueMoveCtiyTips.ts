/*
 * Shows one invitation to move the city and carries out the player's consent. init fills the panel
 * from the flow message and binds isFree to the button, so a tap takes the same branch as the text
 * that was shown. A free move is sent to the server here and ends with the camera over the city.
 * Otherwise the world controller opens its own panel for the move and this one closes.
 */
import { FW } from '../../framework/FW';
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import { StringUtil } from '../../framework/utils/StringUtil';
import type { CmdFlowMessage, CmdFlowMessageLeagueMoveInvite } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';

/** Leads to the league. */
const SCROLL = 'item_lianmengqianchengling';

/** Where a member asks the player to, and whether that costs nothing. */
export const invitationOf = ({ extend }: CmdFlowMessage): CmdFlowMessageLeagueMoveInvite | undefined =>
  ProtoCoder.payloadOf(extend);

/** Somebody asks the player to bring his city to their league. */
export class PanelLeagueMoveCtiyTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueMoveCtiyTips';

  getPoolUrl() {
    return 'ui://league/组件_联盟_迁城邀请弹窗' as const;
  }

  init(message: CmdFlowMessage): void {
    const { com } = this;
    const { gender, headFrameRefId, img, name } = message.cmdBasePlayer;
    // Without a payload the invitation counts as one that costs the item, with 0 filled into the
    // text.
    const { index = 0, isFree = false } = invitationOf(message) ?? {};
    const text = StringUtil.formatS(Game.RefMgr.RefFlowMessage.getData(message.refId)?.content ?? '', [name, index]);
    com.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    com.tmc('免费').isOn = isFree;
    com.tm('icon').url = isFree ? '' : RefGame.urlOf(Game.RefMgr.RefItemDaoJuKey.getData(SCROLL)?.icon);
    com.tm('文本_描述').text = isFree ? text + FW.G_W('(如有部队出征在外，会被强制迁回)') : text;
    com.tm('按钮_迁移').setClick(this, this.onMove, [isFree]);
  }

  private async onMove(isFree: boolean): Promise<void> {
    if (!Game.ModelMgr.ModelLeague.isHaveLeague()) {
      Game.showTip(FW.G_W('已不在联盟'));
      return this.closePanel();
    }
    if (isFree) return this.move();
    (await Game.CtrlMgr.getCtrlWorld())?.showPanelWorldLeagueMoveTips();
    await this.closePanel();
  }

  private async move(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: true }, this);
    if (this.isDestroyed()) return;
    // No answer closes the panel, while an answer without isSuccess leaves it open, so the player
    // can tap again.
    if (!answer) return this.closePanel();
    if (!answer.isSuccess) return;
    Game.showTip(FW.G_W('迁城成功'));
    await FW.GamePanelMgr.removeAllGamePanel();
    const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const ctrl = await Game.CtrlMgr.getCtrlWorld();
    // The camera moves only if the callback is told that the scene is there.
    await ctrl?.checkLoadScene(x, y, (isThere) => isThere && ctrl.world?.cameraAtGridPos(x, y, false));
  }
}
