import type { MapApp } from './MapApp';
import { SystemApp } from './SystemApp';

/** A system of a scene with a map. */
export class SystemMap<W extends MapApp = MapApp> extends SystemApp<W> {
  static override readonly __cname: string = 'SystemMap';

  /** What a touch on the screen means: the first thing that it hits, if that takes taps. */
  checkSelectEntity(stageX: number, stageY: number): string | undefined {
    const hit = this.getEntityList().find((entity) => entity.isClickEntity(stageX, stageY));
    return hit?.isCanClick() ? hit.id : undefined;
  }
}
