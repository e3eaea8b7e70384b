import { ComMainCityMap } from '../com/ComMainCityMap';
import { EntityMainCityBase } from '../EntityMainCityBase';
import type { MainCity } from '../MainCity';

interface Place {
  readonly line: number;
  readonly col: number;
}

/** One of the pictures that the ground is made of. */
export class EntityMainCityMap extends EntityMainCityBase implements Place {
  static override readonly __cname: string = 'EntityMainCityMap';

  readonly line: number;
  readonly col: number;

  constructor(ecs: MainCity, { line, col }: Place) {
    super(ecs, ComMainCityMap.getEntityId(line, col));
    this.line = line;
    this.col = col;
    this.addCom(ComMainCityMap, undefined);
  }
}
