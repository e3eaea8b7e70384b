import { BaseImpl } from '../../../framework/base/BaseImpl';
import { only } from '../../../framework/base/only';
import { EngineUtil } from '../../../framework/EngineUtil';
import { Func } from '../../../framework/Func';
import { FW } from '../../../framework/FW';
import { miniGame } from '../../../framework/sdk/miniGame';
import { WxUtil } from '../../../framework/utils/WxUtil';
import type { AccountInfo } from '../../../framework/sdk/records';
import type { CmdUserLoginRspMsg } from '../../../netProto/accounts';
import { CmdConnectType } from '../../../netProto/CmdInterface';
import type { CmdPlayerRegistRspMsg } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { AccountData, Data, Outcome } from '../../net/messages';
import { readDevice } from './device';
import type { Device } from './device';

type LoginRequest = Data<'CmdPlayerLoginReqMsg'>;
type ShareInfo = NonNullable<LoginRequest['cmdPlayerShareInfo']>;

export interface LoginOptions extends Pick<LoginRequest, 'crossServerId' | 'battleFort' | 'loginMode'> {
  /** Renews a lost connection. */
  readonly isReconnect?: boolean;
  /** On the server where a war between servers is fought, with the other fields. */
  readonly crossService?: boolean;
}

export type LoginResult = Outcome<'CmdPlayerLoginReqMsg'>;

export interface RegistResult {
  readonly cmdPlayerRegistRspMsg: CmdPlayerRegistRspMsg | undefined;
  readonly errMsg: string | undefined;
}

/**
 * All requests by which a client becomes a player: the account's login at the account server, the role's at a game server.
 * Players may change the account on the platform's side at any time; then nothing is sent or stored for the former one.
 */
export class LoginUtil extends BaseImpl {
  static override readonly __cname: string = 'LoginUtil';

  static get instance(): LoginUtil {
    return only(LoginUtil);
  }

  // ---- Account ----

  async userLogin(): Promise<CmdUserLoginRspMsg | undefined> {
    const account = Game.AppSdk.getAccountInfo();
    if (!account) {
      this.warn('userLogin accountInfo null');
      return undefined;
    }
    const { openId } = account;
    FW.setLoadTimeStart('login_userLogin');
    const answer = await Game.AppNetwork.sendHttp('CmdUserLoginReqMsg', this.accountLogin(account));
    FW.setLoadTimeEnd('login_userLogin');
    if (!answer || Game.AppSdk.getAccountInfo()?.openId !== openId) return undefined;
    Game.ModelMgr.ModelServer.updateInfoByCmdUserLoginRspMsg(answer, openId);
    Game.ModelMgr.ModelPlayer.setLevelCloudStorage(true);
    Game.ModelMgr.ModelTime.serverTimeZone = answer.utc;
    return answer;
  }

  private accountLogin({ userType, openId }: AccountInfo): AccountData<'CmdUserLoginReqMsg'> {
    const { AppSdk: sdk } = Game;
    return {
      cmdUser: { id: 0n, userType, linkKey: openId, sdkUserType: sdk.getSdkUserType(), sdkLinkey: sdk.getSdkLinkey() },
      cmdUserChannel: channel(),
      cmdUserClientInfo: this.getCmdUserClientInfo(),
    };
  }

  /** The platform's account, if the account server knows that one. */
  private get account(): AccountInfo | undefined {
    const account = Game.AppSdk.getAccountInfo();
    return account?.openId === Game.ModelMgr.ModelServer.userOpenId ? account : undefined;
  }

  // ---- Role ----

  /** Logs a role in, the selected one unless told otherwise. */
  async playerLogin(playerId?: bigint, options: LoginOptions = {}): Promise<LoginResult> {
    const request = this.getPlayerLoginParam(playerId);
    if (!request) return { errMsg: 'fail param null', isRefused: false };
    const { isReconnect, crossService, crossServerId, battleFort, loginMode } = options;
    FW.setLoadTimeStart('login_playerLogin');
    const how = {
      ...(isReconnect && { connectType: CmdConnectType.reconnect }),
      ...(crossService && { crossServerId, battleFort, loginMode }),
    };
    const result = await Game.AppNetwork.sendOrTell('CmdPlayerLoginReqMsg', { ...request, ...how }, '角色登录失败');
    FW.setLoadTimeEnd('login_playerLogin');
    return result;
  }

  /** What the status of an answered login means for somebody who has a role there; nothing when he is logged in. */
  getLoginFailure(status: number): string | undefined {
    switch (status) {
      case 0:
        return undefined;
      case 1:
        return 'fail, reconnectServer player null';
      case 2:
        return FW.G_W('服务器维护中');
      case 3:
        this.warn('如果客户端发送是断线重连，则需要断线重载过');
        return 'fail playerLogin';
      case 4:
        return FW.G_W('服务器维护中，需要重新刷新服务器列表');
      default:
        return 'fail';
    }
  }

