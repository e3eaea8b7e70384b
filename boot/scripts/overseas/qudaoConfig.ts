import type { LanguageAddresses } from '../../../src/framework/boot';
import { services } from '../../../src/framework/sdk/services';
import { GENERATION, packageOf } from '../../editions';
import { setSwitches } from '../../switches';

/** Packages of all languages lie beside each other, by the generation of the app. */
const packages = (generation: string): LanguageAddresses => ({
  'zh-CN': { url: `${services.delivery}/${packageOf(generation, 'zh-CN')}` },
  'en-US': { url: `${services.delivery}/${packageOf(generation, 'en-US')}` },
});

const current = packages(GENERATION);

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
