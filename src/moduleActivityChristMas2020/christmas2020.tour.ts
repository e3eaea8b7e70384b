import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const page =
  (name: string): (() => Promise<void>) =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivityChristMas2020())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabActivityChristMas2020Reward'),
};
