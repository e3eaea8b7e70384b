import { clock } from '../../../engine';
import { BaseImpl } from '../../../framework/base/BaseImpl';
import { settled } from '../../../framework/base/result';
import { boot } from '../../../framework/boot';
import { FW } from '../../../framework/FW';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdUserBanInfo } from '../../../netProto/accounts';
import { AntiAddictionUtil } from '../../AntiAddictionUtil';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { CLOUDS_CLOSE } from '../hud/hud';

/** Frames between two looks at whether the player has said who he is. */
const IDENTITY_FRAMES = 3;
/** `type` of a ban that holds for an address instead of an account. */
const ADDRESS_BAN = 2;

const FAIL = 'fail';
const QUEUE = 'server_queue';
const IDENTITY = 'fail, checkAntiAddiction';
/** The client is to be started anew, so nothing else can be begun. */
const RESTART = 'restart';

/** By either clock: the account server's stands since its last answer, and the server has the last word anyway. 0 is for ever. */
const hasEnded = ({ banTime }: CmdUserBanInfo): boolean =>
  banTime > 0 && banTime <= Math.max(Game.AppNetwork.serverTime ?? 0, Date.now() / 1000);

/** The login scene as the way into the game sees it. */
interface Place {
  readonly destroyed: boolean;
  readonly noLoginView: boolean;
  showSdkLogin(): Promise<void>;
  accountLogin(): Promise<string | undefined>;
  showLoading(): void;
  showReady(): void;
  loadPrg(value: number): void;
  showQueue(): Promise<void>;
  leave(): Promise<void>;
}

/** Leads from the tap on "enter" into the city, or back to the ready page. */
export class ServerEntry extends BaseImpl {
  static override readonly __cname: string = 'ServerEntry';

  /** The servers were closed or unknown when they were last looked at. */
  _isServerWeihu = false;
  private _isWaitEnterGame = false;
  private awaitsIdentity = false;

  constructor(private readonly place: Place) {
    super();
  }

  get isEntering(): boolean {
    return this._isWaitEnterGame;
  }

  async enterGame(): Promise<void> {
    GameCollect.collect('enter_game');
    Game.AppSdk.dataPlacement(SdkEventType.click_login);
    FW.showStageLogText('enterGame 1');
    const { place } = this;
    if (place.destroyed) return;
    if (this._isWaitEnterGame) {
      Game.showTipWait();
      return;
    }
    this._isWaitEnterGame = true;
    // A step that throws has failed like any other
    const failure = await settled(() => this.run());
    if (failure === RESTART) return;
    if (failure) await this.comeBack(failure);
    this._isWaitEnterGame = false;
    if (failure === IDENTITY) await this.checkAntiAddictionAndEnter();
  }

  private async run(): Promise<string | undefined> {
    const refusal =
      (await this.checkAccount()) ??
      (await this.checkUser()) ??
      (await this.refreshServers()) ??
      this.checkServerChosen() ??
      this.checkServerOpen() ??
      this.checkBan() ??
      this.checkMinor() ??
      this.checkPackage();
    if (refusal) return refusal;
    this.place.showLoading();
    const failure = await Game.GameUtil.enterGameAfterLogin();
    if (!failure) await this.enterCity();
    return failure;
  }

  private async comeBack(failure: string): Promise<void> {
    const { place } = this;
    if (failure === QUEUE) await settled(() => place.showQueue());
    else this.warn(failure);
    if (!place.destroyed) place.showReady();
  }

  // ---- Checks: each answers what fails, and tells the player where he can help ----

  private async checkAccount(): Promise<string | undefined> {
    const { sdk } = Game.AppSdk;
    if (!sdk.accountInfo) await this.place.showSdkLogin();
    if (sdk.accountInfo) return undefined;
    return this.place.noLoginView ? FAIL : '-1';
  }

