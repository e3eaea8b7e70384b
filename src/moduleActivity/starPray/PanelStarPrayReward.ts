/*
 * Lets the player pick one of the goods offered for a ball and claim it. load fetches how often
 * rewards were taken before the list is first drawn; after that choose sets the choice and draws
 * again, and claim sends it. The request does not name the goods but only says whether they are a
 * first reward, so the order of tlReward matters: first rewards have to stand before the second
 * ones.
 */
import { FW } from '../../framework/FW';
import type { CmdActivityStarPrayRewardTimes } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';
import { limitOf } from './balls';
import type { BallRow } from './balls';

export interface StarPrayRewards {
  readonly activityId: number;
  /** The player chooses one of them. */
  readonly tlReward: GoodsList;
  /** The ball that he has them for. */
  readonly ref: BallRow | undefined;
}

/** Ends a round of prayers with a reward. */
export class PanelStarPrayReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelStarPrayReward';

  private given!: StarPrayRewards;
  private taken: readonly CmdActivityStarPrayRewardTimes[] = [];
  private chosen: Goods | undefined;
  private showRows!: ShowRows<Goods>;

  getPoolUrl() {
    return 'ui://activityStarPray/组件_星辰祈福_奖励' as const;
  }

  init(given: StarPrayRewards): void {
    this.given = given;
    const { tlReward } = given;
    // A single reward is chosen from the start and can be claimed without a tap on it.
    if (tlReward.length === 1) this.chosen = tlReward[0];
    else this.com.tm('文本_提示').text = FW.G_W('请选择一件奖励，领取后本轮祈福结束');
    this.showRows = this.com.tm('list').initVirtualList(this, this.renderReward, this.choose);
    this.com.tm('按钮_领取').setClick(this, this.claim);
    void this.load();
  }

  private async load(): Promise<void> {
    const { activityId, ref } = this.given;
    // Without a row for the ball there are no limits to ask about, and the list is drawn at once.
    if (ref) {
      const answer = await Game.AppNetwork.send('CmdActivityStarPrayRewardInfoReqMsg', { activityId, isAll: false }, this);
      if (this.isDestroyed()) return;
      // Without the counts the remaining times would be wrong, so the window closes again.
      if (!answer) return void this.closePanel();
      this.taken = answer.tlCmdRewardTimes;
    }
    this.updateView();
  }

  private updateView(): void {
    // Grey until something is chosen. claim checks the choice again for itself.
    this.com.tm('按钮_领取').tmc('变灰').isOn = !this.chosen;
    this.showRows(this.given.tlReward);
  }

  private isFirst(goods: Goods): boolean {
    const { ref, tlReward } = this.given;
    // With two first rewards, indexes 0 and 1 are first ones and index 2 is not; without a row
    // only index 0 is. indexOf compares objects, so goods must come from this very list and not be
    // a copy.
    return tlReward.indexOf(goods) < (ref?.firstReward.length ?? 1);
  }

  private renderReward(_index: number, row: ViewAt<'ui://activityStarPray/组件_星辰祈福_奖励项'>, goods: Goods): void {
    const { ref } = this.given;
    // A most of 0 leaves the text for the remaining times empty, which is also what goods without
    // a ball row get.
    const { left, most } = ref ? limitOf(ref, this.isFirst(goods), this.taken) : { left: 0, most: 0 };
    row.tmc('选择框').selectedPage = goods === this.chosen ? '有' : '无';
    row.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    row.tm('组件_通用_物品').notShowTips = true;
    row.tm('组件_名字').text = most > 0 ? FW.G_W('剩余次数\n{0}/{1}', left, most) : '';
  }

  private choose(_row: object, _index: number, goods: Goods): void {
    this.chosen = goods;
    this.updateView();
  }

  private async claim(): Promise<void> {
    const { chosen, given } = this;
    if (!chosen) return Game.showTip(FW.G_W('请先选择领取的物品'));
    const request = { activityId: given.activityId, isFirstReward: this.isFirst(chosen) };
    // TabActivityStarPray listens for the answer to this request and shows the next ball from it,
    // so nothing is handed back from here.
    const answer = await Game.AppNetwork.send('CmdActivityStarPrayRewardReqMsg', request);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    // The goods are shown even if the window has gone in the meantime; only the closing depends on
    // it.
    if (!this.isDestroyed()) await this.closePanel();
  }
}
