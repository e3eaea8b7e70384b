import { only } from '../base/only';
import { boot } from '../boot';
import { askHost } from '../hostApi';
import type { HostAnswer, HostApi, HostButton, HostFailure, LaunchOptions } from '../hostApi';
import { CLEAR, MiniGameHost } from '../sdk/MiniGameHost';
import type { MiniGameInfo } from '../sdk/MiniGameHost';
import type { Outcome } from '../sdk/records';

/** Status bar of phones that have no notch although it is so high, in pixels of the page. */
const HIGH_PLAIN_BAR = 35;

/** In pixels of the page. */
interface ClubButtonPlace {
  readonly image: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** What the host keeps under a key. */
export interface Kept {
  /** False when nobody knows whether there is something. */
  readonly isRead: boolean;
  readonly data?: unknown;
}

const isMissing = ({ errMsg = '' }: HostFailure): boolean => /data not found|not exist/i.test(errMsg);

/** The host of WeiXin's mini games. */
export class WxUtil extends MiniGameHost {
  static override readonly __cname: string = 'WxUtil';

  static get instance(): WxUtil {
    return only(WxUtil);
  }

  get api(): HostApi | undefined {
    return boot.wx;
  }

  protected override readLaunch(options: LaunchOptions): MiniGameInfo {
    const { query, referrerInfo } = options;
    const launch = super.readLaunch(options);
    return { ...launch, pt: query?.pt ?? launch.pt, fromAppId: referrerInfo?.appId };
  }

  protected override isNotch(statusBarHeight: number): boolean {
    return statusBarHeight !== HIGH_PLAIN_BAR && super.isNotch(statusBarHeight);
  }

  override async checkForUpdate(): Promise<Outcome> {
    const update = this.watchUpdate();
    if (!update) this.error('版本过低,小游戏无法检查更新(基础库>=1.9.90)');
    return update;
  }

  // ---- What the host keeps for the game ----

  async setStorage(key: string, data: unknown): Promise<Outcome> {
    const failed = 'fail wx.setStorage';
    const kept = await this.insist(() => askHost(this.api, 'setStorage', { key, data }), failed);
    return kept ? undefined : failed;
  }

  async getStorage(key: string): Promise<Kept> {
    const ask = async (): Promise<HostAnswer<{ data: unknown }>> => {
      const { result, failure } = await askHost(this.api, 'getStorage', { key });
      if (failure && isMissing(failure)) return { result: { data: undefined } };
      return result?.data === undefined ? { failure } : { result };
    };
    const told = await this.insist(ask, `fail wx.getStorage: ${key}`);
    return { isRead: !!told, data: told?.data };
  }

  // ---- The game's club on the host ----

  /** Editions that have one say where the way to it lies. */
  clubButtonPlace: ClubButtonPlace | undefined;
  private clubButton: HostButton | undefined;

  setGameClubButtonVisible(visible: boolean): void {
    if (!visible) return this.clubButton?.hide();
    if (this.clubButton || !this.clubButtonPlace) return this.clubButton?.show();
    const { image, x: left, y: top, width, height } = this.clubButtonPlace;
    const style = { left, top, width, height, backgroundColor: CLEAR };
    this.clubButton = this.api?.createGameClubButton?.({ type: 'image', icon: 'light', image, style });
  }

  removeGameClubButton(): void {
    this.clubButton?.destroy();
    this.clubButton = undefined;
  }

  /** Scores that friends on the host can see. */
  async setUserCloudStorage(entries: WechatMinigame.KVData[]): Promise<object | undefined> {
    if (!this.api?.setUserCloudStorage) {
      this.error('setUserCloudStorage null');
      return undefined;
    }
    return (await askHost(this.api, 'setUserCloudStorage', { KVDataList: entries })).result;
  }
}
