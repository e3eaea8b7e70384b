/*
 * Passes a tap on the world boss to that boss's own controller, with the tapped box and item;
 * without the controller nothing opens.
 */
import { Game } from '../../../script/Game';
import type { Tapped } from '../tapped';

export const openers = {
  /** Of the boss whom the whole server fights. */
  async showPanelWorldBossInfo({ maxX, maxY, minX, minY, rise, worldItem }: Tapped): Promise<void> {
    await (await Game.CtrlMgr.getCtrlWorldBoss())?.showInfoPanel(minX, minY, maxX, maxY, worldItem, rise);
  },
};

type Boss = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Boss {}
}
