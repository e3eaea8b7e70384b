import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  strongholds: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabMajorCity'),
  /** On the channel of testers. */
  async calls() {
    const { isTestQuDao } = FW.SdkConfig;
    Object.assign(FW.SdkConfig, { isTestQuDao: () => true });
    try {
      await (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabActivityConvene');
    } finally {
      Object.assign(FW.SdkConfig, { isTestQuDao });
    }
  },
};
