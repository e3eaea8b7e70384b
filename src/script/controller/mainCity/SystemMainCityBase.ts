import { SystemApp } from '../../base/ecs/SystemApp';
import type { MainCity } from './MainCity';

export class SystemMainCityBase extends SystemApp<MainCity> {
  static override readonly __cname: string = 'SystemMainCityBase';

  /** What a touch on the screen means: the first thing that it hits, if that takes taps. */
  checkSelectEntity(stageX: number, stageY: number): string | undefined {
    const hit = this.getEntityList().find((entity) => entity.isClickEntity(stageX, stageY));
    return hit?.isCanClick() ? hit.id : undefined;
  }
}