  private async checkUser(): Promise<string | undefined> {
    const { ModelServer } = Game.ModelMgr;
    if (!ModelServer.cmdUser) await this.place.accountLogin();
    return ModelServer.cmdUser ? undefined : FAIL;
  }

  private async refreshServers(): Promise<undefined> {
    if (this._isServerWeihu) await Game.ModelMgr.ModelServer.getServerList(true);
  }

  private checkServerChosen(): string | undefined {
    if (Game.ModelMgr.ModelServer.selectServerId) return undefined;
    Game.showTip(FW.G_W('请选择服务器'));
    return 'fail, server null';
  }

  private checkServerOpen(): string | undefined {
    const { ModelServer } = Game.ModelMgr;
    this._isServerWeihu = !ModelServer.checkServerCanEnter(ModelServer.getEnterServerIdOrPid());
    return this._isServerWeihu ? 'fail, server fix' : undefined;
  }

  private checkBan(): string | undefined {
    const ban = Game.ModelMgr.ModelServer.cmdUserBan;
    if (!ban || hasEnded(ban)) return undefined;
    const status = ban.type === ADDRESS_BAN ? 'IP地址已被封' : '账号已被封';
    void Game.CtrlMgr.CtrlTip.showPanelBeforeLoginTip({
      time: ban.banTime ? TimeUtil.time2String3(ban.banTime * 1000, true) : FW.G_W('永久'),
      isRich: true,
      ...(ban.banReason ? { tip: ban.banReason } : { showStatusLabel: status }),
    });
    return FAIL;
  }

  private checkMinor(): string | undefined {
    const minors = AntiAddictionUtil.instance;
    if (!minors.isNeedAntiAddiction()) return undefined;
    if (!minors.isHadCheckAntiAddiction() && !minors.isAntiAddictionOK) {
      minors.showAntiAddiction();
      return IDENTITY;
    }
    return minors.antiAddictionCanLogin() ? undefined : 'fail, antiAddictionCanLogin';
  }

  private checkPackage(): string | undefined {
    const { ModelServer } = Game.ModelMgr;
    const serverId = ModelServer.selectServerId!;
    if (!ModelServer.isNeedSwitchPackage(serverId)) return undefined;
    Game.CtrlMgr.CtrlTip.showSwitchPackageTips2(serverId);
    return RESTART;
  }

  /** Goes on by itself once the player has said who he is, or that he won't. */
  private async checkAntiAddictionAndEnter(): Promise<void> {
    if (this.awaitsIdentity) return;
    this.awaitsIdentity = true;
    const { place } = this;
    await FW.Task.waitUntil(() => place.destroyed || AntiAddictionUtil.instance.isAntiAddictionOK, null, IDENTITY_FRAMES);
    this.awaitsIdentity = false;
    if (!place.destroyed) await this.enterGame();
  }

  // ---- Into the city ----

  private async enterCity(): Promise<void> {
    const { place } = this;
    const { AppSdk } = Game;
    place.loadPrg(100);
    FW.showStageLogText('enterGameAfterLogin 7');
    AppSdk.submitData(SdkEventType.end_load_res);
    boot.setShowVersionVisible?.(false);
    if (place.destroyed) return;
    AppSdk.submitData(SdkEventType.show_change_loading_ani);
    void Game.CtrlMgr.CtrlUI.showChangeLoadingAni();
    const closed = clock.now + CLOUDS_CLOSE;
    try {
      await Game.GameUtil.enterMainCity();
      AppSdk.dataPlacement(SdkEventType.enter_mainScene);
      FW.showStageLogText('enterMainCity');
      if (clock.now < closed) await FW.Task.delay(closed - clock.now);
      // After a lost connection there may be another login scene
      if (!place.destroyed) await place.leave();
    } finally {
      Game.CtrlMgr.CtrlUI.closeChangeLoadingAni();
      AppSdk.submitData(SdkEventType.close_change_loading_ani);
    }
  }
}
