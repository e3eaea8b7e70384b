import { FW } from '../../framework/FW';
import type { Outcome } from '../../framework/sdk/records';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { SdkUtil } from './SdkUtil';

/** No platform at all: accounts of the game's own. */
export class SdkOwn extends SdkBase {
  static override readonly __cname: string = 'SdkOwn';

  /** Testers set it to see how accounts are linked. */
  static sdkLinkeyTest: string | undefined;

  override getSdkUserType(): number {
    return 103;
  }

  override getSdkLinkey(): string | undefined {
    return SdkOwn.sdkLinkeyTest;
  }

  override getSdkSimpleName(): string | undefined {
    return FW.SdkConfig.getVersionCode() === '1' ? 'test' : super.getSdkSimpleName();
  }

  override registAccount(userName: string, password: string): Promise<Outcome> {
    return SdkUtil.instance.registAccount(userName, password, this.deviceId);
  }

  override async login(userName = '', password = ''): Promise<Outcome> {
    if (userName && password) this.accountInfo = undefined;
    return SdkUtil.instance.login(userName, password, this.verifyAccount, this);
  }

  override isOpenService(): boolean {
    return FW.SdkConfig.isTestQuDao();
  }

  override isOpenGZH(): boolean {
    return FW.SdkConfig.isTestQuDao();
  }

  override isNeedAntiAddiction(): boolean {
    return false;
  }

  override isOtherAntiAddiction(): boolean {
    return false;
  }

  override isSwitchCheckGame(): boolean {
    return true;
  }
}
