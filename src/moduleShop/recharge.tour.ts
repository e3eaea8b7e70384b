import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';
import { PanelPayFrist } from './recharge/PanelPayFrist';

const shop = () => Game.CtrlMgr.getCtrlShopl();
const tab = (name: string) => async (): Promise<void> => (await shop())?.showPanelShop(name);

const first = (page: '1' | '2') => async (): Promise<void> => {
  await (await shop())?.showPanelPayFrist(true, true);
  FW.GamePanelMgr.getGamePanelByClass(PanelPayFrist)?.turnTo(page);
};

export const screens: Screens = {
  first: first('1'),
  royalCard: first('2'),
  total: async () => (await shop())?.showPanelTotalRecharge(),
  hero: tab('TabHeroShop'),
  christmas: tab('TabChristmasGift'),
  spending: tab('TabConsume'),
  today: tab('TabDailyRecharge'),
  week: tab('TabOneDayRecharge'),
};
