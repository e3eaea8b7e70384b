/*
 * Shows the daily chests and opens the next one with keys or with diamonds. The server's record of
 * the player is kept in `own`; it arrives with the first request, with each opened chest and with
 * a friend's help, and `show` draws the page from it. Which chest comes next is worked out from
 * that record, so the buttons can do nothing until it is there.
 */
import { NetSocket } from '../../framework/net/NetSocket';
import { FW } from '../../framework/FW';
import type { CmdPlayerActivityDailyTreasure, CmdShareDailyTreasureBroMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { ShareType } from '../../script/sdk/sharing';
import { localHour } from '../../script/utils/localHour';
import type { ViewAt } from '../../uikit';

/** Of `rewardMethod`. */
const [KEYS, DIAMONDS] = [1, 2];

/** Chests that fall from the sky each day. They are opened one after the other, with keys or with diamonds. */
export class TabDailyTreasure extends TabActivityBase {
  static override readonly __cname: string = 'TabDailyTreasure';

  private own: CmdPlayerActivityDailyTreasure | undefined;
  /**
   * Both ways of opening share this flag, so a second tap can't send another request while one is
   * under way.
   */
  private isOpening = false;

  getPoolUrl() {
    return 'ui://activityADailyTreasure/组件_活动_天降宝箱' as const;
  }

  private get page(): ViewAt<'ui://activityADailyTreasure/组件_活动_天降宝箱'> {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    page.tm('文本_next').fill({ num: `\u00A0${localHour()}\u00A0` });
    page.tm('每日数量').fill({ num: Game.RefMgr.RefDailyTreasureConfig.setting('rewardKeyLimitDaily') ?? 0 });
    page.tm('按钮_钻石开启').setClick(this, this.openWithDiamonds);
    // Both buttons stand for opening with keys and differ just in looks, so they share one handler
    // and later one price.
    for (const name of ['按钮_消耗_免费开启', '按钮_免费开启'] as const) page.tm(name).setClick(this, this.openWithKeys);
    page.tm('按钮_求助好友').setClick(null, () => Game.AppSdk.shareAppMessage(ShareType.box));
    page.tm('按钮_求助好友').visible = Game.AppSdk.isOpenInvite || FW.SdkConfig.isTestQuDao();
  }

  override enter(): void {
    // Listens before the page is loaded, so a friend's help that arrives early is still noticed.
    NetSocket.msgEventProxy.addListener('CmdShareDailyTreasureBroMsg', this, this.thankFriend);
    super.enter();
  }

  override exit(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityDailyTreasureInfoReqMsg', {}, this);
    // The tab may be gone by the time the answer comes, and its view must not be touched then.
    if (answer && !this.isDestroyed()) this.show(answer.cmdPlayerActivityDailyTreasure);
  }

  private thankFriend({ cmdPlayerActivityDailyTreasure }: CmdShareDailyTreasureBroMsg): void {
    Game.showTip(FW.G_W('您的好友已成功帮助您'));
    // The player is thanked in any case, but before the first answer the page isn't drawn from
    // this message.
    if (this.own) this.show(cmdPlayerActivityDailyTreasure);
  }

  private get chests() {
    return Game.RefMgr.RefDailyTreasure.getTlRef().map(({ data }) => data);
  }

  /** The one that can be opened now, if any is left today. */
  private get next() {
    // `own.id` is the last chest opened today: at 2 the next is chest 3, and at 5 of 5 none is
    // found. This needs ids that run on without gaps.
    return this.own && this.chests.find(({ id }) => id === this.own!.id + 1);
  }

  private show(own: CmdPlayerActivityDailyTreasure): void {
    const { chests, page } = this;
    // Has to be stored before `next` is read, as that getter works on the stored record.
    this.own = own;
    const { next } = this;
    // Once all chests are opened, the last one stays on show with its reward and price.
    const shown = next ?? chests.at(-1)!;
    // The last page is kept for a finished day. With six pages, chest 3 takes index 2, a chest 7
    // would stop at index 4, and a finished day has index 5.
    const kinds = page.tmc('档次');
    // Chests beyond the last picture look like it
    kinds.selectedIndex = Math.min(next ? next.id - 1 : Infinity, kinds.pages.length - (next ? 2 : 1));
    page.tm('count').text = `${own.id}/${chests.length}`;
    page.tm('文本_数量').text = own.keyNum;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(page, shown.reward);
    page.tm('星').numItems = shown.id;
    page.tmc('用钻石').isOn = !!shown.diamondConsume;
    page.tmc('全部开启').isOn = !next;
    // A finished day counts as lacking keys, too, since there is nothing left to spend them on.
    page.tmc('钥匙不足').isOn = !next || next.keyConsume > own.keyNum;
    page.tm('按钮_钻石开启', '文本_需要数量').text = shown.diamondConsume;
    for (const name of ['按钮_消耗_免费开启', '按钮_免费开启'] as const) page.tm(name, '文本_需要数量').text = shown.keyConsume;
  }

  private openWithKeys(): void {
    // Without a record neither the next chest nor the number of keys is known, so the tap is
    // handed to `untilLoaded` instead.
    if (!this.own) return void this.untilLoaded();
    if (!this.next) return Game.showTip(FW.G_W('今日开启次数已达上限'));
    if (this.next.keyConsume > this.own.keyNum) return Game.showTip(FW.G_W('钥匙数量不足'));
    void this.open(KEYS);
  }

  private openWithDiamonds(): void {
    if (!this.own) return void this.untilLoaded();
    if (!this.next) return Game.showTip(FW.G_W('今日开启次数已达上限'));
    const { diamondConsume: price } = this.next;
    // A chest whose diamond price is 0 can't be opened this way: the tap ends here without a
    // request.
    if (price > 0 && Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond)) void this.open(DIAMONDS);
  }

  private async open(rewardMethod: number): Promise<void> {
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      const answer = await Game.AppNetwork.send('CmdActivityDailyTreasureRewardReqMsg', { rewardMethod }, this);
      if (!answer) return;
      // The rewards have been granted by now, so they are shown even if the player has left the
      // tab; the page itself is redrawn only if it still exists.
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
      if (this.isDestroyed()) return;
      this.show(answer.cmdPlayerActivityDailyTreasure);
      this.page.getTransition('t0').play();
    } finally {
      // Runs after a failed request as well; otherwise one failure would block the chests for as
      // long as the tab lives.
      this.isOpening = false;
    }
  }
}
