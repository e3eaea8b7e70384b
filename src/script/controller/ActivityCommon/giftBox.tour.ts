import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { press } from '../../press.tour';
import type { Screens } from '../../screens';

const page = async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabGiftBox');

const from = (button: string) => async (): Promise<void> => {
  await page();
  // Its tables come first
  await FW.Task.delay(500);
  await press(button);
};

export const screens: Screens = { page, content: from('按钮_礼盒4'), tasks: from('按钮_获取礼盒') };
