import { loader } from '../../../../engine';
import { GROUND_ATLASES } from '../../../../script/utils/preloadOrder';
import { zorderMapGrid } from '../../layers';
import { SystemWorldBase } from '../../SystemWorldBase';
import { Ground } from './Ground';

/** Cells beyond the screen whose pictures reach into it. */
const COLUMNS = 1;
const ROWS = 3;

/** The ground, and what players do on free land. */
export class SystemWorldGrid extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldGrid';

  private ground!: Ground;

  override async init(): Promise<void> {
    const home = this.createGComponent(zorderMapGrid);
    home.touchable = false;
    // What comes into sight here leaves the rest of the world as it is
    home.isolated = true;
    this.ground = new Ground(home, this.ecs.tileMap);
    await Promise.all(GROUND_ATLASES.map((atlas) => loader.load(atlas, 'atlas')));
  }

  override update(): void {
    if (this.ecs.isDelayStateChange) this.ground.show(this.ecs.getVisibleRange(COLUMNS, ROWS));
  }

  /** Forgets the ground while nobody sees it. */
  clearAllGrid(): void {
    this.ground.clear();
    for (const atlas of GROUND_ATLASES) loader.free(atlas);
  }
}
