import { Com } from '../../../../framework/ecs/Com';

/** A picture of the ground, by its place among them; both count from 1. */
export class ComMainCityMap extends Com {
  static override readonly __cname: string = 'ComMainCityMap';

  static getEntityId(line: number, column: number): string {
    return `ComMainCityMap_${line}_${column}`;
  }
}
