import { BaseImpl } from '../base/BaseImpl';
import type { NamedClass } from '../base/BaseImpl';

/** Data of an entity. An entity holds one component of each class at most. */
export class Com extends BaseImpl {
  static override readonly __cname: string = 'Com';
}

/** `A` is what a component is built from. */
export type ComClass<C extends Com = Com, A = never> = (new (argument: A) => C) & NamedClass;
