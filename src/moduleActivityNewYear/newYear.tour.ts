import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

const page = (name: string) => async (): Promise<void> => (await Game.CtrlMgr.getCtrlActivityNewYear())?.showActivityPanel(name);

export const screens: Screens = {
  gifts: page('TabActivityNewYearWelfare'),
  surprises: page('TabActivityNewYearSuprise'),
  exchange: page('TabActivityNewYearExchange'),
  lanterns: page('TabActivityNewarYearExchangeLimit'),
  crates: page('TabActivityNewYearGift'),
  packets: page('TabActivityNewYearPacket'),
};
