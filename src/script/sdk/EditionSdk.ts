/*
 * Picks the platform adapter that fits the edition and the host, and passes a fixed list of
 * operations on to it. init drops an edition that is astray before it creates the adapter, because
 * the choice depends on what is left. The loop after the class puts the forwarded methods on the
 * prototype, and the merged interface gives them their types. Advertising events go another way: a
 * name becomes an event, the event a token, and the token goes to the adapter.
 */
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { Sdk } from '../../framework/sdk/Sdk';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { Game } from '../Game';
import type { SDKConfig } from '../ref/rows/platform';
import { adapterOf, isAstray } from './adapters';
import type { Place } from './adapters';
import { adjustEventOf } from './adjustEvents';
import { AppSdkConfig } from './AppSdkConfig';
import { settings } from './settings';

const DAY = 86_400_000;

/** What is handed on to the adapter as it is. */
const FORWARDED = [
  'getQueryInfo',
  'isHaveQuery',
  'loginAdvance',
  'login',
  'getUserType',
  'getSdkLinkey',
  'getSdkOpenId',
  'show',
  'hide',
  'isCheckUserInfo',
  'navigateToMiniProgram',
  'openService',
  'openGZH',
  'openSDKGZH',
  'isOpenActivityCdKey',
  'isOpenDataPlacement',
  'dataPlacement',
  'submitData',
  'submitDataBalance',
  'submitDataGuild',
  'sdkGetUserInfo',
  'isCanExitApp',
  'exitApp',
  'sendCloudStorge',
  'showSdkInfo',
  'getSdkGameChannel',
  'getSdkVersion',
  'sendPatch',
] as const satisfies readonly (keyof SdkBase)[];

/** Knows the edition, and with it the adapter that everything else is asked of. */
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging -- the loop below adds the operations
export abstract class EditionSdk extends Sdk {
  static override readonly __cname: string = 'EditionSdk';

  /**
   * Must stand above the flags, since fields are initialised from top to bottom. It is fixed at
   * construction, whereas init may still reset the text in AppSdkConfig.
   */
  readonly sdkType = AppSdkConfig.instance.sdkType;

  readonly isSdkXiaoMiQG = this.sdkType === 'xiaomiqg';
  readonly isSdkVivoQG = this.sdkType === 'vivoqg';
  readonly isSdkOppoQG = this.sdkType === 'oppoqg';
  readonly isSdkKelvo = this.sdkType === 'Dravo';
  readonly isSdkKelvo_xcx_tavi = this.sdkType === 'Dravo_xcx_tavi';
  readonly isSdkKelvo_app = this.sdkType === 'Dravo_app';
  readonly isSdkHaiwaiNative = this.sdkType === 'haiwai_android';
  readonly isSdkKelvo_QORV = this.sdkType === 'Dravo_qorv';
  readonly isSdkKelvo_QORV_TAVI_GOSA = this.sdkType === 'Dravo_tavi_gosa';
  readonly isSdkKelvo_VANO = this.sdkType === 'Dravo_vano';
  readonly isSdkKelvo_KUPE = this.sdkType === 'Dravo_kupe';
  readonly isSdkKelvo_KUPE_DORI = this.sdkType === 'Dravo_kupe_dori';
  readonly isSdkKelvo_KUPE_FENA = this.sdkType === 'Dravo_kupe_fena';
  readonly isSdkKelvo_wxPomri = this.sdkType === 'Dravo_wxpomri';
  readonly isSdkKelvo_QQ = this.sdkType === 'Dravo_qq';
  readonly isSdkHaiwai_iOS = this.sdkType === 'haiwai_ios';

  override init(): void {
    const config = AppSdkConfig.instance;
    const place = whereWeAre();
    // boot.__sdkType has to be cleared before resetSdkType, which reads it again. After that
    // config.sdkType is undefined, and the adapter is chosen without an edition.
    if (isAstray(config.sdkType, boot._isNativeApp_ === 1, place)) {
      boot.__sdkType = undefined;
      boot._noLoginView_ = undefined;
      config.resetSdkType();
    }
    this.log('appsdk init');
    if (place.onWeiXin) this.log('wx');
    else if (config.sdkType === 'Dravo_qq') this.log('qq');
    // Where no adapter fits, a plain SdkBase takes its place, so the forwarded calls still have an
    // object to go to.
    this.adapter = new (adapterOf(config.sdkType, place) ?? SdkBase)();
  }

  /** This edition was made for another host. */
  get isMisplaced(): boolean {
    // Puts the question of init again, with the edition as it stands now.
    return !adapterOf(AppSdkConfig.instance.sdkType, whereWeAre());
  }

  /** The server that the player has entered, or the one that it was merged into. */
  getEnterServerId(): number {
    return Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
  }

  getRefSDKConfig(): SDKConfig | undefined {
    return Game.RefMgr.RefSDKConfig.getData(this.sdkType ?? '', false);
  }

  /** Tells the advertising service of the overseas editions what players do. Some events go with a level. */
  sendAdjustEvent(name: string, value?: number): void {
    if (!this.isSdkHaiwaiNative && !this.isSdkHaiwai_iOS) return;
    const tokens: Readonly<Record<string, string>> = settings.adjustTokens;
    // For Open_D the days replace whatever value the caller gave.
    const event = adjustEventOf(name, name === 'Open_D' ? daysSinceRegistration() : value);
    if (event === undefined) return;
    // The settings come before the table. An empty token there still counts as found, so the table
    // is not asked and the error below is logged.
    const token = tokens[event] ?? Game.RefMgr.RefAdjustEvent.getData(event, false)?.code;
    if (token) this.sdk.sendAdjustEvent(token);
    else this.error('no key in RefAdjustEvent');
  }
}

// oxlint-disable-next-line typescript/no-unsafe-declaration-merging
export interface EditionSdk extends Pick<SdkBase, (typeof FORWARDED)[number]> {}

// Runs once, when the module loads. Properties defined this way are read-only, so assigning to one
// on an instance throws; a method declared in a subclass still overrides it.
for (const name of FORWARDED)
  Object.defineProperty(EditionSdk.prototype, name, {
    value(this: EditionSdk, ...values: unknown[]): unknown {
      // The adapter is looked up at the call, so one created later by init is used. It is also
      // passed as this, because its methods expect to run on it.
      return (this.sdk[name] as (...values: unknown[]) => unknown).apply(this.sdk, values);
    },
  });

const whereWeAre = (): Place => ({ onWeiXin: EngineUtil.onWeiXinMiniGame, onNative: EngineUtil.onNative });

/** Begun ones count. */
function daysSinceRegistration(): number | undefined {
  // registerTime is in seconds and the server time in milliseconds. 30 hours after registration
  // make 1.25 days, which is rounded up to 2; exactly 24 hours make 1.
  const now = Game.ModelMgr.ModelTime.millisecondServerTime;
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  return now === undefined || !player ? undefined : Math.ceil((now - player.registerTime * 1000) / DAY);
}
