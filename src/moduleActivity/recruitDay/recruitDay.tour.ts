import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const page = async (name: string): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

export const screens: Screens = {
  /** On Wednesdays. */
  recruiting: () => page('TabZhaoMu'),
  async friends() {
    // In a browser only testers see it
    const { SdkConfig } = FW;
    const { isTestQuDao } = SdkConfig;
    Object.assign(SdkConfig, { isTestQuDao: () => true });
    await page('TabInviteLevel').finally(() => Object.assign(SdkConfig, { isTestQuDao }));
  },
};
