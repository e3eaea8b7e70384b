import { only } from '../../framework/base/only';
import { ComWorldBuilding } from './com/ComWorldBuilding';
import { WorldTrips } from './WorldTrips';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWorld: CtrlWorld;
  }
}

/** Scale to which the map is brought before the city opens. */
const LEAVING_SCALE = 2;

/** What cards of the map's things need. Each theme exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['../cards/openers/*.ts', '!**/*.test.ts'], { eager: true, import: 'openers' });

/** Leads the rest of the game to the map of the world, and opens the cards of what stands there. */
export class CtrlWorld extends WorldTrips {
  static override readonly __cname: string = 'CtrlWorld';

  static get instance(): CtrlWorld {
    return only(CtrlWorld);
  }

  constructor() {
    super(openers);
  }

  playChangeSceneAni(): void {
    this.world?.setNodeScaleAni(LEAVING_SCALE, { isChangeScene: true });
  }

  /** What stood on a cell is gone, or something else stands there now. */
  removeGridEntityId(gridId: number): void {
    this.world?.removeEntity(ComWorldBuilding.getEntityId(gridId), true);
  }

  /** Whether a fort of the player's league waits for its place. */
  isHaveCreatWorldBuild(): boolean {
    return !!this.world?.grid?.site.isShown;
  }

  // ---- Marches ----

  /** The camera goes along with a march from now on, or with none. */
  setFollowMarchId(id?: number): void {
    this.world?.march?.setFollowMarchId(id);
  }

  removeMarchById(id: number): void {
    this.world?.march?.removeMarchById(id);
  }

  removeMarchAll(): void {
    this.world?.march?.removeMarchAll();
  }

  /** Those that are missing come with the next frame. */
  updateMarchAll(): void {
    this.world?.march?.changeCmdMarch();
  }
}
