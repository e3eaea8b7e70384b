import { SubApp } from '../../script/base/ecs/SubApp';
import type { EntityWorldBase } from './EntityWorldBase';
import type { SystemWorldBase } from './SystemWorldBase';

/** What a system of the world does for one thing. */
export class SubWorldBase<
  S extends SystemWorldBase = SystemWorldBase,
  E extends EntityWorldBase = EntityWorldBase,
> extends SubApp<S, E> {
  static override readonly __cname: string = 'SubWorldBase';
}
