import { SystemMap } from '../../script/base/ecs/SystemMap';
import type { World } from './World';

export class SystemWorldBase extends SystemMap<World> {
  static override readonly __cname: string = 'SystemWorldBase';
}
