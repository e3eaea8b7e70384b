import { ComWorldCut } from '../../com/ComWorldCut';
import { SystemWorldBase } from '../../SystemWorldBase';

/** Knows what the player can see. */
export class SystemWorldCut extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldCut';

  override getComOfInterest() {
    return [ComWorldCut];
  }

  override delayBeforeUpdate(): void {
    if (!this.ecs.isDelayStateChange) return;
    for (const entity of this.getEntityList()) entity.getCom(ComWorldCut)!.isVisible = entity.isVisible();
  }
}
