/*
 * Compares the entity framework with plain objects on the same work: 5,000 places move along x,
 * then along y, and go back to zero once x passes 1000. On our side `Walking` asks for the `Place`
 * that each `Walker` adds to itself, and names `Walk` as the class that handles it in three
 * phases. The raw side does the same arithmetic in three loops over an array.
 */
import { BaseImpl } from '../../../src/framework/base/BaseImpl';
import { Com } from '../../../src/framework/ecs/Com';
import { ECS } from '../../../src/framework/ecs/ECS';
import { Entity } from '../../../src/framework/ecs/Entity';
import type { EntityId } from '../../../src/framework/ecs/Entity';
import { Sub } from '../../../src/framework/ecs/Sub';
import { System } from '../../../src/framework/ecs/System';
import type { Measure } from '../measure';

const COUNT = 5000;
/** Frames of the world in one that is timed: a single one is too short for the page's clock. */
const FRAMES = 20;

class Place extends Com {
  static override readonly __cname: string = 'Place';
  x = 0;
  y = 0;

  constructor(public speed: number) {
    super();
  }
}

class Walker extends Entity {
  static override readonly __cname: string = 'Walker';

  constructor(ecs: ECS, id: EntityId) {
    super(ecs, id);
    // Speeds run from 0 to 6, as on the raw side, so both do like work.
    this.addCom(Place, this.getId() % 7);
  }
}

class Walk extends Sub {
  static override readonly __cname: string = 'Walk';
  private readonly place: Place;

  /**
   * The components come in as a list; the first is taken as the `Place`, the single entry of
   * `getComOfInterest`.
   */
  constructor(system: System, entity: Entity, [place]: readonly Com[]) {
    super(system, entity);
    this.place = place as Place;
  }

  override beforeUpdate(): void {
    this.place.x += this.place.speed;
  }
  override update(): void {
    this.place.y += this.place.speed;
  }
  override lateUpdate(): void {
    // Both go back together, decided by x alone. At speed 6, x reaches 1002 in the 167th frame and
    // starts again from 0.
    if (this.place.x > 1000) this.place.x = this.place.y = 0;
  }
}

class Walking extends System {
  static override readonly __cname: string = 'Walking';

  override initEnableUpdate(): void {
    this.enableBeforeUpdate = this.enableUpdate = this.enableLateUpdate = true;
  }
  override getComOfInterest() {
    return [Place];
  }
  override getSubConstructor() {
    return Walk;
  }
}

export const measure: Measure = {
  name: 'Updating 5,000 entities in three phases',
  aim: 3,

  ours() {
    BaseImpl.showLog = false;
    const world = new ECS([Walking]);
    for (let id = 0; id < COUNT; id++) world.addEntity2(Walker, id);
    return () => {
      for (let i = 0; i < FRAMES; i++) world.defaultPipline();
    };
  },

  raw() {
    const places = Array.from({ length: COUNT }, (_, i) => ({ x: 0, y: 0, speed: i % 7 }));
    return () => {
      for (let i = 0; i < FRAMES; i++) {
        // Three passes rather than one, so that every place finishes a phase before the next phase
        // begins.
        for (const place of places) place.x += place.speed;
        for (const place of places) place.y += place.speed;
        for (const place of places) if (place.x > 1000) place.x = place.y = 0;
      }
    };
  },
};
