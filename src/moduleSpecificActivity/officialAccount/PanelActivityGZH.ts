/*
 * Shows the game's official account and hands out a reward for following it. init() fills in the
 * account, then updateView() finds out whether the player has shared his profile and, if so, gets
 * the status from the server through request(). Each status goes through setStateBtnGet(), which
 * picks the button to show or closes the panel once the reward is taken. Since the player can
 * close the panel during a wait, isDestroyed() is checked before the view is touched.
 */
import { FW } from '../../framework/FW';
import { isProfileShared, miniGame } from '../../framework/sdk/miniGame';
import { CmdStatusEnum } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import type { SDKConfig } from '../../script/ref/rows/platform';

/** Stands in on the test channel for editions without an account. */
const SAMPLE = 'Dravo_xcx_tavi';

/** A reward for players who follow the game's account on the host where they play. */
export class PanelActivityGZH extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelActivityGZH';

  getPoolUrl() {
    return 'ui://activityGZH/组件_活动公众号' as const;
  }

  private get isTest(): boolean {
    return FW.SdkConfig.isTestQuDao();
  }

  init(): void {
    const { com, isTest } = this;
    // The edition's own account comes first; the sample is used only on the test channel.
    const account = Game.AppSdk.getRefSDKConfig() ?? (isTest ? Game.RefMgr.RefSDKConfig.getData(SAMPLE) : undefined);
    // Without an account there is nothing to follow, so the panel closes before any button is
    // wired.
    if (!account) return void this.closePanel();
    com.tmc('测试').selectedPage = isTest ? 'yes' : 'no';
    com.tm('按钮_测试').setClick(this, this.onClickTest);
    com.tm('按钮_客服').setClick(this, this.onClickKefu);
    com.tm('按钮_复制').setClick(null, () => Game.AppSdk.copyContent(account.gzh ?? ''));
    com.tm('按钮_领取').setClick(this, this.onClickGet);
    com.tm('按钮_授权').setClick(this, this.onClickAvatar);
    this.showAccount(account);
    // A state to show until the server has answered.
    this.setStateBtnGet(CmdStatusEnum.uncomplete);
    void this.updateView();
  }

  private showAccount({ gameName = '', gameName1 = '', gzh = '', gzhIconUrl = '' }: SDKConfig): void {
    const { com } = this;
    com.tm('文本_游戏名字').text = gameName;
    com.tm('文本_游戏名字1').fill({ name: gameName1 });
    com.tm('装载器_公众号').url = gzhIconUrl;
    com.tm('文本_公众号').text = gzh;
    const goods = Game.RefMgr.RefGameConfig.setting('focusOfficialAccountsReward', false) ?? [];
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, goods);
  }

  private async updateView(): Promise<void> {
    const isShared = await this.isAvatarOk();
    if (this.isDestroyed()) return;
    if (!isShared) return this.setStateBtnGet(undefined);
    // On the test channel the status is fetched right away with focus false, and the test button
    // can later send true.
    if (this.isTest) await this.request(false);
    // The callback is passed as a bare method, so its caller has to go along for this to be right
    // inside it.
    if (!this.isDestroyed()) Game.AppSdk.openSDKGZH({ callback: this.request, callbackCaller: this });
  }

  private async isAvatarOk(): Promise<boolean> {
    // The test channel answers from the controller's flag, without asking the host.
    if (this.isTest) return !!Game.CtrlMgr.CtrlActivityGZH?.isTestProfileShared;
    // Elsewhere there is nobody to ask
    return !miniGame() || veiled('getSetting', isProfileShared);
  }

  private async request(focus: boolean): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityGZHInfoReqMsg', { focus }, this);
    if (answer && !this.isDestroyed()) this.setStateBtnGet(answer.status);
  }

  /** Without a status the player has yet to say who he is. */
  private setStateBtnGet(status: number | undefined): void {
    // The reward has been taken, so there is nothing left to offer.
    if (status === CmdStatusEnum.reward) return void this.closePanel();
    const pages = { [CmdStatusEnum.uncomplete]: '未完成', [CmdStatusEnum.complete]: '可领取' } as const;
    // A status outside the table, undefined included, finds no page and falls back to 授权, the
    // request for consent.
    this.com.tmc('状态').selectedPage = pages[status as keyof typeof pages] ?? '授权';
  }

  private async onClickGet(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityGZHRewardReqMsg', {});
    if (!answer) return;
    const { tlCmdGoods } = answer.cmdGoodsList;
    // Comes before the check for a closed panel, so the player sees the goods even if he has
    // closed it meanwhile.
    if (tlCmdGoods.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(tlCmdGoods);
    if (!this.isDestroyed()) this.setStateBtnGet(answer.status);
  }

  private onClickKefu(): void {
    // A falsy result means that no service window was opened, and the player gets a notice
    // instead.
    if (!Game.AppSdk.openService()) void Game.CtrlMgr.CtrlTip.showPanelNotice(true, FW.G_W('暂时还没联系客服功能'));
  }

  private onClickAvatar(): void {
    void Game.CtrlMgr.CtrlTip.showPanelPrivilegeAsk({
      tips: FW.G_W('为了让你的好友知道你是谁，我们需要你的授权'),
      caller: this,
      succeed: () => this.onClickAvatarOk(),
    });
  }

  private async onClickAvatarOk(): Promise<void> {
    // Must precede isAvatarOk(), which reads this flag on the test channel.
    if (this.isTest) Object.assign(Game.CtrlMgr.CtrlActivityGZH!, { isTestProfileShared: true });
    if (await this.isAvatarOk()) Game.showTip(FW.G_W('授权成功'));
    // Runs whether or not consent is now found: with it the status is fetched, without it the
    // panel asks for consent again.
    if (!this.isDestroyed()) await this.updateView();
  }

  private onClickTest(): void {
    if (this.isTest) void this.request(true);
  }
}
