/*
 * Shows a ranking page by page, with the player's own points and place above it. `init` builds a
 * `ListPages`, which calls `ask` for rows and passes them to the list; `updateView` starts it
 * afresh. Every answer also carries the own place, which `ask` keeps for `jump`. The points come
 * from `ModelTreasureFever`, where the activity tab puts them.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdMysticalTreasuresRankItem } from '../../netProto/accounts';
import type { Given } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Question } from '../../script/controller/common/lists/ListPages';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { rowsOf } from './treasure';

/**
 * Used both for asking and for finding the page of a place, so the two can't drift apart.
 */
const PAGE_SIZE = 8;

/** Who has opened most treasures, over all servers. */
export class TabTreasureFeverRank extends TabActivityBase {
  static override readonly __cname: string = 'TabTreasureFeverRank';

  /**
   * Made in `init`, which has to run before `updateView` or `jump`.
   */
  private pages!: ListPages<CmdMysticalTreasuresRankItem>;
  /** 0 or less without one. */
  private place = 0;

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_活动_神秘宝藏_排行榜' as const;
  }

  override init(given: Given): void {
    super.init(given);
    const { com } = this;
    const list = com.tm('list');
    // Keyed by player, so a row is known by whom it shows and not by its position.
    const show = list.initVirtualList(this, this.renderRank, this.onClickRank).keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    this.pages = new ListPages(list, { pageSize: PAGE_SIZE, ask: this.ask, show, jumps: true });
    com.tm('按钮_排名奖励').setClick(this, this.showRewards);
    com.tm('按钮_跳转查看').setClick(this, this.jump);
  }

  override updateView(): void {
    this.com.tm('文本_积分').text = BigNumberUtil.shotNumber(Game.ModelMgr.ModelTreasureFever.point);
    void this.pages.restart();
    this.com.tm('list').scrollToView(0);
  }

  /** What was open above it, such as the card of a player, has changed nothing here. */
  override becomeTop(): void {}

  /**
   * An arrow function in a field, as `ListPages` gets it on its own and `this` must still be the
   * tab.
   */
  private readonly ask = async (question: Question) => {
    const playerId = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
    const request = { ...question, activityId: this.activityId, playerId };
    const answer = await Game.AppNetwork.sendHttp('CmdActivityMysticalTreasuresRankReqMsg', request, this);
    // Undefined tells the pages that there are no rows to add. Place and text stay as they were.
    if (!answer || this.isDestroyed()) return undefined;
    this.place = answer.myRanking;
    // A place of 0 or less is shown as not ranked.
    this.com.tm('文本_排名').text = this.place > 0 ? this.place : FW.G_W('未上榜');
    return { rows: answer.tlCmdMysticalTreasuresRankItem };
  };

  private jump(): void {
    // Without a place there is no page to go to, so the player gets a tip instead.
    if (this.place <= 0) return Game.showTip(FW.G_W('未上榜'));
    // Places count from 1: 8 is still on page 1, 9 is on page 2, and 17 is on page 3.
    void this.pages.jump(Math.ceil(this.place / PAGE_SIZE));
    this.com.tm('list').scrollToView(0);
  }

  private showRewards(): void {
    const tlRewards = rowsOf('mysticalTreasuresRankReward');
    void Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('宝藏积分排名奖励'), tlRewards });
  }

  private renderRank(
    _index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_排行榜_行'>,
    { cmdBasePlayer, index, point, serverName }: CmdMysticalTreasuresRankItem,
  ): void {
    Game.CtrlMgr.CtrlCommon.renderItemRank1(row, cmdBasePlayer, index, serverName, BigNumberUtil.shotNumber(point));
  }

  private onClickRank(_row: object, _index: number, { cmdBasePlayer, serverId }: CmdMysticalTreasuresRankItem): void {
    // A click on the own row opens nothing. Others are looked up with their server, as the ranking
    // spans several.
    if (!isSelf(cmdBasePlayer.id)) void Game.CtrlMgr.CtrlPlayerInfo.showPanelByServerId(cmdBasePlayer.id, serverId);
  }
}
