import { BaseImpl } from '../base/BaseImpl';
import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { askHost } from '../hostApi';
import type { HostAnswer, HostApi, HostButton, HostUser, LaunchOptions, UserAnswer } from '../hostApi';
import { AsyncUtil } from '../utils/AsyncUtil';
import { RETRY_PAUSE } from '../utils/retryPause';
import { awaitUpdate } from './awaitUpdate';
import type { Outcome } from './records';

/** Hosts fail now and then without a reason. */
const TRIES = 3;
/** Status bars up to this height, in pixels of the page, have no notch. */
const PLAIN_BAR = 20;
/** Behind the picture of a button. */
export const CLEAR = '#00000000';
/** What the host writes when the player doesn't agree. */
const REFUSED = /auth (deny|denied|cancel)/;

/** What the operator is told of the launch and of the device. */
export interface MiniGameInfo {
  readonly scene?: number;
  readonly shareTicket?: string;
  /** By which advertisement the player has come. */
  readonly pt?: string;
  readonly fromAppId?: string;
  readonly query?: LaunchOptions['query'];
  readonly extraData?: object;
  readonly path?: string;
  readonly networkType?: string;
  readonly brand?: string;
  readonly model?: string;
  readonly system?: string;
  /** Version of the host's app, also on QQ. */
  readonly wxVersion?: string;
  readonly SDKVersion?: string;
  /** The same without its dots. */
  readonly nSDKVersion?: number;
  readonly language?: string;
  readonly platform?: string;
  readonly benchmarkLevel?: number;
}

/** In stage pixels. */
interface Place {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface ButtonOptions {
  readonly image?: string;
  readonly withCredentials?: boolean;
}

/** What the hosts of mini games have in common. */
export abstract class MiniGameHost extends BaseImpl {
  static override readonly __cname: string = 'MiniGameHost';

  /** There once `init` has begun. */
  facts: MiniGameInfo | undefined;
  /** Nothing until the host has told of the screen. */
  hasNotch: boolean | undefined;
  /** Address of the player's picture, once he has let the game know him. */
  avatarUrl = '';

  abstract get api(): HostApi | undefined;

  // ---- Start ----

  /** A text means that the host has to be asked again. */
  async init(): Promise<Outcome> {
    this.facts = this.readLaunch(this.api?.getLaunchOptionsSync?.() ?? {});
    const [system, network] = await Promise.all([this.readSystem(), this.readNetwork()]);
    return `${system ?? ''}${network ?? ''}` || undefined;
  }

  protected readLaunch({ scene, shareTicket, query, referrerInfo }: LaunchOptions): MiniGameInfo {
    return {
      scene,
      shareTicket,
      pt: '1000',
      query,
      extraData: referrerInfo?.extraData,
      path: 'null',
      SDKVersion: '',
      nSDKVersion: 0,
      language: '',
      platform: '',
      benchmarkLevel: -1,
    };
  }

  private async readSystem(): Promise<Outcome> {
    // Old hosts tell less
    const told: Partial<WechatMinigame.SystemInfo> | undefined = await this.insist(
      () => askHost(this.api, 'getSystemInfo', {}),
      'fail getSystemInfo',
    );
    if (!told) return 'fail getSystemInfo ';
    const { brand, model, system, version: wxVersion, SDKVersion = '', statusBarHeight = 0 } = told;
    const { language = '', platform = '', benchmarkLevel = -1 } = told;
    const nSDKVersion = Number(SDKVersion.split('.').join('')) || 0;
    const device = { brand, model, system, wxVersion, SDKVersion, nSDKVersion, language, platform, benchmarkLevel };
    this.facts = { ...this.facts, ...device };
    EngineUtil.statusBarHeight = statusBarHeight;
    if (statusBarHeight) this.hasNotch = this.isNotch(statusBarHeight);
    return undefined;
  }

  protected isNotch(statusBarHeight: number): boolean {
    return statusBarHeight > PLAIN_BAR;
  }

  private async readNetwork(): Promise<Outcome> {
    const told = await this.insist(() => askHost(this.api, 'getNetworkType', {}), 'fail getNetworkType');
    if (!told) return 'fail getNetworkType ';
    this.facts = { ...this.facts, networkType: told.networkType };
    return undefined;
  }

