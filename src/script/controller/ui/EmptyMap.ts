/*
 * Stands in for the world map with pure arithmetic, for code that needs a WorldView. `tileMap`
 * converts between cells and map pixels, and `middle` is the map point at the centre of the
 * screen. Moving the camera only replaces `middle`; the world's offset and the visibility test are
 * derived from it and the stage size.
 */
import { stage } from '../../../engine';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { UIMainBottomWorld } from './UIMainBottomWorld';
import type { UIMainWorldDistance } from './UIMainWorldDistance';
import type { Point, WorldView } from './WorldView';

// Cells of the world, and pixels of a cell. Every other row lies half a cell further right
const [COLUMNS, ROWS] = [320, 640];
const [WIDTH, HEIGHT] = [128, 96];
/** The player's city, where he begins. */
const CITY = { minX: 100, minY: 180, worldType: 101 };

/** A world without land: only the player's city stands there. */
export class EmptyMap implements WorldView {
  /**
   * The extra half cell makes room for the shifted odd rows.
   */
  readonly useWidth = (COLUMNS + 0.5) * WIDTH;
  /**
   * Rows overlap by half a cell, so each adds only 48 pixels.
   */
  readonly useHeight = ((ROWS + 1) * HEIGHT) / 2;
  readonly worldScale = 1;
  readonly myPoint = CITY;

  readonly tileMap: WorldView['tileMap'] = {
    // Gives a cell's centre: (100, 180) becomes x = 100.5 * 128 = 12864 and y = 181 * 96 / 2 =
    // 8688.
    getMapPosByGridPos: (gx, gy) => ({ x: (gx + 0.5 + (gy % 2) / 2) * WIDTH, y: ((gy + 1) * HEIGHT) / 2 }),
    getGridPosByMapPos(x, y) {
      // The row comes first, because whether it is odd decides the shift to take off x.
      const gy = Math.round((2 * y) / HEIGHT) - 1;
      return { x: Math.round(x / WIDTH - 0.5 - (gy % 2) / 2), y: gy };
    },
    getGridRectCenterMapPos(gx, gy, width, height) {
      const { x, y } = this.getMapPosByGridPos(gx, gy);
      // A square block keeps its x and moves down: 2 by 2 cells add 4 / 2 * 96 / 4 = 48 pixels to
      // y.
      return { x: x + ((width - height) * WIDTH) / 4, y: y + ((width + height - 2) * HEIGHT) / 4 };
    },
  };

  /** In the middle of the screen. */
  private middle = this.getBuildingCenterPos(CITY.minX, CITY.minY, CITY.worldType);

  /**
   * Computed at each read, so a resized stage keeps `middle` in its centre.
   */
  get worldX(): number {
    return stage.width / 2 - this.middle.x;
  }
  get worldY(): number {
    return stage.height / 2 - this.middle.y;
  }

  getBuildingCenterPos(gx: number, gy: number, worldType: number): Point {
    const { range = 1 } = Game.RefMgr.RefWorldType.getData(worldType) ?? {};
    return this.tileMap.getGridRectCenterMapPos(gx, gy, range, range);
  }

  getStageXYByMapXY(x: number, y: number): Point {
    return { x: x + this.worldX, y: y + this.worldY };
  }

  isScreenContains(x: number, y: number): boolean {
    const { middle } = this;
    // One cell of margin on each side keeps things that are partly in view.
    return Math.abs(x - middle.x) <= stage.width / 2 + WIDTH && Math.abs(y - middle.y) <= stage.height / 2 + HEIGHT;
  }

  cameraAtMapPos(x: number, y: number): void {
    this.middle = { x, y };
    const arrow = FW.GameUIMgr.getGameUIByClassName('UIMainWorldDistance') as UIMainWorldDistance | undefined;
    const bar = FW.GameUIMgr.getGameUIByClassName('UIMainBottomWorld') as UIMainBottomWorld | undefined;
    const cell = this.tileMap.getGridPosByMapPos(x, y);
    arrow?.updateWorldPoint(x, y);
    bar?.updateWorldPoint(cell.x, cell.y);
  }

  cameraAtGridPos(gx: number, gy: number): void {
    const { x, y } = this.tileMap.getMapPosByGridPos(gx, gy);
    this.cameraAtMapPos(x, y);
  }

  setFollowMarchId(): void {}
  showPlayerDragonBoat(): void {}
}
