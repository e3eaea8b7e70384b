import { boot } from '../../src/framework/boot';
import type { EditionSwitches } from '../../src/framework/boot';

/** The edition for browsers on a desktop: own accounts, a login view, documents fetched before the game. */
const switches: EditionSwitches = {
  screenOrientation: 'portrait',
  _mergeBackground_: 1,
  _customFps_: 1,
  _get_info_early_: 1,
};

Object.assign(boot, switches, { firstConfig_LibReadyFlag: 1 });
