import type { LanguageAddresses } from '../../../src/framework/boot';
import { services } from '../../../src/framework/sdk/services';
import { setSwitches } from '../../switches';

/** Packages of all languages lie beside each other, by the generation of the app. */
function packages(generation: string): LanguageAddresses {
  const address = (language: string): { url: string } => {
    const name = `rk4_app_haiwai_native_${language}`;
    return { url: `${services.delivery}/client/rk4/app/haiwai/${generation}/${name}/${name}/index.js` };
  };
  return { 'zh-CN': address('zh_cn'), 'en-US': address('en_us') };
}

const current = packages('native3');

setSwitches('qudaoConfig_LibReadyFlag', {
  _noLoginView_: 1,
  __sdkType: 'haiwai_android',
  _isNativeApp_: 1,
  _res_url_version_code_: 3,
  _obb_dowandler_: 1,
  _custom_language_info: current,
  // The same object: whether a server needs another package is found by comparing the two
  _new_custom_language_info: current,
  _former_custom_language_info: packages('native2'),
});
