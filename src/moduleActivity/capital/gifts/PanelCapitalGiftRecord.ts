import type { CmdBasePlayer } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../../script/controller/common/rows/players';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';

/** Who has had one of the king's gifts. */
export class PanelCapitalGiftRecord extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalGiftRecord';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_赠予记录' as const;
  }

  init(refId: number): void {
    this.com.tmc('有').selectedPage = '是';
    void this.request(refId);
  }

  private async request(refId: number): Promise<void> {
    const told = await Game.AppNetwork.send('CmdCapitalGiftBagSendRecordReqMsg', { refId }, this);
    if (!told || this.isDestroyed()) return;
    const players = told.tlCmdBasePlayer;
    this.com.tmc('有').isOn = players.length > 0;
    this.com.tm('list').initVirtualList(this, this.renderPlayer, this.tapPlayer)(players);
  }

  private renderPlayer(
    _index: number,
    row: ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_赠予记录_项'>,
    player: CmdBasePlayer,
  ): void {
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, player);
    Game.CtrlMgr.CtrlCommon.loadRankItemBg(row, isSelf(player.id));
  }

  private tapPlayer(_row: object, _index: number, { id }: CmdBasePlayer): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
  }
}
