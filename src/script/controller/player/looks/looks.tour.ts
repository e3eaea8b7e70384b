import { FW } from '../../../../framework/FW';
import type { List } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';
import { PanelPlayer } from '../PanelPlayer';

/** On a page, with one of its looks chosen. */
const profile = (tab: string, look?: number) => async (): Promise<void> => {
  await Game.CtrlMgr.CtrlPlayer.showPanelPlayer();
  const page = await FW.GamePanelMgr.getGamePanelByClass(PanelPlayer)?.swithTo(tab);
  const list = page?.com?.getChild('list') as List | undefined;
  const cell = look === undefined ? undefined : list?.itemAt(look);
  if (cell) list?.emit('clickItem', cell);
};

export const screens: Screens = {
  city: profile('TabPlayerCityLook'),
  family: profile('TabPlayerCityLook', 5),
  nameplate: profile('TabPlayerNameFrame'),
  locked: profile('TabPlayerNameFrame', 2),
  armies: profile('TabPlayerQueueLook'),
  fragments: profile('TabPlayerQueueLook', 2),
  frame: profile('TabPlayerHeadFrame'),
  frameAlone: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentHeadFrame'),
  bubble: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentChatBg'),
  decorations: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnamentCity(),
};
