import type { Platform } from '../../src/engine';
import { boot } from '../../src/framework/boot';
import { CONFIG_URLS, REVIEW_URLS } from '../../src/framework/sdk/channelDocument';

/** One package serves several systems: its switches are turned to the one that it runs on. */
export function adaptToDevice({ native, ios, android, pc }: Platform): void {
  const key = boot.__sdkType ?? '';
  if (ios && ['haiwai_android', 'haiwai_native'].includes(key)) boot.__sdkType = 'haiwai_ios';
  else if (android && ['haiwai_ios', 'haiwai_native'].includes(key)) boot.__sdkType = 'haiwai_android';

  const system = native ? (ios && 'ios') || (android && 'android') : pc && 'pc';
  if (system) {
    boot.channel_name = `channel_${system}`;
    boot.channel_check_name = `channel_check_${system}`;
  }
  if (native) boot._custom_language_info = languagesOf(ios) ?? boot._custom_language_info;

  boot.tmConfigUrl ??= CONFIG_URLS;
  boot.tmConfigUrlTest ??= REVIEW_URLS;
}

const languagesOf = (ios: boolean): typeof boot._custom_language_info =>
  ios ? boot._custom_language_info_ios : boot._custom_language_info_android;
