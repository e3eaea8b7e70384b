import { Com } from '../../../framework/ecs/Com';

interface Boat {
  /** That of its player; boats without one have ids of their own. */
  readonly id: number | bigint;
  readonly isNpc: boolean;
  /** Where on the course a boat without a player begins, in pixels. */
  readonly startDistance?: number;
}

/** A boat of the race around the map. */
export class ComWorldDragonBoat extends Com {
  static override readonly __cname: string = 'ComWorldDragonBoat';

  static getEntityId(id: number | bigint): string {
    return `ComWorldDragonBoat${id}`;
  }

  constructor(readonly boat: Boat) {
    super();
  }
}
