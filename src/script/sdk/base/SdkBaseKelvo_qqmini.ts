/*
 * Adapts the WeiXin mini-game adapter to QQ by exchanging the host, the ad utility and the form in
 * which values go to the player's cloud storage.
 */
import { askHost } from '../../../framework/hostApi';
import type { MiniGameHost } from '../../../framework/sdk/MiniGameHost';
import type { SdkBase } from '../../../framework/sdk/SdkBase';
import { QQUtil } from '../../../framework/utils/QQUtil';
import { GameQQAdUtil } from '../../utils/GameQQAdUtil';
import { SdkBaseKelvo_wxmini } from './SdkBaseKelvo_wxmini';

/** Friends see scores in this form. */
const scoreOf = (score: string | number): string => JSON.stringify({ qqgame: { score, update_time: Date.now() } });

/** The same on QQ. */
export abstract class SdkBaseKelvo_qqmini extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkBaseKelvo_qqmini';

  /**
   * Calls made through this.host, such as the one for cloud storage below, reach QQ because of
   * this.
   */
  protected override get host(): MiniGameHost {
    return QQUtil.instance;
  }

  override showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    return GameQQAdUtil.instance.showAd(...ad);
  }

  override sendCloudStorge(values: Readonly<Record<string, string | number>>): void {
    // The list holds text only. With { level: 12, stars: 3 } the level becomes a JSON record with
    // score 12 and the current time, and stars becomes '3'.
    const KVDataList = Object.entries(values).map(([key, value]) => ({
      key,
      value: key === 'level' ? scoreOf(value) : String(value),
    }));
    this.log('setUserCloudStorage', KVDataList);
    // Nobody waits for it
    void askHost(this.host.api, 'setUserCloudStorage', { KVDataList }, 0).then(({ failure }) =>
      this.warn('setUserCloudStorage', failure ?? 'ok'),
    );
  }
}
