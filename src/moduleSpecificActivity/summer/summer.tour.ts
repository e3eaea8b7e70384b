import { begin } from '../../script/begin.tour';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** By its id on the local server. */
const SUMMER = 270;

const page = (name: string) => async (): Promise<void> => {
  await begin(SUMMER);
  await (await Game.CtrlMgr.getCtrlActivitySunmer())?.showActivityPanel(name);
};

export const screens: Screens = {
  baskets: page('TabSunmerGift'),
  exchange: page('TabSunmerExchange'),
  surprises: page('TabSunmerSuprise'),
  tasks: page('TabSunmerTask'),
  melons: page('TabSunmerMelon'),
  fields: async () => {
    await page('TabSunmerMelon')();
    await press('按钮_我的西瓜');
  },
  sowing: async () => (await Game.CtrlMgr.getCtrlActivitySunmer())?.showPanelSunmerSeedTips(),
};
