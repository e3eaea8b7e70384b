import { EntityApp } from './EntityApp';
import type { MapApp } from './MapApp';

/** A thing on the map of a scene. */
export class EntityMap extends EntityApp {
  static override readonly __cname: string = 'EntityMap';

  declare readonly id: string;

  // oxlint-disable-next-line no-useless-constructor -- ids on maps are texts
  constructor(ecs: MapApp, id: string) {
    super(ecs, id);
  }

  /** Whether it lies on the screen. */
  isVisible(): boolean {
    return true;
  }

  /** Whether it takes the tap that hits it. */
  isCanClick(): boolean {
    return true;
  }

  isClickEntity(_stageX: number, _stageY: number): boolean {
    return false;
  }
}
