import { FW } from '../../framework/FW';
import { CmdRankType } from '../../netProto/CmdInterface';
import type { CmdDrawcardLimitRankItem } from '../../netProto/accounts';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import type { ShownPlayer } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { ViewAt } from '../../uikit';
import { checkOpen, eventId, heroName } from './event';
import type { Band } from './event';

type Row = ViewAt<'ui://activityZhaomu/组件_限时招募活动_排行榜_行'>;

/** Who on all servers has come furthest with a hero who is there for a time. */
export class TabActivityHeroLimitRank extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityHeroLimitRank';

  private tables: RefActivityData | undefined;
  private bands: readonly Band[] = [];
  private ranks = new Map<number, CmdDrawcardLimitRankItem>();

  getPoolUrl() {
    return 'ui://activityZhaomu/组件_限时招募活动_排行榜' as const;
  }

  private get isNew(): boolean {
    return Game.ModelMgr.ModelHeroLimitTimeRecruit.isNew;
  }

  override init(button: HubButton): void {
    this._explainKey = this.isNew ? 'xianshizhaomu' : 'xianshizhaomuold';
    super.init(this.isNew ? button : { ...button, btnKey: `${button.btnKey}Old` });
    const { com } = this;
    com.tmc('pay').selectedPage = Game.AppSdk.isShowPayBtn() ? 'yes' : 'no';
    com.tm('文本_规则').text = this.isNew
      ? FW.G_W('全服比拼：谁的{0}星级最高', heroName())
      : FW.G_W('全服比拼：谁为{0}招募最多', heroName());
    com.tm('按钮_奖励').setClick(this, this.showPrizes);
    com
      .tm('按钮_购买')
      .setClick(null, async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabActivityHeroLimitBuy'));
    com.tm('组件_自己').visible = false;
  }

  override get activityId(): number {
    return eventId();
  }

  override release(): void {
    this.tables?.destroy();
  }

  override async updateView(): Promise<void> {
    if (!checkOpen(this.button)) return;
    const { activityId } = this;
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const cmdRankType = this.isNew ? CmdRankType.drawcard_limit_rank : CmdRankType.drawcard_limit_old_rank;
    const question = { cmdRankType, activityId, needContent: true, playerId: player.id };
    const [answer, value] = await Promise.all([
      Game.AppNetwork.sendHttp('CmdActivityDrawcardLimitInfoCenterReqMsg', question, this),
      this.ownValue(),
    ]);
    if (!answer || this.isDestroyed()) return;
    if (answer.content) this.takeBands(answer.content);
    this.ranks = new Map(answer.tlCmdDrawcardLimitRankItem.map((rank) => [rank.index, rank]));
    const places = Array.from({ length: this.bands.at(-1)?.endRank ?? 0 }, (_, i) => i + 1);
    this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy((place) => this.ranks.get(place)?.cmdBasePlayer.id ?? place)(places);
    this.showRow(this.com.tm('组件_自己'), answer.myRanking, player, value);
    this.com.tm('组件_自己').visible = true;
  }

  private takeBands(content: string): void {
    const { ModelActivity, ModelHeroLimitTimeRecruit } = Game.ModelMgr;
    this.tables = ModelActivity.parseActivityInfoRef(this.tables, content);
    this.bands = ModelHeroLimitTimeRecruit.getActivityInfoRef<Band>(this.tables, 'Rank') ?? [];
  }

  /** The step of the own hero's stars, or the own draws. */
  private async ownValue(): Promise<number> {
    if (this.isNew) {
      const { ModelHero, ModelHeroLimitTimeRecruit } = Game.ModelMgr;
      return ModelHero.getCmdHero(ModelHeroLimitTimeRecruit.getHeroRefId())?.starRefId ?? 0;
    }
    const question = { activityId: this.activityId };
    return (await Game.AppNetwork.send('CmdActivityDrawcardLimitRankInfoReqMsg', question, this))?.point ?? 0;
  }

  private renderItem(_index: number, row: Row, place: number): void {
    const rank = this.ranks.get(place);
    this.showRow(row, place, rank?.cmdBasePlayer, rank?.value);
  }

  private showRow(row: Row, place: number, player: ShownPlayer | undefined, value: number | undefined): void {
    const { CtrlCommon } = Game.CtrlMgr;
    const band = this.bands.find(({ endRank, startRank }) => startRank <= place && place <= endRank);
    CtrlCommon.loadRankItemBg(row, player?.id === Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id);
    CtrlCommon.loadRankItemRank(row, place);
    CtrlCommon.loadPlayer(row, player);
    const words = value === undefined ? FW.G_W('需要{0}', this.told(band?.point ?? 0)) : this.told(value);
    row.tm('文本_描述').text = place > 0 ? words : FW.G_W('未上榜');
    CtrlCommon.loadListItemReward(row, band?.reward ?? []);
  }

  private told(value: number): string {
    if (!this.isNew) return FW.G_W('{0}次招募', value);
    const hero = Game.ModelMgr.ModelHeroLimitTimeRecruit.getHeroRefId();
    const { CtrlCommon } = Game.CtrlMgr;
    return CtrlCommon.starWords(CtrlCommon.getTmHeroStar(hero, value));
  }

  private onClickItem(_row: object, _index: number, place: number): void {
    const rank = this.ranks.get(place);
    if (rank) void Game.CtrlMgr.CtrlPlayerInfo.showPanelByServerId(rank.cmdBasePlayer.id, rank.serverId);
  }

  private showPrizes(): void {
    void Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('奖励预览'), tlRewards: this.bands });
  }
}
