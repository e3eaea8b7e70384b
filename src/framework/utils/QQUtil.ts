import { only } from '../base/only';
import { boot } from '../boot';
import type { HostApi } from '../hostApi';
import { MiniGameHost } from '../sdk/MiniGameHost';
import type { Outcome } from '../sdk/records';

/** The host of QQ's mini games. */
export class QQUtil extends MiniGameHost {
  static override readonly __cname: string = 'QQUtil';

  static get instance(): QQUtil {
    return only(QQUtil);
  }

  get api(): HostApi | undefined {
    return boot.qq;
  }

  /** The start doesn't wait: a new version may be there only minutes later. */
  override async checkForUpdate(): Promise<Outcome> {
    if (this.watchUpdate()) this.log('qq小游戏,检查更新');
    return undefined;
  }
}
