import { FW } from '../../framework/FW';
import { CmdRankType } from '../../netProto/CmdInterface';
import type { CmdTrailRank } from '../../netProto/messages';
import { PaneRank2 } from '../../script/controller/common/ranks/PaneRank2';
import type { ShownPlayer } from '../../script/controller/common/rows/players';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Page, Question } from '../../script/controller/common/lists/ListPages';
import { Game } from '../../script/Game';
import { TrailTierType } from '../../script/model/ModelTrail';
import type { Component } from '../../uikit';

const PAGE_SIZE = 6;

/** Who has come how far in the trials. */
export class PanelTrailRank extends PaneRank2<CmdTrailRank> {
  static override readonly __cname: string = 'PanelTrailRank';

  override _title = FW.G_W('试炼排行榜');
  override _tlBtnList = [
    { className: 'YONG', btnPage: FW.G_W('勇者试炼'), type: TrailTierType.YONG },
    { className: 'LU', btnPage: FW.G_W('陆军试炼'), type: TrailTierType.LU },
    { className: 'QI', btnPage: FW.G_W('器械试炼'), type: TrailTierType.QI },
    { className: 'KONG', btnPage: FW.G_W('空军试炼'), type: TrailTierType.KONG },
  ];

  private type: TrailTierType | undefined;
  private pages!: ListPages<CmdTrailRank>;

  override init(): void {
    this.pages = new ListPages(this.com.tm('list'), { pageSize: PAGE_SIZE, ask: this.ask, show: (rows) => this.showRows(rows) });
    super.init();
  }

  override swithTab(className: string): void {
    const { type } = this._tlBtnList.find((tab) => tab.className === className)!;
    if (type === this.type) return;
    this.type = type;
    this.showRows([]);
    this.com.tm('list').scrollToView(0);
    void this.pages.restart();
  }

  private readonly ask = async (question: Question): Promise<Page<CmdTrailRank> | undefined> => {
    const { type } = this;
    const request = { cmdRankType: CmdRankType.trail_1 + type! - 1, ...question };
    const answer = await Game.AppNetwork.send('CmdTrailRankReqMsg', request, this);
    if (!answer || type !== this.type) return undefined;
    this.showOwn(answer.myRanking);
    return { rows: answer.tlCmdTrailRank, totalSize: answer.totalSize };
  };

  protected override renderItem(index: number, row: Component, data: CmdTrailRank): void {
    super.renderItem(index, row, data);
    this.show(row, { ...data.cmdRankPlayerInfo, gender: 1 }, index + 1, data.tierRefId, data.cmdRankPlayerInfo.zoneId);
  }

  private showOwn(ranking: number): void {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const row = this.com.tm('组件_排行榜项');
    row.visible = true;
    this.show(row, player, ranking, Game.ModelMgr.ModelTrail.getDataByType(this.type!).tierRefId, player.worldZoneId);
  }

  private show(row: Component, player: ShownPlayer, rank: number, tierRefId: number, zone: number): void {
    const passed = Game.ModelMgr.ModelTrail.getIndexByTypeAndId(this.type!, tierRefId);
    Game.CtrlMgr.CtrlCommon.renderItemRank(row, player, rank, FW.G_W('通关层数'), passed, zone);
  }
}
