import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdRankBattleCrossServerInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { WarTab } from './WarTab';

const LISTED = 10;

/** Who has beaten most soldiers of the enemy on the player's server. */
export class TabActivityCrossServiceRank extends WarTab {
  static override readonly __cname: string = 'TabActivityCrossServiceRank';

  getPoolUrl() {
    return 'ui://activityCrossService/组件_活动_跨服战_杀敌排行_分页' as const;
  }

  override init(): void {
    super.init();
    const { com } = this;
    com.tm('按钮_通用_问号').setClick(this, this.showPrizes);
    com.tm('按钮_敌服排行').setClick(this, this.showEnemies);
    com.tm('组件_排行榜项').visible = false;
  }

  protected async updateView(): Promise<void> {
    const { com } = this;
    com.tmc('敌服').isOn = !Game.ModelMgr.ModelCrossService.isStateJuanxian();
    const serverId = Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    const told = await Game.AppNetwork.send('CmdRankBattleCrossServerInfoReqMsg', { serverId, num: LISTED }, this);
    if (!told || this.isDestroyed()) return;
    const { ownCmdRankBattleCrossServerInfo: own, tlCmdRankBattleCrossServerInfo: rows } = told;
    com.tmc('有数据').isOn = rows.length > 0;
    com
      .tm('list')
      .initVirtualList(this, this.renderPlayer, this.onClickItem)
      .keyedBy(({ id }) => id)(rows);
    const { id, img, name, zoneId } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const none = { id, img, name, zoneId, score: '0', ranking: 0, headFrame: 0 };
    this.renderPlayer(0, com.tm('组件_排行榜项'), own ?? none);
    com.tm('组件_排行榜项').visible = true;
  }

  private renderPlayer(_index: number, row: ViewAt<'ui://async/组件_排行榜_行'>, player: CmdRankBattleCrossServerInfo): void {
    const { ranking, score, zoneId } = player;
    const zone = Game.ModelMgr.ModelPlayer.getStringAreaName(zoneId);
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, { gender: 0, ...player }, ranking, zone, BigNumberUtil.shotNumber(score));
  }

  private onClickItem(_row: object, _index: number, { id }: CmdRankBattleCrossServerInfo): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
  }

  private async showPrizes(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceKillReward();
  }

  private async showEnemies(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceKillRank();
  }
}
