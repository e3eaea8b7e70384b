/*
 * Puts the switches and their ready flag straight onto the boot object, whenever it runs.
 */
import { boot } from '../../../src/framework/boot';
import type { EditionSwitches } from '../../../src/framework/boot';

const switches: EditionSwitches = {
  screenOrientation: 'portrait',
  _mergeBackground_: 1,
  app_hd_res: 1,
  _useTranslate_: 1,
};

Object.assign(boot, switches, { firstConfig_LibReadyFlag: 1 });
