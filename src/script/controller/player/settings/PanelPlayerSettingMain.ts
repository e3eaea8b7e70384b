/*
 * Shows the entries of the settings menu that this edition and platform offer, and binds each to
 * what it opens. One table in `init` holds for each button whether it is there and what a tap
 * does. Apart from it stand the red dots, redrawn when their events come, and the binding id of
 * the device, which can be copied.
 */
import { boot } from '../../../../framework/boot';
import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import { CmdRemindType } from '../../../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { askForAvatar } from '../avatar';
import { RedDotType } from '../../redDot/RedDotType';

/** Ways to everything about the account and the game itself. Which there are is the edition's. */
export class PanelPlayerSettingMain extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerSettingMain';

  getPoolUrl() {
    return 'ui://player/组件_设置_弹窗' as const;
  }

  init(): void {
    const { AppSdk, CtrlMgr } = Game;
    const { CtrlPlayer, CtrlTip } = CtrlMgr;
    const isOverseas = AppSdk.isSdkHaiwaiNative || AppSdk.isSdkHaiwai_iOS;
    // More languages are offered only in a release version and not where `_iosTs_` is set. The
    // entry below also asks for the test channel or a native app.
    const isMore = FW.SdkConfig.getLanguageMore() && FW.SdkConfig.isReleaseVersion() && !boot._iosTs_;
    const entries = this.com.tm('列表_个人设置');
    // The keys are the names of the buttons in the list, by which the loop finds them, so they
    // must match the design. Each value is a pair: whether the button is there, and what a tap on
    // it does.
    const ways = {
      按钮_联系客服: [AppSdk.isOpenService(), this.askForHelp],
      按钮_设置: [true, () => CtrlPlayer.showPanelPlayerSetting()],
      按钮_好友: [true, () => CtrlMgr.CtrlFriend.showPanel()],
      按钮_更多游戏: [true, () => CtrlTip.showPanelNotice(true, FW.G_W('暂时还没有最新的游戏公告'))],
      按钮_角色管理: [!boot._iosTs_, this.showRoles],
      按钮_礼品码: [AppSdk.isOpenActivityCdKey(), () => CtrlPlayer.showPanelActivityCdKey()],
      按钮_语言切换: [
        isMore && (FW.SdkConfig.isTestQuDao() || EngineUtil.onNative),
        () => CtrlMgr.CtrlLanguage.showPanelLanguageSwitch(),
      ],
      按钮_绑定账号: [isOverseas, () => CtrlPlayer.showPanelPlayerBindAccount()],
      按钮_切换账号: [isOverseas, () => CtrlPlayer.showPanelPlayerSwitchAccount()],
      按钮_同步头像: [EngineUtil.onQQOrWxGame, () => askForAvatar(() => Game.showTip(FW.G_W('同步成功')))],
    } as const;
    for (const name of Object.keys(ways) as (keyof typeof ways)[]) {
      const [isThere, tap] = ways[name];
      // An entry that isn't offered stays in the list and is only hidden. This is decided once,
      // when the panel opens.
      entries.tm(name).visible = isThere;
      entries.tm(name).setClick(this, tap);
    }
    this.showBinding();
    const { eventProxy } = CtrlMgr.CtrlRedDot;
    // Both events lead to the same method, which draws both dots anew whichever of them has
    // changed.
    for (const badge of [RedDotType.RDFriend, RedDotType.RDGmQuestion]) eventProxy.addListener(badge, this, this.showBadges);
    // The events tell only of later changes, so the dots are drawn once by hand.
    this.showBadges();
  }

  private showBadges(): void {
    const { ModelRedDot } = Game.ModelMgr;
    const entries = this.com.tm('列表_个人设置');
    entries.tm('按钮_好友').tmc('红点').isOn = ModelRedDot.getRD(RedDotType.RDFriend).getIsActive();
    entries.tm('按钮_联系客服').tmc('红点').isOn = ModelRedDot.getRD(RedDotType.RDGmQuestion).getIsActive();
  }

  /** By which the shell of the app knows the device. */
  private showBinding(): void {
    const guid = FW.SdkConfig.nativeDeviceData?.guid;
    // Without an id the controller goes off. The empty strings below only stand in for that case.
    this.com.tmc('绑定复制').isOn = !!guid;
    this.com.tm('按钮_复制绑定').setClick(this, () => {
      Game.showTip(FW.G_W('绑定ID复制成功({0})', guid ?? ''));
      Game.AppSdk.copyContent(guid ?? '');
    });
  }

  private askForHelp(): void {
    // The reminder is reported as read without waiting for an answer, so help opens at once even
    // if the request fails.
    void Game.AppNetwork.sendQuiet('CmdRemindReadReqMsg', { cmdRemindType: CmdRemindType.gm_question });
    // `openService` tells whether it could open something; if not, the player gets a notice
    // instead.
    if (!Game.AppSdk.openService()) void Game.CtrlMgr.CtrlTip.showPanelNotice(true, FW.G_W('暂时还没联系客服功能'));
  }

  private showRoles(): void {
    // The tap is reported to the SDK before the list of roles opens.
    Game.AppSdk.submitData(SdkEventType.click_server_list);
    void Game.CtrlMgr.CtrlServer.showPanelPlayerServerList();
  }
}
