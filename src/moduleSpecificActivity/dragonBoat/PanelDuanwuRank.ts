/*
 * Shows a paged ranking list, with the player's own entry in a separate row. Asking for a page
 * first loads the activity's tables and then sends the request; the answer fills the own row
 * before its rows go back to the pager. Both kinds of row are drawn by the same method, which
 * finds the reward for a place in those tables, so a row drawn before they are loaded has no
 * reward button.
 */
import { FW } from '../../framework/FW';
import type { CmdDragonBoatRankItem } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Question } from '../../script/controller/common/lists/ListPages';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ActivitySetting, RefActivityData } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';

type Row = ViewAt<'ui://dragonBoatRace/组件_端午节_排行榜_行'>;

/** What places are worth. */
interface Band {
  /**
   * Both ends belong to the band: [4, 10] covers places 4 and 10, but not 11.
   */
  readonly rank: readonly [first: number, last: number];
  readonly icon: string;
  readonly reward: GoodsList;
}

const PAGE_SIZE = 10;
const TABLES = ['dragonBoatConfig', 'dragonBoatRankReward'];

/** Whose boats were fastest. */
export class PanelDuanwuRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDuanwuRank';

  private activityId = 0;
  private tables: RefActivityData | undefined;
  private showRanks!: ShowRows<CmdDragonBoatRankItem>;

  getPoolUrl() {
    return 'ui://dragonBoatRace/组件_端午节_排行榜' as const;
  }

  init(activityId: number): void {
    this.activityId = activityId;
    const list = this.com.tm('list');
    this.showRanks = list.initVirtualList(this, this.renderRank).keyedBy(({ cmdRankPlayerInfo }) => cmdRankPlayerInfo.id);
    // Until an answer comes, the own row shows the player's name with place 0 and score 0.
    this.showOwn(undefined);
    const show = (rows: readonly CmdDragonBoatRankItem[]): void => {
      this.com.tmc('提示').isOn = !rows.length;
      this.showRanks(rows);
    };
    void new ListPages<CmdDragonBoatRankItem>(list, { pageSize: PAGE_SIZE, ask: this.ask, show }).restart();
  }

  override release(): void {
    this.tables?.destroy();
  }

  /**
   * A field with an arrow function, so that `this` still holds when the pager calls it on its own.
   * It yields undefined if the panel has been closed or no answer came.
   */
  private readonly ask = async (question: Question) => {
    const { activityId } = this;
    await this.loadTables();
    if (this.isDestroyed()) return undefined;
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatRankReqMsg', { activityId, ...question }, this);
    if (!answer || this.isDestroyed()) return undefined;
    this.showOwn(answer.ownCmdDragonBoatRankItem);
    return { rows: answer.tlCmdDragonBoatRankItem, totalSize: answer.totalSize };
  };

  private async loadTables(): Promise<void> {
    // Loaded with the first page and kept for later ones. If nothing came, the next page tries
    // again.
    this.tables ??= await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, TABLES);
    const count = this.tables?.getData<ActivitySetting<number>>('dragonBoatConfig', 'key')?.get('maxRankSize')?.value;
    if (count && !this.isDestroyed()) this.com.tm('文本_排名').fill({ count });
  }

  private showOwn(item: CmdDragonBoatRankItem | null | undefined): void {
    const { id, name } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    // A player without an entry gets place 0, which a band starting at 1 does not match.
    const { cmdRankPlayerInfo = { id, name, ranking: 0 }, score = 0 } = item ?? {};
    this.show(this.com.tm('组件_排行榜_当前玩家'), cmdRankPlayerInfo, score);
  }

  private renderRank(_index: number, row: Row, { cmdRankPlayerInfo, score }: CmdDragonBoatRankItem): void {
    this.show(row, cmdRankPlayerInfo, score);
  }

  private show(row: Row, { id, name, ranking }: { id: bigint; name: string; ranking: number }, score: number): void {
    const { CtrlCommon } = Game.CtrlMgr;
    CtrlCommon.loadRankItemRank(row, ranking);
    CtrlCommon.loadRankItemBg(row, isSelf(id));
    row.tm('文本_名称').text = name;
    row.tm('文本_时间').fill({ s: score });
    const bands = this.tables?.getData<Band>('dragonBoatRankReward');
    // With bands [1, 1] and [2, 3], place 3 fails the first and takes the second.
    const band = bands?.find(({ rank: [first, last] }) => first <= ranking && ranking <= last);
    const button = row.tm('按钮_奖励');
    // Set either way, since the same row can be drawn again for another place.
    button.visible = !!band;
    if (!band) return;
    button.tm('icon').url = RefGame.urlOf(band.icon);
    button.setClick(this, this.showReward, [band.reward]);
  }

  private showReward(tlCmdGoods: GoodsList): void {
    void Game.CtrlMgr.CtrlTip.showPanelShow({ title: FW.G_W('奖励预览'), tip: '', cmdGoodsList: { tlCmdGoods } });
  }
}
