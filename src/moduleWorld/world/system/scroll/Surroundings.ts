import { clock } from '../../../../engine';
import { Game } from '../../../../script/Game';
import { requestArea, showArea } from '../../area';
import type { Area } from '../../area';
import type { World } from '../../World';

/** Milliseconds until a camera that stands still asks again for what was refused. */
const PAUSE = 5000;

/** Has the server tell what stands around the camera whenever that leaves what is known. */
export class Surroundings {
  private isAsking = false;
  private refused: { readonly gx: number; readonly gy: number; readonly at: number } | undefined;

  constructor(private readonly world: World) {}

  /** Once in each frame. */
  update(): void {
    const known = Game.ModelMgr.ModelWorldItem.getSelectRange();
    if (known && !this.isAsking && this.isLeft(known) && !this.isPausing()) void this.renew(known);
  }

  /** The screen reaches beyond the middle of the first or of the last cell. */
  private isLeft([minX, minY, maxX, maxY]: Area): boolean {
    const { screenRect, tileMap } = this.world;
    const first = tileMap.getMapPosByGridPos(minX, minY);
    if (screenRect.x < first.x || screenRect.y < first.y) return true;
    const last = tileMap.getMapPosByGridPos(maxX, maxY);
    return screenRect.x + screenRect.width > last.x || screenRect.y + screenRect.height > last.y;
  }

  private isPausing(): boolean {
    if (!this.refused) return false;
    const { gx, gy, at } = this.refused;
    const { x, y } = this.world.getStageCenterGridPos();
    return x === gx && y === gy && clock.now - at < PAUSE;
  }

  private async renew(known: Area): Promise<void> {
    const { x: gx, y: gy } = this.world.getStageCenterGridPos();
    const area = this.world.tileMap.getGridRangePlus(gx, gy);
    this.isAsking = true;
    try {
      const answer = await requestArea(area);
      this.refused = answer ? undefined : { gx, gy, at: clock.now };
      // Whoever has entered or left the map meanwhile knows better
      const isWanted = !this.world.destroyed && Game.onWorld && Game.ModelMgr.ModelWorldItem.getSelectRange() === known;
      if (answer && isWanted) showArea(area, answer.tlCmdWorldPoint);
    } finally {
      this.isAsking = false;
    }
  }
}
