/*
 * Opens the page, or a panel reached from it, for each named screen. Most go through a button,
 * pressed half a second after the page opens; `line` shows the prize of row 1 directly.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const open = page('TabSacredAnimalDraw');

const from = (button: string) => async (): Promise<void> => {
  await open();
  // The board comes first
  await FW.Task.delay(500);
  await press(button);
};

export const screens: Screens = {
  page: open,
  open: from('按钮_全部开启'),
  chances: from('按钮_奖励预览'),
  tasks: from('按钮_获取弹药'),
  badges: from('按钮_购买'),
  line: async () =>
    (await Game.CtrlMgr.getCtrlActivity())?.showPanelSacredAnimalDrawReward(Game.RefMgr.RefSacredAnimal.getData(1)!),
};
