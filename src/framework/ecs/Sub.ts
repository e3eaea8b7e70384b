import { BaseImpl } from '../base/BaseImpl';
import type { Com } from './Com';
import type { Entity } from './Entity';
import type { System } from './System';

/**
 * Built with the entity's components that its system is interested in, in the order in which it lists them: a class may name
 * their types in a tuple.
 */
export type SubClass<E extends Entity = Entity> = new (system: never, entity: never, coms: never) => Sub<System, E>;

/** What a system does for one entity. `S` and `E` are the classes of its system and entity. */
export class Sub<S extends System = System, E extends Entity = Entity> extends BaseImpl {
  static override readonly __cname: string = 'Sub';

  constructor(
    readonly system: S,
    readonly entity: E,
    _coms?: readonly Com[],
  ) {
    super();
  }

  get ecs(): S['ecs'] {
    return this.system.ecs;
  }

  // The phases of a frame

  alwaysUpdate(): void {}
  touchUpdate(): void {}
  delayBeforeUpdate(): void {}
  beforeUpdate(): void {}
  update(): void {}
  delayUpdate(): void {}
  lateUpdate(): void {}
}
