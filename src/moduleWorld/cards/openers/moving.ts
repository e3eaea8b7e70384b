import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { PanelWorldLeagueMoveTips } from '../moving/PanelWorldLeagueMoveTips';
import { PanelWorldMoveBase } from '../moving/PanelWorldMoveBase';

export const openers = {
  /** Tells what it costs to move the player's city to a cell, and does so. */
  showPanelWorldMoveBase: opens(PanelWorldMoveBase, (gx: number, gy: number) => ({ gx, gy })),

  /** The same for a place beside his league, as soon as the screen is free. */
  showPanelWorldLeagueMoveTips: (): void => FW.GamePanelMgr.addGamePanelAwaitList(PanelWorldLeagueMoveTips),
};

type Moving = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Moving {}
}
