import { ComMainCityCut } from '../../com/ComMainCityCut';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { EntityMainCityBase } from '../../EntityMainCityBase';
import { SystemMainCityBase } from '../../SystemMainCityBase';

/** Knows what the player can see. */
export class SystemMainCityCut extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityCut';

  override getComOfInterest() {
    return [ComMainCityCut];
  }

  private nearMoves = 0;

  override delayBeforeUpdate(): void {
    const { isDelayStateChange, nearMoves } = this.ecs;
    if (!isDelayStateChange) return;
    const isFar = nearMoves !== this.nearMoves;
    this.nearMoves = nearMoves;
    const entities: readonly EntityMainCityBase[] = this.getEntityList();
    // Buildings are by far the most
    for (const entity of entities) if (isFar || !(entity instanceof EntityMainCityBuilding)) this.renew(entity);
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
