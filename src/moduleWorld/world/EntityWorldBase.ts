import { EntityMap } from '../../script/base/ecs/EntityMap';
import type { World } from './World';

/** A thing on the map of the world. */
export class EntityWorldBase extends EntityMap {
  static override readonly __cname: string = 'EntityWorldBase';

  declare readonly ecs: World;
}
