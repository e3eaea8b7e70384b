import { Com } from '../../../framework/ecs/Com';

interface Placed {
  readonly id: number;
  readonly refId: number;
  readonly gx: number;
  readonly gy: number;
  readonly x: number;
  readonly y: number;
}

/** Something that stands on the map. */
export class ComWorldBuilding extends Com implements Placed {
  static override readonly __cname: string = 'ComWorldBuilding';

  /** That of its first cell. */
  readonly id: number;
  /** World type. */
  readonly refId: number;
  /** Its first cell. */
  readonly gx: number;
  readonly gy: number;
  /** Middle of its ground, in pixels of the map. */
  readonly x: number;
  readonly y: number;

  constructor({ id, refId, gx, gy, x, y }: Placed) {
    super();
    this.id = id;
    this.refId = refId;
    this.gx = gx;
    this.gy = gy;
    this.x = x;
    this.y = y;
  }

  static getEntityId(gridId: number): string {
    return `ComWorldBuilding${gridId}`;
  }
}
