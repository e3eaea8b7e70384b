import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdRankExpedition } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { placeName } from './names';
import { renews } from '../../script/utils/renews';

type Row = ViewAt<'ui://expedition/组件_远征行动_排行榜_行'>;

/** All expeditions, the furthest first. */
export class TabExpeditionRankAll extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabExpeditionRankAll';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_排行榜分页_总挑战' as const;
  }

  init(): void {
    void this.ask();
    renews(this, this.ask);
  }

  private async ask(): Promise<void> {
    const showRows = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ id }) => id);
    const answer = await Game.AppNetwork.send('CmdRankExpeditionReqMsg', {}, this);
    if (!answer) return;
    showRows(answer.tlCmdRankExpedition);
    const { id, img, name } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const checkPointId = Game.ModelMgr.ModelExpedition.getRefIdPass() ?? 0;
    const own = answer.ownCmdRankExpedition ?? { id, img, name, checkPointId, headFrame: 0, ranking: -1, time: 0 };
    const row = this.com.tm('组件_排行榜项');
    this.renderItem(0, row, own);
    Game.CtrlMgr.CtrlCommon.loadRankItemBg(row, false);
  }

  private renderItem(_index: number, row: Row, player: CmdRankExpedition): void {
    const checkpoint = Game.RefMgr.RefExpeditionCheckpoint.getData(player.checkPointId, false);
    const time = player.time ? TimeUtil.time2String2_(player.time * 1000, true) : '';
    const passed = Game.ModelMgr.ModelExpedition.getIndex(checkpoint);
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, { ...player, gender: 1 }, player.ranking, '', passed);
    row.tm('文本_描述').text = [placeName(checkpoint), time].filter(Boolean).join('  ');
  }

  private onClickItem(_row: object, _index: number, player: CmdRankExpedition): void {
    void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionPassInfo(player);
  }
}
