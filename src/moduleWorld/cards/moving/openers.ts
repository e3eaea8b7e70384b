import { toCome } from '../../../script/later';

export const openers = {
  /** Tells what it costs to move the player's city to a cell, and does so. */
  async showPanelWorldMoveBase(_gx: number, _gy: number): Promise<void> {
    toCome();
  },
};

type Moving = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Moving {}
}
