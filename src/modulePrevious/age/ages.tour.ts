/*
 * Maps names of screens to functions that open them; each first waits for its controller and does
 * nothing if there is none.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  chapter: async () => (await Game.CtrlMgr.getCtrlTask())?.showPanelTask('TabSocialTimeTask'),
  'between chapters': async () => {
    // Emptied before the panel opens, so that the tab doesn't start with task changes kept from
    // earlier.
    GameCacheMgr.instance.getCache('CmdTaskTimeChange').clear();
    await (await Game.CtrlMgr.getCtrlTask())?.showPanelTask('TabSocialTimeTask');
  },
  help: async () => (await Game.CtrlMgr.getCtrlTask())?.showPanelTimeChangeHelp(),
  page: async () => (await Game.CtrlMgr.getCtrlPlayerAge())?.showPanelPlayerAgePage(),
  celebration: async () => (await Game.CtrlMgr.getCtrlPlayerAge())?.showPanelPlayerAgeEffect(),
};
