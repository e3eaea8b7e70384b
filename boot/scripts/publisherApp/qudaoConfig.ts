/*
 * Switches for a native app without a login view, set only once.
 */
import { setSwitches } from '../../switches';

setSwitches('qudaoConfig_LibReadyFlag', { _noLoginView_: 1, __sdkType: 'Dravo_app', _isNativeApp_: 1 });
