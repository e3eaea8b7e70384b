import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Question } from '../../script/controller/common/lists/ListPages';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import { charmId, showRank } from './ranks';
import type { Rank } from './ranks';

const PAGE_SIZE = 8;

/** Players give each other flowers, and whoever gets most is the most popular. */
export class TabCharm extends TabActivityBase {
  static override readonly __cname: string = 'TabCharm';

  private ranks!: ListPages<Rank>;

  getPoolUrl() {
    return 'ui://activityCharm/组件_活动_人气之星' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const list = com.tm('list');
    const fill = list.initVirtualList(this, this.renderItem, this.onClickItem).keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    const show = (rows: readonly Rank[]): void => {
      com.tmc('无人上榜').isOn = !rows.length;
      fill(rows);
    };
    this.ranks = new ListPages<Rank>(list, { pageSize: PAGE_SIZE, ask: this.ask, show });
    com.tm('按钮_送好友').setClick(null, () => Game.CtrlMgr.CtrlFriend.showPanel());
    com.tm('按钮_排行榜').setClick(null, async () => (await Game.CtrlMgr.getCtrlActivityCharm())?.showPanelCharmRank());
    com.tm('按钮_奖励').setClick(null, async () => (await Game.CtrlMgr.getCtrlActivityCharm())?.showPanelCharmRewardRank());
    com.tm('按钮_记录').setClick(null, async () => (await Game.CtrlMgr.getCtrlActivityCharm())?.showPanelCharmRecord());
    this.gifts.forEach(([name, refId]) => com.tm(name).setClick(this, this.buy, [refId]));
  }

  private get gifts() {
    const { ModelCharm } = Game.ModelMgr;
    return [
      ['组件_道具1', ModelCharm.getItemRefId1()],
      ['组件_道具2', ModelCharm.getItemRefId2()],
    ] as const;
  }

  override updateView(): void {
    this.showStock();
    void this.ranks.refresh();
  }

  private readonly showStock = (): void => {
    if (this.isDestroyed()) return;
    for (const [name, refId] of this.gifts) {
      const stock = this.com.tm(name);
      stock.tm('组件_通用_物品').updateByRefId(refId);
      stock.tm('文本_数量').text = String(Game.ModelMgr.ModelItem.getItemCountById(refId));
    }
  };

  private async buy(refId: number): Promise<void> {
    (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItemDoBuyByRefId(refId, this.showStock);
  }

  private readonly ask = async ({ page, pageSize }: Question, total: number) => {
    const activityId = charmId();
    if (activityId === undefined) return undefined;
    const question = { activityId, startIndex: (page - 1) * pageSize, endIndex: Math.min(page * pageSize, total) - 1 };
    const answer = await Game.AppNetwork.send('CmdActivityCharmInfoReqMsg', question, this);
    return answer && { rows: answer.tlCmdCharmRankItem, totalSize: answer.totalIndex };
  };

  private renderItem(_index: number, row: Component, rank: Rank): void {
    showRank(row, rank);
  }

  private onClickItem(_row: object, _index: number, { cmdBasePlayer }: Rank): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdBasePlayer.id);
  }
}
