import { Com } from '../../../framework/ecs/Com';

/** Where something is, in pixels of the map. */
export class ComWorldPosition extends Com {
  static override readonly __cname: string = 'ComWorldPosition';

  x: number;
  y: number;

  constructor({ x, y }: { readonly x: number; readonly y: number }) {
    super();
    this.x = x;
    this.y = y;
  }
}
