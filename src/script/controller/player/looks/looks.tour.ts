import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';
import { PanelPlayer } from '../PanelPlayer';

const profile = (tab: string) => async (): Promise<void> => {
  await Game.CtrlMgr.CtrlPlayer.showPanelPlayer();
  await FW.GamePanelMgr.getGamePanelByClass(PanelPlayer)?.swithTo(tab);
};

export const screens: Screens = {
  city: profile('TabPlayerCityLook'),
  nameplate: profile('TabPlayerNameFrame'),
  armies: profile('TabPlayerQueueLook'),
  frame: profile('TabPlayerHeadFrame'),
  frameAlone: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentHeadFrame'),
  bubble: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentChatBg'),
  decorations: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnamentCity(),
};
