import { ComMainCityCut } from '../../com/ComMainCityCut';
import type { EntityMainCityBase } from '../../EntityMainCityBase';
import { SystemMainCityBase } from '../../SystemMainCityBase';

/** Knows what the player can see. */
export class SystemMainCityCut extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityCut';

  override getComOfInterest() {
    return [ComMainCityCut];
  }

  override delayBeforeUpdate(): void {
    if (this.ecs.isDelayStateChange) this.manualUpdate();
  }

  /** Looks at everything anew, wherever the camera is. */
  manualUpdate(): void {
    for (const entity of this.getEntityList()) this.renew(entity);
  }

  /** For what has moved by itself. */
  renew(entity: EntityMainCityBase): void {
    entity.getCom(ComMainCityCut)!.isVisible = entity.isVisible();
  }
}
