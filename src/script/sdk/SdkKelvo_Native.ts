import { boot } from '../../framework/boot';
import { Func } from '../../framework/Func';
import { FW } from '../../framework/FW';
import { isTrue } from '../../framework/sdk/channelDocument';
import type { NativeDeviceData } from '../../framework/sdk/NativeDeviceData';
import type { Outcome, PayOrder } from '../../framework/sdk/records';
import type { SubmittedData } from '../../framework/sdk/SdkBase';
import type { ShellMessage } from '../../framework/sdk/shell';
import { Game } from '../Game';
import { textOf } from './base/SdkBaseNative';
import { SdkBaseNativeEdition } from './base/SdkBaseNativeEdition';

/** A channel of the publisher that has no ads, whatever the shell says. */
const NO_ADS = '335';
const ROLE_EVENTS: Readonly<Record<string, number>> = { EnterGame: 1, CreateRole: 2, RoleUplevel: 4 };

/** The publisher's native app. */
export class SdkKelvo_Native extends SdkBaseNativeEdition {
  static override readonly __cname: string = 'SdkKelvo_Native';

  protected override initOk(data: NativeDeviceData): void {
    const { nativeRuntime } = boot;
    const { isExitGame, channelName } = data;
    // The shell asks the player itself whether he wants to leave
    if (this.onAndroid && nativeRuntime && isTrue(isExitGame)) nativeRuntime.onBackKey = () => {};
    super.initOk(nativeRuntime?.os === 'ios' && channelName ? { ...data, channelCode: channelName } : data);
  }

  override getGameChannelId(): string | undefined {
    const { channelId, channelCode } = this.deviceData ?? {};
    return channelId && channelId !== '0' ? `${channelCode}-${channelId}` : undefined;
  }

  // ---- Account ----

  protected override onNativeLogin(): void {
    void this.sendMessageToNative('showFloat');
  }

  protected override takeAccount(login: ShellMessage): void {
    super.takeAccount(login);
    this.linkKey = Func.toNum(login.isWxLogin) === 1 ? textOf(login.unionId) : undefined;
  }

  protected override tellUnverified(failure: string): void {
    Game.showTip(FW.G_W('账号验证失败'));
    super.tellUnverified(failure);
  }

  protected override switchAccount(login: ShellMessage): Promise<void> {
    return Func.toNum(login.result) === 0 ? this.changeTo(login) : this.changeAccount();
  }

  // ---- Payment ----

  override isShowPayBtn(): boolean {
    return !FW.SdkConfig.isHidePay();
  }

  /** The game server tells when the goods are paid. */
  override async pay({ serverid, serverName, queryId, price, name, linkId }: PayOrder): Promise<Outcome> {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    if (!player) return undefined;
    const paying = this.sendMessageToNative('chongzhi', {
      serverId: serverid,
      serverName,
      roleId: String(player.id),
      roleName: player.name,
      roleLevel: String(player.level),
      outOrderid: queryId,
      pext: queryId,
      money: String(price),
      productName: name,
      productId: linkId,
      vipLevel: String(player.vipLevel),
    });
    void paying.then((answer) => {
      if (Func.toNum(answer?.result)) Game.showTip(this.payFailure(answer));
    });
    return 'payfinish';
  }

  // ---- Services ----

  override isHaveAd(): boolean {
    const { channelId, isHaveAd } = this.deviceData ?? {};
    return String(channelId) !== NO_ADS && Func.toNum(isHaveAd) === 1;
  }

  override openService(): boolean {
    if (Func.toNum(this.deviceData?.isServer) !== 1) return false;
    void this.sendMessageToNative('openService');
    return true;
  }

  override submitData(event: SubmittedData): void {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    if (!player) {
      this.warn('submitData cmdPlayer null');
      return;
    }
    const type = ROLE_EVENTS[event];
    this.log(`submitData: ${event}`);
    // Points on the way into the game are nothing to the publisher
    if (!type) return;
    const { ModelServer } = Game.ModelMgr;
    const serverId = ModelServer.getEnterServerIdOrPid();
    void this.sendMessageToNative('submitData', {
      type,
      gameAccountId: this.sdkUserId,
      serverId,
      serverName: ModelServer.getServerInfoById(serverId)?.name,
      roleId: String(player.id || 0),
      roleName: player.id ? player.name : '',
      roleLevel: String(player.level),
      vipLevel: String(player.vipLevel),
      region: '0',
      extend1: String(player.registerTime),
      extend2: event === 'RoleUplevel' ? String(Math.floor(Date.now() / 1000)) : '',
    });
  }
}
