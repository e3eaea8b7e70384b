/*
 * Binds `SystemMap` to `MainCity` as the base of the city's systems.
 */
import { SystemMap } from '../../base/ecs/SystemMap';
import type { MainCity } from './MainCity';

export class SystemMainCityBase extends SystemMap<MainCity> {
  static override readonly __cname: string = 'SystemMainCityBase';
}
