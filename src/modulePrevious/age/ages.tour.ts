import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  chapter: async () => (await Game.CtrlMgr.getCtrlTask())?.showPanelTask('TabSocialTimeTask'),
  'between chapters': async () => {
    const chapter = GameCacheMgr.instance.getCache('CmdTaskTimeChange');
    for (const { refId } of [...chapter.getValues()]) chapter.remove({ refId });
    chapter.actionAfter();
    await (await Game.CtrlMgr.getCtrlTask())?.showPanelTask('TabSocialTimeTask');
  },
  help: async () => (await Game.CtrlMgr.getCtrlTask())?.showPanelTimeChangeHelp(),
  page: async () => (await Game.CtrlMgr.getCtrlPlayerAge())?.showPanelPlayerAgePage(),
  celebration: async () => (await Game.CtrlMgr.getCtrlPlayerAge())?.showPanelPlayerAgeEffect(),
};
