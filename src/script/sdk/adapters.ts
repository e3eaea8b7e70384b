import type { SdkBase } from '../../framework/sdk/SdkBase';
import { WxSdk } from '../../framework/sdk/WxSdk';
import { SdkHaiwai_iOS } from './SdkHaiwai_iOS';
import { SdkHaiwai_Native } from './SdkHaiwai_Native';
import { SdkKelvo } from './SdkKelvo';
import { SdkKelvo_Native } from './SdkKelvo_Native';
import {
  SdkKelvoQQ,
  SdkKelvoWXPomri,
  SdkKelvo_KUPE,
  SdkKelvo_KUPE_DORI,
  SdkKelvo_KUPE_FENA,
  SdkKelvo_QORV,
  SdkKelvo_QORV_TAVI_GOSA,
  SdkKelvo_QORV_VANO,
} from './SdkKelvoMiniGames';
import { SdkOppoQG } from './SdkOppoQG';
import { SdkOwn } from './SdkOwn';
import { SdkOwnNative } from './SdkOwnNative';
import { SdkVivoQG } from './SdkVivoQG';
import { SdkXiaoMiQG } from './SdkXiaoMiQG';

/** Where the client runs, as far as the choice depends on it. */
export interface Place {
  readonly onWeiXin: boolean;
  readonly onNative: boolean;
}

type Adapters = ReadonlyMap<string, new () => SdkBase>;

/** Adapter of each edition on the mini-game host of WeiXin. */
const WEIXIN: Adapters = new Map([
  ['Dravo_qorv', SdkKelvo_QORV],
  ['Dravo_tavi_gosa', SdkKelvo_QORV_TAVI_GOSA],
  ['Dravo_vano', SdkKelvo_QORV_VANO],
  ['Dravo_kupe', SdkKelvo_KUPE],
  ['Dravo_kupe_dori', SdkKelvo_KUPE_DORI],
  ['Dravo_kupe_fena', SdkKelvo_KUPE_FENA],
  ['Dravo_wxpomri', SdkKelvoWXPomri],
]);

/** And everywhere else. */
const ELSEWHERE: Adapters = new Map<string, new () => SdkBase>([
  ['Dravo_qq', SdkKelvoQQ],
  ['Dravo', SdkKelvo],
  ['Dravo_xcx_tavi', SdkKelvo],
  ['vivoqg', SdkVivoQG],
  ['xiaomiqg', SdkXiaoMiQG],
  ['oppoqg', SdkOppoQG],
  ['Dravo_app', SdkKelvo_Native],
  ['haiwai_android', SdkHaiwai_Native],
  ['haiwai_ios', SdkHaiwai_iOS],
]);

/** Nothing for an edition that wasn't made for this place: with another adapter, nobody could log in. */
export function adapterOf(sdkType: string | undefined, { onWeiXin, onNative }: Place): (new () => SdkBase) | undefined {
  if (sdkType) return (onWeiXin ? WEIXIN : ELSEWHERE).get(sdkType);
  if (onWeiXin) return WxSdk;
  return onNative ? SdkOwnNative : SdkOwn;
}

/** Whether a build for the native app was opened elsewhere, where its platform is missing. */
export const isAstray = (sdkType: string | undefined, isNativeApp: boolean, { onNative }: Place): boolean =>
  !!sdkType && (isNativeApp || sdkType === 'Dravo_app') && !onNative;
