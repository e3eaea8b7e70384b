import { SdkBaseKelvo_qqmini } from './base/SdkBaseKelvo_qqmini';
import { SdkBaseKelvo_wxmini } from './base/SdkBaseKelvo_wxmini';

export class SdkKelvo_QORV extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkKelvo_QORV';

  protected override readonly isSdkHuTong = true;
  protected override readonly isHaveUserInfo = true;

  override isHaveAd(): boolean {
    return true;
  }
}

export class SdkKelvo_KUPE extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkKelvo_KUPE';

  override isHaveAd(): boolean {
    return true;
  }
}

export class SdkKelvo_KUPE_DORI extends SdkKelvo_KUPE {
  static override readonly __cname: string = 'SdkKelvo_KUPE_DORI';
}

export class SdkKelvo_KUPE_FENA extends SdkKelvo_KUPE {
  static override readonly __cname: string = 'SdkKelvo_KUPE_FENA';
}

/** Its publisher wants to hear also of diamonds and leagues. */
export class SdkKelvoWXPomri extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkKelvoWXPomri';

  override submitDataBalance(): void {
    this.submitData('RoleUplevel');
  }

  override submitDataGuild(): void {
    this.submitData('RoleUplevel');
  }

  override isSwitchCheckGame(): boolean {
    return true;
  }
}

export class SdkKelvo_QORV_VANO extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkKelvo_QORV_VANO';

  protected override readonly isSdkHuTong = true;
  protected override readonly isHaveUserInfo = true;

  override isSwitchCheckGame(): boolean {
    return true;
  }
}

export class SdkKelvo_QORV_TAVI_GOSA extends SdkBaseKelvo_wxmini {
  static override readonly __cname: string = 'SdkKelvo_QORV_TAVI_GOSA';

  protected override readonly isHaveUserInfo = true;
  protected override readonly noNeedShareParam = true;

  override isHaveQuery(): boolean {
    return true;
  }

  override sdkGetUserInfo(param?: unknown): void {
    this.publisher?.getUserInfo?.(param);
  }
}

export class SdkKelvoQQ extends SdkBaseKelvo_qqmini {
  static override readonly __cname: string = 'SdkKelvoQQ';

  override isHaveAd(): boolean {
    return true;
  }
}
