/*
 * Buttons that hand over to the SDK and to the panel for switching apps.
 */
import { Game } from '../../../../Game';
import type { GmButton } from './button';

export const platform: readonly GmButton[] = [
  { name: 'sdk信息', run: () => Game.AppSdk.showSdkInfo() },
  { name: 'app切换', run: () => Game.CtrlMgr.CtrlAppSwitch.showPanelAppSwitch() },
];
