import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const open = async (tab: string): Promise<void> => {
  const panel = await (await Game.CtrlMgr.getCtrlPowerUp())?.showPanel();
  panel?.swithToTab(tab);
};

export const screens: Screens = {
  research: () => open('0'),
  heroes: () => open('1'),
  parts: () => open('2'),
  college: () => open('3'),
};
