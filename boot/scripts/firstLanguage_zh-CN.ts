import { boot } from '../../src/framework/boot';

/** Servers speak English. */
boot._language_translate_server_ = {
  'Server maintenance, please wait patiently': '服务器维护，请耐心等待',
  'fail verifyAccount error': '验证失败',
};
Object.assign(boot, { firstLanguage_LibReadyFlag: 1 });
