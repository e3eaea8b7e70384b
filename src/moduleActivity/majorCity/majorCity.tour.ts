import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import { asTester } from '../../script/tester.tour';

const page = async (name: string): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

export const screens: Screens = {
  strongholds: () => page('TabMajorCity'),
  calls: () => asTester(() => page('TabActivityConvene')),
};
