import { SdkBase } from '../../framework/sdk/SdkBase';
import { withOwnAccounts } from './withOwnAccounts';

/** No platform at all: accounts of the game's own. */
export class SdkOwn extends withOwnAccounts(SdkBase) {
  static override readonly __cname: string = 'SdkOwn';

  /** Testers set it to see how accounts are linked. */
  static sdkLinkeyTest: string | undefined;

  override getSdkLinkey(): string | undefined {
    return SdkOwn.sdkLinkeyTest;
  }
}
