import type { CmdWorldPoint } from '../../../netProto/messages';
import { Game } from '../../Game';

export interface Point {
  readonly x: number;
  readonly y: number;
}

/**
 * What the HUD asks of the map below it. Places on the map are in its pixels, cells have a column and a row. Points may be
 * shared: read them at once and keep none.
 */
export interface WorldView {
  readonly useWidth: number;
  readonly useHeight: number;
  /** Where its upper left corner lies on the stage, and how large it is drawn. */
  readonly worldX: number;
  readonly worldY: number;
  readonly worldScale: number;
  readonly tileMap: {
    getMapPosByGridPos(gx: number, gy: number): Point;
    getGridPosByMapPos(x: number, y: number): Point;
    /** Middle of so many cells, by the first of them. */
    getGridRectCenterMapPos(gx: number, gy: number, width: number, height: number): Point;
  };
  /** The player's city, once the server has told of it. */
  readonly myPoint: Pick<CmdWorldPoint, 'minX' | 'minY' | 'worldType'> | undefined;
  /** The middle of what stands there. */
  getBuildingCenterPos(gx: number, gy: number, worldType: number): Point;
  getStageXYByMapXY(x: number, y: number): Point;
  /** Whether a place can be seen, or nearly so. */
  isScreenContains(x: number, y: number): boolean;
  cameraAtMapPos(x: number, y: number): void;
  cameraAtGridPos(gx: number, gy: number): void;
}

/** The map, once the player has been there. */
export const worldView = (): WorldView | undefined => Game.CtrlMgr.CtrlWorld?.world;

/** Has the map show the player's city. */
export function showMyCity(): void {
  const view = worldView();
  if (view?.myPoint) view.cameraAtGridPos(view.myPoint.minX, view.myPoint.minY);
}
