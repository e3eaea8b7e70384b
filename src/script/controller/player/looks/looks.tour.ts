/*
 * Opens the pages on which a player picks how he looks, as a set of functions under the names in
 * `screens`. Pages of `PanelPlayer` go through `profile`, which opens the panel, turns to a tab by
 * its name and can choose a look by emitting the list's own click event. The ornament panels are
 * opened directly through `CtrlPlayer`.
 */
import { FW } from '../../../../framework/FW';
import type { Component, List, UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { needed } from '../../../press.tour';
import type { Screens } from '../../../screens';
import { PanelPlayer } from '../PanelPlayer';

/** On a page, with one of its looks chosen. */
const profile = (tab: string, look?: number) => async (): Promise<void> => {
  await Game.CtrlMgr.CtrlPlayer.showPanelPlayer();
  const page = await FW.GamePanelMgr.getGamePanelByClass(PanelPlayer)?.swithTo(tab);
  const list = page?.com?.getChild('list') as List | undefined;
  // Index 0 is a look like the others, so only undefined means that none is to be chosen.
  const cell = look === undefined ? undefined : list?.itemAt(look);
  if (cell) list?.emit('clickItem', cell);
};

/** One that the player doesn't have yet. */
async function locked(): Promise<void> {
  await profile('TabPlayerHeadFrame')();
  const list = FW.GamePanelMgr.getGamePanelByClass(PanelPlayer)?.getRunningGameTab()?.com?.getChild('list') as List;
  // The tab can be there before its list has cells, and the search below would then find nothing.
  await FW.Task.waitUntil(() => list.numChildren > 0);
  // The search sees only cells that exist, so the end of the list has to be in view first.
  list.scrollToView(list.numItems - 1);
  const isLocked = (cell: UIObject): boolean => (cell as Component).getController('状态')?.selectedPage === '未拥有';
  list.emit('clickItem', needed(list.children.find(isLocked), 'look that he lacks'));
}

export const screens: Screens = {
  city: profile('TabPlayerCityLook'),
  family: profile('TabPlayerCityLook', 5),
  nameplate: profile('TabPlayerNameFrame'),
  locked,
  armies: profile('TabPlayerQueueLook'),
  fragments: profile('TabPlayerQueueLook', 2),
  frame: profile('TabPlayerHeadFrame'),
  frameAlone: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentHeadFrame'),
  bubble: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament('TabOrnamentChatBg'),
  decorations: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnamentCity(),
};