  /** Answers nothing when the host has failed each time. */
  protected async insist<Result>(
    ask: () => Promise<HostAnswer<Result>>,
    failed: string,
    tries = TRIES,
  ): Promise<Result | undefined> {
    let told: Result | undefined;
    const attempt = async (): Promise<Outcome> => {
      const { result, failure } = await ask();
      told = result;
      if (result) return undefined;
      this.warn(failed, failure?.errMsg ?? '');
      return failed;
    };
    await AsyncUtil.runUntil(attempt, tries, RETRY_PAUSE);
    return told;
  }

  // ---- New versions ----

  /** A text stops the start: the host replaces the client. */
  abstract checkForUpdate(): Promise<Outcome>;

  /** Ends when there is no new version, or when the player has been told that there is. Nothing on hosts that can't tell. */
  protected watchUpdate(): Promise<Outcome> | undefined {
    const manager = this.api?.getUpdateManager?.();
    return (
      manager &&
      awaitUpdate(manager, {
        ready: () => this.tellOfUpdate(FW.G_W('新版本已经准备好，是否重启应用?')).then(() => manager.applyUpdate()),
        failed: () => this.tellOfUpdate(FW.G_W('新版本已经上线，请退出重启!')).then(() => this.leave()),
      })
    );
  }

  /** Whatever he presses, the old version can't go on. */
  private async tellOfUpdate(content: string): Promise<void> {
    const question = { title: FW.G_W('更新提示'), content, confirmText: FW.G_W('确定') };
    const { failure } = await askHost(this.api, 'showModal', { ...question, cancelText: FW.G_W('取消') }, 0);
    // Hosts refuse words that are too long for a button
    if (failure) await askHost(this.api, 'showModal', { ...question, showCancel: false }, 0);
  }

  /** Closes the mini game. */
  leave(): void {
    this.api?.exitMiniProgram?.();
  }

  // ---- Who the player is ----

  /** Whether he lets the game know; nothing when the host doesn't tell. */
  async getSetting(): Promise<boolean | undefined> {
    if (!this.api?.getSetting) return undefined;
    const told = await this.insist(() => askHost(this.api, 'getSetting', {}), 'fail getSetting');
    if (!told) return undefined;
    const isShared = told.authSetting?.['scope.userInfo'];
    this.log('getSetting', isShared ?? 'never asked');
    return isShared ?? false;
  }

  async getUserInfo(withCredentials = false): Promise<UserAnswer | undefined> {
    const ask = () => askHost(this.api, 'getUserInfo', { lang: 'en', withCredentials });
    const told = this.api?.getUserInfo && (await this.insist(ask, 'fail getUserInfo'));
    if (told) this.avatarUrl = told.userInfo?.avatarUrl ?? this.avatarUrl;
    else this.warn('获取用户信息失败');
    return told;
  }

  /**
   * Lays the host's button over a place; only its taps make the host ask the player who he is. The callback gets nothing when
   * he refuses.
   */
  createUserInfoButton(
    place: Place,
    { image = '', withCredentials = false }: ButtonOptions,
    callback: (user?: HostUser, answer?: UserAnswer) => unknown,
  ): HostButton | undefined {
    if (!this.api?.createUserInfoButton) {
      this.warn('微信版本没有手动授权');
      return undefined;
    }
    const style = { ...onPage(place), backgroundColor: CLEAR, fontSize: 16, borderRadius: 4 };
    const button = this.api.createUserInfoButton({
      type: 'image',
      text: '',
      image,
      style: { ...style, lineHeight: style.height },
      withCredentials,
    });
    button.onTap((answer) => {
      const user = REFUSED.test(answer?.errMsg ?? '') ? undefined : answer?.userInfo;
      this.log(user ? 'wx授权成功' : 'wx拒绝授权');
      if (!user) return void callback();
      this.avatarUrl = user.avatarUrl;
      callback(user, answer);
    });
    return button;
  }
}

/** Hosts count in pixels of the page. */
function onPage({ x, y, width, height }: Place) {
  const { appScale } = EngineUtil;
  return { left: x * appScale, top: y * appScale, width: width * appScale, height: height * appScale };
}
