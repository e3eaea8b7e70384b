import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { Goods } from '../../ref/rows/goods';
import { ShareType } from '../../sdk/AppSdk';

/** Friends who must help. */
const HELPERS = 5;
const [DIAMOND, STAMINA] = [11, 15];
/** Pages by `status`, once enough have helped. */
const PAGES = ['邀请中', '可领取', '已领取'] as const;

/** Friends whom the player has invited help him to a reward, once a day. */
export class PanelFriendHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFriendHelp';

  private status = 0;
  private showHelpers!: ShowRows<string>;

  getPoolUrl() {
    return 'ui://friend/组件_好友互助' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_邀请').setClick(this, () => Game.AppSdk.shareAppMessage(ShareType.friend_help));
    com.tm('按钮_领取').setClick(this, this.onDraw);
    this.showHelpers = com.tm('list2').initVirtualList(this, this.renderListImg);
    GameCacheMgr.instance.getCache('CmdShareFriendHelp').eventProxy.addListener(EventType.onUpdate, this, this.updateFrindView);
    this.updateGoodsView();
    this.updateFrindView();
  }

  private updateGoodsView(): void {
    const { com } = this;
    const reward = Game.RefMgr.RefGameConfig.setting('friendHelpReward') ?? [];
    const amountOf = (id: number): number => reward.reduce((sum, { number, refId }) => (refId === id ? sum + number : sum), 0);
    com.tm('list1').initVirtualList(this, this.renderListItem)(reward);
    com.tm('ts').fill({ zs: amountOf(DIAMOND), tl: amountOf(STAMINA) });
  }

  private updateFrindView(): void {
    const { status = 0, tlCmdFriendHelp = [] } = GameCacheMgr.instance.get('CmdShareFriendHelp') ?? {};
    if (!status) {
      Game.showTip(FW.G_W('今日活动已经结束'));
      return void this.closePanel();
    }
    this.status = status;
    const faces = tlCmdFriendHelp.map(({ img }) => img);
    this.com.tmc('状态').selectedPage = faces.length < HELPERS ? PAGES[0] : (PAGES[status] ?? PAGES[2]);
    this.showHelpers([...faces, ...Array<string>(Math.max(0, HELPERS - faces.length)).fill('')]);
  }

  private renderListItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private renderListImg(_index: number, head: ViewAt<'ui://common/组件_通用_玩家头像圆'>, img: string): void {
    if (img) head.updateHead(img, 1, false);
    else head.updateHeadBg();
  }

  private async onDraw(): Promise<void> {
    if (this.status !== 1) return Game.showTip(FW.G_W('今日奖励已领取'));
    const answer = await Game.AppNetwork.send('CmdShareFriendHelpTakeRewardReqMsg', {}, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    await this.closePanel();
  }
}
