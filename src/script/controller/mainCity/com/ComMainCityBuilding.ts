import { Com } from '../../../../framework/ecs/Com';

export type BuildingKind = 'build' | 'soldier' | 'decorate';

interface Cell {
  readonly x: number;
  readonly y: number;
}

/** What it is built from. `x` and `y` are the middle of its ground, the offsets lead from there to its first cell. */
interface Placed {
  readonly id: number;
  readonly refId: number;
  readonly gx: number;
  readonly gy: number;
  readonly level: number;
  readonly x: number;
  readonly y: number;
  readonly offsetX: number;
  readonly offsetY: number;
}

/** A building, a unit of soldiers or a decoration. */
export class ComMainCityBuilding extends Com implements Placed {
  static override readonly __cname: string = 'ComMainCityBuilding';

  /** Of the server's row. Decorations count for themselves. */
  readonly id: number;
  readonly refId: number;
  level: number;
  /** First cell of its ground. */
  gx: number;
  gy: number;
  /** Where it is shown, in pixels of the map; drags and tweens move it. */
  x: number;
  y: number;
  readonly offsetX: number;
  readonly offsetY: number;

  constructor(placed: Placed) {
    super();
    this.id = placed.id;
    this.refId = placed.refId;
    this.level = placed.level;
    this.gx = placed.gx;
    this.gy = placed.gy;
    this.x = placed.x;
    this.y = placed.y;
    this.offsetX = placed.offsetX;
    this.offsetY = placed.offsetY;
  }

  /** Middle of its first cell, wherever it is dragged. */
  get topMapX(): number {
    return this.x + this.offsetX;
  }
  get topMapY(): number {
    return this.y + this.offsetY;
  }

  updateByCmdBaseBuilding({ cmdBaseBuildingLocation: { x, y }, level }: { cmdBaseBuildingLocation: Cell; level: number }): void {
    this.gx = x;
    this.gy = y;
    this.level = level;
  }

  static getEntityId(id: number | bigint, kind: BuildingKind): string {
    return `ComMainCityBuilding${kind}${id}`;
  }
}
