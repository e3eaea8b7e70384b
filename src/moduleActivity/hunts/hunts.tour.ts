import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const hunt = async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabPrimitiveLeague');

const from = (button: string) => async (): Promise<void> => {
  await hunt();
  await press(button);
};

export const screens: Screens = {
  hunt,
  leagues: from('按钮_排行榜'),
  tasks: from('按钮_个人奖励'),
};
