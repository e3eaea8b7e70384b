import { setSwitches } from '../switches';

/** The edition for browsers on a desktop: own accounts, a login view, documents fetched before the game. */
setSwitches('firstConfig_LibReadyFlag', {
  screenOrientation: 'portrait',
  _mergeBackground_: 1,
  _customFps_: 1,
  _get_info_early_: 1,
  _useTranslate_: 1,
  _consoleCodes_: ['pelkwu', 'bradonsiful'],
  _paymentWord_: 'tobemfira',
});
