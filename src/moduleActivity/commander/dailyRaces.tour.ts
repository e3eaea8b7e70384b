import { page, press } from '../../script/press.tour';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const tapped = (name: string, button: string) => async (): Promise<void> => {
  await page(name)();
  await press(button);
};

export const screens: Screens = {
  commander: page('TabCommander'),
  commanderRanks: async () => (await Game.CtrlMgr.getCtrlActivity())?.showCommanderRankPanel(),
  points: tapped('TabCommander', '按钮_积分'),
  newcomers: page('TabActivityNewServerFight'),
  newcomersRanks: async () => (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityNewServerFightRank(),
  newcomersHistory: async () => {
    const panel = await (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityNewServerFightRank();
    panel?.swithToTab('TabNewServerFightRankHistory');
  },
};
