/*
 * Turns the text in boot.__sdkType into the record by which the servers know an edition. The
 * object reads that switch while it is constructed and keeps both the text and the record found
 * for it. The getters only read the kept record, so a change of the switch counts after the next
 * resetSdkType and not before.
 */
import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { settings } from './settings';

/** How the servers know an edition of the client. */
export interface Edition {
  readonly simpleName: string;
  readonly userType: number;
  /** Kind of the key that links accounts of several editions, where it has one. */
  readonly sdkUserType?: number;
}

const linked = (userType: number): Edition => ({ simpleName: 'adravo', userType, sdkUserType: 103 });
const alone = (userType: number): Edition => ({ simpleName: 'adravo', userType });
const overseas: Edition = { simpleName: 'billing', userType: 100, sdkUserType: 103 };

/**
 * User types repeat: four keys have 100, three have 104 and two have 110. An edition can therefore
 * not be found from its user type.
 */
const EDITIONS: ReadonlyMap<string, Edition> = new Map([
  ['Dravo_app', linked(100)],
  ['haiwai_android', overseas],
  ['haiwai_ios', overseas],
  ['Dravo', linked(100)],
  ['Dravo_xcx_tavi', alone(110)],
  ['Dravo_qorv', linked(101)],
  ['Dravo_vano', linked(109)],
  ['Dravo_tavi_gosa', alone(110)],
  ['Dravo_kupe', alone(104)],
  ['Dravo_kupe_dori', alone(104)],
  ['Dravo_kupe_fena', alone(104)],
  ['Dravo_wxpomri', alone(108)],
  ['Dravo_qq', alone(107)],
  ['vivoqg', alone(102)],
  ['oppoqg', alone(106)],
  ['xiaomiqg', alone(105)],
]);

/** Which edition this is. */
export class AppSdkConfig extends BaseImpl {
  static override readonly __cname: string = 'AppSdkConfig';

  static get instance(): AppSdkConfig {
    return only(AppSdkConfig);
  }

  readonly kelvo_appId = settings.kelvo_appId;
  readonly kelvo_appKey = settings.kelvo_appKey;

  sdkType: string | undefined;
  quDaoInfo: Edition | undefined;

  constructor() {
    super();
    this.resetSdkType();
  }

  /** Reads the edition's switch again. */
  resetSdkType(): void {
    // An empty text counts as no edition, so it gives no warning below.
    this.sdkType = boot.__sdkType || undefined;
    this.log(`sdkType:${this.sdkType ?? 'null'}`);
    this.quDaoInfo = this.sdkType ? EDITIONS.get(this.sdkType) : undefined;
    // An unknown text stays in sdkType, but the three getters then answer undefined.
    if (this.sdkType && !this.quDaoInfo) this.warn('_quDaoInfo null');
  }

  getSdkSimpleName(): string | undefined {
    return this.quDaoInfo?.simpleName;
  }

  getUserType(): number | undefined {
    return this.quDaoInfo?.userType;
  }

  getSdkUserType(): number | undefined {
    return this.quDaoInfo?.sdkUserType;
  }
}
