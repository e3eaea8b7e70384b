/*
 * Sets these switches once; a repeated run finds the flag and changes nothing.
 */
import { setSwitches } from '../../switches';

setSwitches('firstConfig_LibReadyFlag', {
  screenOrientation: 'portrait',
  _mergeBackground_: 1,
  app_hd_res: 1,
  _useTranslate_: 1,
  _consoleCodes_: ['pelkwu', 'bradonsiful'],
  _paymentWord_: 'tobemfira',
});
