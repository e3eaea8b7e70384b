/*
 * Shows the portrait and level of a role about to be deleted, and asks a second time before
 * anything happens. The role, callback and caller arrive together in init and travel unchanged
 * through the confirm button to the general tip box, which gets the callback to run with the role.
 * Nothing is deleted here.
 */
import { FW } from '../../../framework/FW';
import type { CmdUserPlayer } from '../../../netProto/accounts';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';

export interface Deletion {
  readonly cmdUserPlayer: CmdUserPlayer;
  /** Runs with the role once the player has agreed twice. */
  readonly callback: (role: CmdUserPlayer) => unknown;
  /**
   * Receives the callback as its this, so a method can be passed unbound.
   */
  readonly caller: object;
}

/** Shows the role that is to be deleted. Whoever goes on has to confirm it once more. */
export class PanelPlayerDeletTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerDeletTips';

  getPoolUrl() {
    return 'ui://serverList/组件_角色管理_角色删除' as const;
  }

  init(deletion: Deletion): void {
    const { com } = this;
    const { img, level, frameRefId } = deletion.cmdUserPlayer;
    com.tm('组件_通用_头像').updateHead(RefGame.headUrlParse(img, 1), 1, !!frameRefId, frameRefId);
    com.tm('文本_等级').fill({ count: level });
    com.tm('按钮_取消').setClick(this, this.closePanel);
    com.tm('按钮_确定').setClick(this, this.askAgain, [deletion]);
  }

  /**
   * This panel stays open beneath the second question, so whoever declines there is back here.
   * Closing it after consent is left to the callback.
   */
  private askAgain({ cmdUserPlayer, callback, caller }: Deletion): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('删除角色后(Lv.{0})的数据将无法恢复，是否确认删除？', cmdUserPlayer.level),
      isDouble: true,
      isReverseBtn: true,
      rightCallback: callback,
      rightCallbackCaller: caller,
      rightcallbackLeftParam: cmdUserPlayer,
    });
  }
}
