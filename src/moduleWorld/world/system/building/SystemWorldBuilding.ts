import type { CmdWorldPoint } from '../../../../netProto/messages';
import { SystemWorldBase } from '../../SystemWorldBase';

/** All that stands on the map. */
export class SystemWorldBuilding extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldBuilding';

  /** Grid ids of things that the server has told news of since they were drawn. */
  protected readonly changed = new Set<number>();

  addNeedUpdateList(points: readonly CmdWorldPoint[]): void {
    for (const { gridId } of points) this.changed.add(gridId);
  }
}
