/*
 * Leads to the gift box page, and from there by a button to its content or its tasks.
 */
import { FW } from '../../../framework/FW';
import { page, press } from '../../press.tour';
import type { Screens } from '../../screens';

const open = page('TabGiftBox');

const from = (button: string) => async (): Promise<void> => {
  await open();
  // Its tables come first
  await FW.Task.delay(500);
  await press(button);
};

export const screens: Screens = { page: open, content: from('按钮_礼盒4'), tasks: from('按钮_获取礼盒') };
