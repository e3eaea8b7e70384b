import { Sub } from '../../../framework/ecs/Sub';
import type { EntityApp } from './EntityApp';
import type { SystemApp } from './SystemApp';

/** What a system of a scene does for one entity. */
export class SubApp<S extends SystemApp = SystemApp, E extends EntityApp = EntityApp> extends Sub<S, E> {
  static override readonly __cname: string = 'SubApp';
}
