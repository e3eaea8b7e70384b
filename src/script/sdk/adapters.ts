import type { SdkBase } from '../../framework/sdk/SdkBase';
import { WxSdk } from '../../framework/sdk/WxSdk';
import { SdkHaiwai_iOS } from './SdkHaiwai_iOS';
import { SdkHaiwai_Native } from './SdkHaiwai_Native';
import { SdkKelvo } from './SdkKelvo';
import { SdkKelvo_Native } from './SdkKelvo_Native';
import * as miniGames from './SdkKelvoMiniGames';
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

type Names = Readonly<Record<string, string>>;

/** Adapter of each edition on the mini-game host of WeChat. */
const WEIXIN: Names = {
  Dravo_qorv: 'SdkKelvo_QORV',
  Dravo_tavi_gosa: 'SdkKelvo_QORV_TAVI_GOSA',
  Dravo_vano: 'SdkKelvo_QORV_VANO',
  Dravo_kupe: 'SdkKelvo_KUPE',
  Dravo_kupe_dori: 'SdkKelvo_KUPE_DORI',
  Dravo_kupe_fena: 'SdkKelvo_KUPE_FENA',
  Dravo_wxpomri: 'SdkKelvoWXPomri',
};

/** And everywhere else. */
const ELSEWHERE: Names = {
  Dravo_qq: 'SdkKelvoQQ',
  Dravo: 'SdkKelvo',
  Dravo_xcx_tavi: 'SdkKelvo',
  vivoqg: 'SdkVivoQG',
  xiaomiqg: 'SdkXiaoMiQG',
  oppoqg: 'SdkOppoQG',
  Dravo_app: 'SdkKelvo_Native',
  haiwai_android: 'SdkHaiwai_Native',
  haiwai_ios: 'SdkHaiwai_iOS',
};

/** Those that are built. The others' editions run with accounts of the game's own. */
export const ADAPTERS: Readonly<Record<string, new () => SdkBase>> = {
  SdkOwn,
  WxSdk,
  SdkOwnNative,
  SdkKelvo_Native,
  SdkHaiwai_Native,
  SdkHaiwai_iOS,
  SdkKelvo,
  ...miniGames,
  SdkVivoQG,
  SdkOppoQG,
  SdkXiaoMiQG,
};

/** Name of the adapter for an edition. */
export function adapterOf(sdkType: string | undefined, { onWeiXin, onNative }: Place): string {
  const names = onWeiXin ? WEIXIN : ELSEWHERE;
  if (sdkType && Object.hasOwn(names, sdkType)) return names[sdkType]!;
  if (onWeiXin) return 'WxSdk';
  return onNative ? 'SdkOwnNative' : 'SdkOwn';
}

/** Whether a build for the native app was opened elsewhere, where its platform is missing. */
export const isAstray = (sdkType: string | undefined, isNativeApp: boolean, { onNative }: Place): boolean =>
  !!sdkType && (isNativeApp || sdkType === 'Dravo_app') && !onNative;
