/*
 * Makes a subclass of a given adapter whose registration and login go through SdkUtil. The other
 * overrides give fixed answers or ask FW.SdkConfig; whatever isn't overridden stays as the adapter
 * has it.
 */
import { FW } from '../../framework/FW';
import type { Outcome } from '../../framework/sdk/records';
import type { SdkBase } from '../../framework/sdk/SdkBase';
import { SdkUtil } from './SdkUtil';

// oxlint-disable-next-line typescript/no-explicit-any -- the compiler wants it of a class that others extend
type AdapterClass = new (...values: any[]) => SdkBase;

/** An adapter with accounts of the game's own. */
export const withOwnAccounts = <Base extends AdapterClass>(Adapter: Base) =>
  class extends Adapter {
    override getSdkUserType(): number {
      return 103;
    }

    override getSdkSimpleName(): string | undefined {
      // The version code is compared as text, and for other codes the adapter's own name holds.
      return FW.SdkConfig.getVersionCode() === '1' ? 'test' : super.getSdkSimpleName();
    }

    override registAccount(userName: string, password: string): Promise<Outcome> {
      return SdkUtil.instance.registAccount(userName, password, this.deviceId);
    }

    override async login(userName = '', password = ''): Promise<Outcome> {
      // Needs both values: with a name but no password, the account held so far stays.
      if (userName && password) this.accountInfo = undefined;
      // verifyAccount is handed over as a bare reference, so the adapter goes along as the last
      // argument.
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
  };