  /** Logs in on the server where a war between servers is fought; who only watches needs no login. */
  async loginCrossServer(): Promise<boolean> {
    const { loginMode, battleFort } = Game.ModelMgr.ModelCrossService;
    if (loginMode === 1) return true;
    const crossServerId = Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    FW.setLoadTimeStart('login_loginCrossServer_playerLogin');
    const { rsp, errMsg } = await this.playerLogin(undefined, { crossService: true, crossServerId, battleFort, loginMode });
    FW.setLoadTimeEnd('login_loginCrossServer_playerLogin');
    const failure = rsp ? this.getLoginFailure(rsp.status) : errMsg;
    if (failure) this.error('loginCrossServer', failure);
    return !failure;
  }

  async playerRegist(name = ''): Promise<RegistResult> {
    const { account } = this;
    if (!account) return { cmdPlayerRegistRspMsg: undefined, errMsg: 'fail account switch' };
    const img = EngineUtil.onWeiXinMiniGame ? WxUtil.instance.avatarUrl : '';
    const start = Date.now();
    this.log('playerRegist', name);
    FW.setLoadTimeStart('login_playerRegist');
    const request = { ...this.role(account), name, img };
    const { rsp, errMsg } = await Game.AppNetwork.sendOrTell('CmdPlayerRegistReqMsg', request, '角色创建失败');
    FW.setLoadTimeEnd('login_playerRegist');
    if (rsp?.status === 0) this.warn('角色注册成功');
    this.warn(`角色创建耗时: ${Date.now() - start}`);
    const refusal = { 1: '角色已存在', 2: '角色注册失败' }[rsp?.status ?? 0];
    return { cmdPlayerRegistRspMsg: rsp, errMsg: refusal ? FW.G_W(refusal) : errMsg };
  }

  // ---- What the requests say ----

  /** Nothing when the player has changed the account. */
  getPlayerLoginParam(playerId?: bigint): LoginRequest | undefined {
    const { account } = this;
    if (!account) return undefined;
    const { selectPlayerId, serverExtra } = Game.ModelMgr.ModelServer;
    return {
      ...this.role(account),
      loginPlayerId: playerId ?? selectPlayerId,
      extra: serverExtra ?? '',
      sdkversion: Game.AppSdk.getSdkVersion(),
    };
  }

  /** What both requests of a role say. */
  private role({ userType, openId }: AccountInfo) {
    const { AppSdk: sdk } = Game;
    const { cmdUser, fristPlayerId } = Game.ModelMgr.ModelServer;
    return {
      userType,
      linkKey: openId,
      cmdPlayerClientInfo: this.getCmdPlayerClientInfo(),
      userId: cmdUser?.id,
      fristPlayerId,
      cmdPlayerShareInfo: this.getCmdPlayerShareInfo(),
      sdkUserType: sdk.getSdkUserType(),
      sdkLinkKey: sdk.getSdkLinkey(),
      partnerUid: this.getPartnerUid(),
      gamechannel: sdk.getSdkGameChannel(),
      langue: FW.SdkConfig.getLanguage(),
    };
  }

  getBaseInfo(): Device & { openId: string | undefined } {
    return { ...readDevice(), openId: Game.AppSdk.getAccountInfo()?.openId };
  }

  getCmdPlayerClientInfo(): Data<'CmdPlayerLoginReqMsg'>['cmdPlayerClientInfo'] {
    const { imei, mac, mobileModel, systemName, systemVersion, networkType, appType } = this.getBaseInfo();
    const system = { systemName, systemVersion, networkType };
    return { imei, mac, idfa, mobileBrand: mobileModel, mobileModel, ...version(), ...system, ...channel(), appType };
  }

  getCmdUserClientInfo(): AccountData<'CmdUserLoginReqMsg'>['cmdUserClientInfo'] {
    const { openId: _, appType: __, ...device } = this.getBaseInfo();
    return { ...device, idfa, ...version() };
  }

  /** With what the player came here: an invitation, if somebody has invited him. */
  getShareInfo(): Readonly<Record<string, unknown>> | undefined {
    const { AppSdk: sdk } = Game;
    return EngineUtil.onQQOrWxGame && !sdk.isHaveQuery() ? miniGame()?.facts?.query : sdk.getQueryInfo();
  }

  private getCmdPlayerShareInfo(): ShareInfo | undefined {
    const { playerId, cmdShareType, headImg } = this.getShareInfo() ?? {};
    // Anybody may write such a link
    if (!/^\d{1,18}$/.test(String(playerId))) return undefined;
    const info = {
      SharePlayerId: BigInt(playerId as string),
      cmdShareType: Func.toNum(cmdShareType),
      img: typeof headImg === 'string' ? headImg : undefined,
      isNewUser: Game.ModelMgr.ModelServer.isNewUser,
    };
    this.log('cmdPlayerShareInfo', info);
    return info;
  }

  getPartnerUid(): string | undefined {
    return EngineUtil.onNative ? FW.SdkConfig.nativeDeviceData?.partnerUid : undefined;
  }
}

/** Servers want an advertising id, which nobody here knows. */
const idfa = 'idfa';

const version = () => ({ versionName: FW.SdkConfig.getVersionName(), versionCode: FW.SdkConfig.getVersionCode() });

const channel = () => ({
  bigChannel: FW.SdkConfig.getBigChannel(),
  smallChannel: FW.SdkConfig.getSmallChannel(),
  smallChannelPack: FW.SdkConfig.getSmallChannelPack(),
});
