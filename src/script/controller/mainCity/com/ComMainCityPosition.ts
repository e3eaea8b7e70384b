import { Com } from '../../../../framework/ecs/Com';

/** Where something is, in pixels of the map. */
export class ComMainCityPosition extends Com {
  static override readonly __cname: string = 'ComMainCityPosition';

  x: number;
  y: number;

  constructor({ x, y }: { readonly x: number; readonly y: number }) {
    super();
    this.x = x;
    this.y = y;
  }
}
