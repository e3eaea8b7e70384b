/*
 * Offers the page of the travellers and the list of ruins as screens of the tour. The list needs
 * its places handed over, so they are asked for first, without a visit to the page.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  page: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabRefugee'),
  async ruins() {
    const found = await Game.AppNetwork.send('CmdRefugeeInfoReqMsg', {});
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelRefugeeList(found!.tlCmdWorldPosition);
  },
};
