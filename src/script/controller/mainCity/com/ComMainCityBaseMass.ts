/*
 * Holds what identifies a plot and where it begins, all of it fixed once constructed.
 */
import { Com } from '../../../../framework/ecs/Com';

interface Mass {
  readonly id: number;
  /** Its first cell. */
  readonly massX: number;
  readonly massY: number;
  /** Takes no touches. */
  readonly ignore: boolean;
}

/** A plot of land. */
export class ComMainCityBaseMass extends Com implements Mass {
  static override readonly __cname: string = 'ComMainCityBaseMass';

  readonly id: number;
  readonly massX: number;
  readonly massY: number;
  readonly ignore: boolean;

  constructor({ id, massX, massY, ignore }: Mass) {
    super();
    this.id = id;
    this.massX = massX;
    this.massY = massY;
    this.ignore = ignore;
  }

  /**
   * Plot 7 gives ComMainCityBaseMass7, or ComMainCityBaseMassignore7 when ignored, so the two
   * never share an id.
   */
  static getEntityId(id: number, ignore = false): string {
    return `ComMainCityBaseMass${ignore ? 'ignore' : ''}${id}`;
  }
}
