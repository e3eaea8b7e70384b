import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** Only the editions of some hosts have an account. */
const EDITION = 'Dravo_xcx_tavi';

export const screens: Screens = {
  async gift() {
    const { AppSdk, RefMgr } = Game;
    const { getRefSDKConfig } = AppSdk;
    AppSdk.getRefSDKConfig = () => RefMgr.RefSDKConfig.getData(EDITION);
    try {
      await (await Game.CtrlMgr.getCtrlActivityGZH())?.showPanelActivityGZH();
    } finally {
      AppSdk.getRefSDKConfig = getRefSDKConfig;
    }
  },
};
