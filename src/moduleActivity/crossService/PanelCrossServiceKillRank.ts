import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdRankBattleCrossServerInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

const LISTED = 10;

/** Who has beaten most on the enemy's server, which tells that itself. */
export class PanelCrossServiceKillRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCrossServiceKillRank';

  private server = '';

  getPoolUrl() {
    return 'ui://activityCrossService/组件_跨服战_敌服排行' as const;
  }

  init(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const { ModelCrossService: war, ModelServer } = Game.ModelMgr;
    const { battleCrossServerId: serverId } = war;
    this.server = ModelServer.getServerInfoById(serverId)?.name ?? '';
    const isConnected = await war.checkConnectCrossServer();
    if (this.isDestroyed()) return;
    if (!isConnected) return Game.showTip(FW.G_W('连接跨服失败，请稍后再试'));
    war.checkAutoCloseDelayTime();
    const told = await Game.AppNetwork1.send('CmdRankBattleCrossServerInfoReqMsg', { serverId, num: LISTED }, this);
    if (!told || this.isDestroyed()) return;
    this.com.tm('list').initVirtualList(this, this.renderPlayer)(told.tlCmdRankBattleCrossServerInfo);
  }

  private renderPlayer(_index: number, row: ViewAt<'ui://async/组件_排行榜_行'>, player: CmdRankBattleCrossServerInfo): void {
    const { ranking, score } = player;
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, { gender: 0, ...player }, ranking, this.server, BigNumberUtil.shotNumber(score));
  }
}
