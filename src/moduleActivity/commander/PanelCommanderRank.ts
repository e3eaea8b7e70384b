import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdTaskPlayerCommanderRankItem } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showRewards } from '../../script/controller/common/rows/goods';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { prizeFor, showPlace } from './places';
import { renews } from '../../script/utils/renews';

/** Today's best commanders, and what their places are worth. */
export class PanelCommanderRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCommanderRank';

  getPoolUrl() {
    return 'ui://commander/组件_最强指挥官_排行榜' as const;
  }

  init(): void {
    this.com.tm('组件_排行榜_当前玩家').visible = false;
    void this.load();
    renews(this, this.load);
  }

  private async load(): Promise<void> {
    const { com } = this;
    const own = com.tm('组件_排行榜_当前玩家');
    const answer = await Game.AppNetwork.send('CmdTaskCommanderRankReqMsg', {}, this);
    if (!answer || this.isDestroyed()) return;
    const rows = answer.tlCmdTaskPlayerCommanderRankItem;
    com.tmc('空').isOn = !rows.length;
    com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id)(rows);
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const zone = Game.RefMgr.RefWorldZone.getData(player.zoneId, false)?.name ?? FW.G_W('未选择');
    const points = BigNumberUtil.shotNumber(answer.point);
    Game.CtrlMgr.CtrlCommon.renderItemRank1(own, player, answer.myIndex, zone, points);
    showPlace(own, this.places, answer.myIndex);
    own.visible = true;
  }

  private get places() {
    return Game.RefMgr.RefTaskCommanderRank.getTlRef().map(({ data }) => data);
  }

  private renderItem(
    _index: number,
    row: ViewAt<'ui://commander/组件_最强指挥官_排行榜_行'>,
    { cmdBasePlayer, index, point }: CmdTaskPlayerCommanderRankItem,
  ): void {
    const { places } = this;
    const words = FW.G_W('{0}级', cmdBasePlayer.level);
    const line = row.tm('组件_排行榜项');
    Game.CtrlMgr.CtrlCommon.renderItemRank1(line, cmdBasePlayer, index, words, BigNumberUtil.shotNumber(point));
    showPlace(line, places, index);
    showRewards(row, 'rewardList', prizeFor(places, index));
  }

  private onClickItem(_row: object, _index: number, { cmdBasePlayer }: CmdTaskPlayerCommanderRankItem): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdBasePlayer.id);
  }
}
