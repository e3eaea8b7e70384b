import { SubApp } from '../../base/ecs/SubApp';
import type { EntityMainCityBase } from './EntityMainCityBase';
import type { SystemMainCityBase } from './SystemMainCityBase';

/** What a system of the city does for one thing. */
export class SubMainCityBase<
  S extends SystemMainCityBase = SystemMainCityBase,
  E extends EntityMainCityBase = EntityMainCityBase,
> extends SubApp<S, E> {
  static override readonly __cname: string = 'SubMainCityBase';
}
