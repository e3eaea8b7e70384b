/*
 * Opens the panels that tell the player what he has gained. Two of them are made with opens, while
 * the rest are put on the waiting list of the panel manager. Those methods return nothing, so a
 * caller can't wait through them until the panel is shown or closed.
 */
import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import type { Goods } from '../../../ref/rows/goods';
import { PanelNewQuickCompose, PanelNewQuickGather, PanelNewRemove } from '../gains/functions';
import { PanelExChangeTips } from '../gains/PanelExChangeTips';
import { PanelGetNewBuilding, PanelOpenNewBuilding } from '../gains/PanelGetNewBuilding';
import { PanelGetNewOrmamet } from '../gains/PanelGetNewOrmamet';
import { PanelGetNewSoldier } from '../gains/PanelGetNewSoldier';
import { PanelNewBuilding } from '../gains/PanelNewBuilding';

/** What the player has won or unlocked. */
export const openers = {
  /** Tells what came instead of something that the player has already. */
  showPanelExChangeTips: opens(PanelExChangeTips, (consume: Goods, reward: Goods) => ({ consume, reward })),

  showPanelNewBuilding: opens(PanelNewBuilding),

  // The others come as soon as the screen is free, one after the other

  showPanelGetNewSoldier(refId: number, callback?: () => unknown, isShowReward = true): void {
    // The callback is only passed on to the panel with the other values; nothing here calls it.
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewSoldier, { refId, callback, isShowReward });
  },

  showPanelGetNewBuilding(refId: number, level: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewBuilding, { refId, level });
  },

  showPanelOpenNewBuilding(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelOpenNewBuilding, { refId });
  },

  showPanelNewQuickCompose(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewQuickCompose);
  },

  showPanelNewQuickGather(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewQuickGather);
  },

  showPanelNewRemove(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewRemove);
  },

  showPanelGetNewOrnamet(refId: number): void {
    // The panel gets the bare id, not an object as the soldier and building panels do.
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewOrmamet, refId);
  },
};

type Gains = typeof openers;

/**
 * Adds the methods to the type of CtrlUI, and new ones follow through typeof. This has no effect
 * at run time, so it doesn't put them on the object.
 */
declare module '../CtrlUI' {
  interface CtrlUI extends Gains {}
}
