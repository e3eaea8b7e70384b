import type { Outcome } from '../../framework/sdk/records';
import { SdkBaseNative } from './base/SdkBaseNative';
import { SdkOwn } from './SdkOwn';
import { withOwnAccounts } from './withOwnAccounts';

/** Accounts of the game's own inside the native app. */
export class SdkOwnNative extends withOwnAccounts(SdkBaseNative) {
  static override readonly __cname: string = 'SdkOwnNative';

  override getSdkLinkey(): string | undefined {
    return SdkOwn.sdkLinkeyTest;
  }

  /** It needs nothing of the shell to go on. */
  override async init(): Promise<Outcome> {
    if ((await super.init()) === undefined) return undefined;
    this.initOk({});
    await this.getSysInfo();
    return undefined;
  }
}
