import type { CmdExpeditionCelebrity } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';

interface Milestone {
  readonly id: number;
  readonly desc: string;
  readonly reward: GoodsList;
}

/** Who was the first to pass what matters. All have something of it. */
export class TabExpeditionRankPass extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabExpeditionRankPass';

  private celebrities: readonly CmdExpeditionCelebrity[] = [];
  private showRows!: ShowRows<Milestone>;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_排行榜分页_名人堂' as const;
  }

  init(): void {
    this.showRows = this.com.tm('list').initVirtualList(this, this.renderItem);
    this.update();
    void this.ask();
  }

  private update(): void {
    this.showRows(Game.RefMgr.RefExpeditionServerReward.getTlRef().map(({ data }) => data));
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExpeditionCelebrityInfoReqMsg', {}, this);
    if (!answer) return;
    this.celebrities = answer.tlCmdExpeditionCelebrity;
    this.update();
  }

  private renderItem(_index: number, row: ViewAt<'ui://expedition/组件_远征行动_名人堂_行'>, milestone: Milestone): void {
    const first = this.celebrities.find(({ checkpointId }) => checkpointId === milestone.id);
    const [goods] = milestone.reward;
    row.tm('文本_描述').text = milestone.desc;
    if (goods) row.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    row.tmc('状态').selectedPage = first ? (first.reward ? '已领取' : '领取') : '未完成';
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, first?.cmdBasePlayer);
    row.tm('按钮_领取').setClick(this, this.claim, [milestone.id]);
  }

  private async claim(checkpointId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExpeditionCelebrityRewardReqMsg', { checkpointId }, this);
    if (!answer) return;
    this.celebrities = this.celebrities.map((each) => (each.checkpointId === checkpointId ? { ...each, reward: true } : each));
    this.update();
    const { tlCmdGoods } = answer.cmdGoodsList;
    if (tlCmdGoods.length) await Game.CtrlMgr.CtrlTip.showPanelShowReward(tlCmdGoods);
  }
}
