/*
 * Runs small worlds through single pipeline steps and checks who had a turn, in which order, and
 * what is left of entities that come and go. Subs write to the shared calls as they update, so one
 * array shows the order across systems and entities. Entities get their components before they
 * join, because collections match them at that moment. Passing true applies a change at once;
 * otherwise it waits for addOrRemovePipeline, which defaultPipline runs ahead of the update.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { faults } from '../../engine';
import { logSink } from '../base/log';
import { FW } from '../FW';
import { Com } from './Com';
import type { ComClass } from './Com';
import { ECS } from './ECS';
import { Entity } from './Entity';
import { Sub } from './Sub';
import { System } from './System';

class ComPlace extends Com {
  static override readonly __cname: string = 'ComPlace';
  constructor(readonly x: number) {
    super();
  }
}
class ComLook extends Com {
  static override readonly __cname: string = 'ComLook';
}

let calls: string[];
/**
 * Hooks for SubEager: comes runs inside its constructor, acts in each update. They are emptied
 * before each test so that nothing carries over.
 */
let eager: { comes?: (entity: Entity) => void; acts?: (entity: Entity) => void };

class SubWalk extends Sub<SystemWalk> {
  static override readonly __cname: string = 'SubWalk';
  readonly x: number;
  constructor(system: SystemWalk, entity: Entity, [, place]: [ComLook, ComPlace]) {
    super(system, entity);
    this.x = place.x;
  }
  override update(): void {
    calls.push(`${this.system.verb} ${this.entity.id} at ${this.x}`);
  }
}
class SystemWalk extends System {
  static override readonly __cname: string = 'SystemWalk';
  // Set after the base constructor, as every field of a subclass is
  readonly verb = 'walk';
  override initEnableUpdate(): void {
    this.enableUpdate = true;
  }
  override getComOfInterest(): ComClass[] {
    return [ComPlace, ComLook].toReversed();
  }
  override getSubConstructor(): typeof SubWalk {
    return SubWalk;
  }
}
/** Built from its plan, which holds the id. */
class Hut extends Entity {
  static override readonly __cname: string = 'Hut';
  readonly rooms: number;
  constructor(ecs: ECS, plan: { readonly id: number; readonly rooms: number }) {
    super(ecs, plan.id);
    this.rooms = plan.rooms;
    this.addCom(ComLook, undefined);
  }
}
class SubHut extends Sub<SystemHut, Hut> {
  static override readonly __cname: string = 'SubHut';
  override update(): void {
    if (!this.entity.rooms) throw new Error('no rooms');
    calls.push(`hut ${this.entity.id} has ${this.entity.rooms}`);
  }
}
class SystemHut extends System {
  static override readonly __cname: string = 'SystemHut';
  override enableUpdate = true;
  override getComOfInterest(): ComClass[] {
    return [ComLook];
  }
  override getSubConstructor(): typeof SubHut {
    return SubHut;
  }
}
/** Does what a test wants it to, when its entity comes and in each frame. */
class SubEager extends Sub {
  static override readonly __cname: string = 'SubEager';
  constructor(system: System, entity: Entity) {
    super(system, entity);
    // Runs before onAdd has stored this sub, so whatever the hook changes falls in the middle of
    // telling the collections about its entity.
    eager.comes?.(entity);
  }
  override update(): void {
    calls.push(`${this.entity.id}`);
    eager.acts?.(this.entity);
  }
}
class SystemEager extends System {
  static override readonly __cname: string = 'SystemEager';
  override enableUpdate = true;
  override getComOfInterest(): ComClass[] {
    return [ComLook];
  }
  override getSubConstructor(): typeof SubEager {
    return SubEager;
  }
}
/**
 * Takes part by its own update method alone: enableUpdate stays false, and as it names no
 * components it matches no entity.
 */
class SystemIdle extends System {
  static override readonly __cname: string = 'SystemIdle';
  override update(): void {
    calls.push('idle');
  }
}

const warnings: string[] = [];
const world = (): ECS => new ECS([SystemWalk, SystemIdle]);
const walker = (ecs: ECS, id: number | string, x = 0): Entity => {
  const entity = new Entity(ecs, id);
  entity.addCom(ComPlace, x);
  entity.addCom(ComLook, undefined);
  return entity;
};

beforeEach(() => {
  calls = [];
  eager = {};
  warnings.length = 0;
  const { write } = logSink;
  // Keeps only warnings and errors, for one test; vitest calls the returned function afterwards to
  // put the old sink back.
  logSink.write = (level, ...parts) => {
    if (level === 'warn' || level === 'error') warnings.push(parts.join(' '));
  };
  return () => {
    logSink.write = write;
  };
});

describe('a frame', () => {
  it('updates the entities that have the components, in the order in which they came', () => {
    const ecs = world();
    ecs.addEntity(walker(ecs, 7, 1));
    ecs.addEntity(new Entity(ecs, 'bare'));
    ecs.addEntity(walker(ecs, 3, 2));
    // Both walkers still wait here, so only idle shows up. Then defaultPipline adds them before
    // its update, 7 ahead of 3 because it came first; the bare one lacks the components and gets
    // no sub.
    ecs.updatePipeline();
    ecs.defaultPipline();
    expect(calls).toEqual(['idle', 'walk 7 at 1', 'walk 3 at 2', 'idle']);
    expect(ecs.getSystem(SystemWalk)?.getSub('7')?.x).toBe(1);
  });

  it('passes over systems that are switched off, and goes on after one that fails', () => {
    const ecs = world();
    const reports: unknown[] = [];
    const { handle } = faults;
    faults.handle = (error) => reports.push(error);
    ecs.addEntity(walker(ecs, 1), true);
    ecs.getSystem(SystemWalk)!.update = () => {
      throw new Error('broken');
    };
    // The first run reports the error and still reaches SystemIdle. In the second, SystemWalk is
    // passed over by name, so the count stays at 1 while idle is heard twice.
    ecs.updatePipeline();
    FW.closeFunctionCode = ['SystemWalk'];
    ecs.updatePipeline();
    FW.closeFunctionCode = [];
    faults.handle = handle;
    expect([reports.length, calls]).toEqual([1, ['idle', 'idle']]);
  });

  it('reports a sub that fails, passes over those of destroyed entities and goes on with the others', () => {
    const ecs = new ECS([SystemHut]);
    const reports: unknown[] = [];
    const { handle } = faults;
    faults.handle = (error) => reports.push(error);
    ecs.addEntity2(Hut, { id: 1, rooms: 0 }, true);
    // @ts-expect-error nothing that its plan doesn't know
    ecs.addEntity2(Hut, { id: 4, rooms: 0, doors: 1 });
    ecs.addEntity2(Hut, { id: 2, rooms: 2 }, true)!.destroy();
    ecs.addEntity3(Hut, { id: 3, rooms: 3 }, true);
    try {
      // Hut 1 throws and is reported. Hut 2 was destroyed without telling the world, so its sub is
      // still listed but skipped. Hut 4 waits for a step that never runs, which leaves only the
      // line of hut 3.
      ecs.updatePipeline();
    } finally {
      faults.handle = handle;
    }
    expect([reports, calls]).toEqual([[new Error('no rooms')], ['hut 3 has 3']]);
  });
});

describe('entities that come and go in one frame', () => {
  it('adds then removes: destroyed and never applied', () => {
    const ecs = world();
    const entity = ecs.addEntity(walker(ecs, 1))!;
    // The entity still waits, so this drops its addition and destroys it, and finds nothing
    // applied under the id to queue.
    ecs.removeEntity(1);
    ecs.defaultPipline();
    expect([entity.destroyed, ecs.getEntity(1), ecs.getEntityOrAdd(1)]).toEqual([true, undefined, undefined]);
  });

  it('removes then adds the same id: the old one goes at once, the new one joins at the next step', () => {
    const ecs = world();
    const old = ecs.addEntity(walker(ecs, 1), true)!;
    ecs.removeEntity(1);
    // Carries out the waiting removal now, which frees the id; otherwise the new walker would be
    // refused. It then waits itself, where only getEntityOrAdd finds it.
    const fresh = ecs.addEntity(walker(ecs, 1, 5));
    expect([old.destroyed, ecs.getEntity(1), ecs.getEntityOrAdd(1)]).toEqual([true, undefined, fresh]);
    ecs.defaultPipline();
    expect(calls).toEqual(['walk 1 at 5', 'idle']);
  });

  it('removes then adds the very same entity: it stays', () => {
    const ecs = world();
    const entity = ecs.addEntity(walker(ecs, 1), true)!;
    ecs.removeEntity(1);
    // The waiting removal holds this same object, so it is cancelled; applying it would destroy
    // the entity being added.
    expect(ecs.addEntity(entity)).toBe(entity);
    ecs.defaultPipline();
    expect([entity.destroyed, ecs.getEntity(1), calls]).toEqual([false, entity, ['walk 1 at 0', 'idle']]);
  });

  it('keeps an entity that is added twice', () => {
    const ecs = world();
    const entity = walker(ecs, 1);
    ecs.addEntity(entity);
    // The queued object is taken out without being destroyed, since it is also the one coming in,
    // and is queued again.
    expect(ecs.addEntity(entity)).toBe(entity);
    ecs.addOrRemovePipeline();
    expect([entity.destroyed, ecs.getEntity(1)]).toEqual([false, entity]);
    expect(warnings).toEqual(['ECS addEntity exist entityAddMap: 1']);
  });

  it('refuses an id that is taken', () => {
    const ecs = world();
    const entity = ecs.addEntity(walker(ecs, 1), true);
    expect(ecs.addEntity(walker(ecs, 1))).toBeUndefined();
    expect(ecs.getEntity(1)).toBe(entity);
    expect(warnings).toEqual(['ECS addEntity exist entityCollectionMgr: 1']);
  });
});

describe('entities that come and go at once while others do', () => {
  const frame = (ecs: ECS): string[] => {
    calls = [];
    ecs.updatePipeline();
    return calls;
  };

  it('all others still have their turn in the frame', () => {
    const ecs = new ECS([SystemEager]);
    for (const id of [1, 2, 3, 4]) ecs.addEntity(walker(ecs, id), true);
    eager.acts = ({ id }) => {
      // Entity 2 removes 1 and itself in the middle of the loop. Their subs stay listed until
      // later: cutting them out now would move 3 and 4 to positions 0 and 1, and the loop, going
      // on at 2, would miss both.
      if (id === 2) for (const gone of [1, 2]) ecs.removeEntity(gone, true);
    };
    expect([frame(ecs), frame(ecs)]).toEqual([
      ['1', '2', '3', '4'],
      ['3', '4'],
    ]);
  });

  it.each([
    {
      what: 'gets a worker when another brings it',
      does: (ecs: ECS) => ecs.addEntity(walker(ecs, 2), true),
      left: ['0', '1', '2'],
    },
    { what: 'loses it when another takes it away', does: (ecs: ECS) => ecs.removeEntity(0, true), left: ['1'] },
    { what: 'loses it when it goes by itself', does: (ecs: ECS) => ecs.removeEntity(1, true), left: ['0'] },
  ])('one $what', ({ does, left }) => {
    // Whoever hears of an entity later must not keep what is gone
    const ecs = new ECS([SystemEager, SystemWalk]);
    ecs.addEntity(walker(ecs, 0), true);
    eager.comes = ({ id }) => {
      if (id === 1) does(ecs);
    };
    // Builds the SubEager of 1, whose hook changes the world while the collections are still being
    // told of 1. The manager queues that change until they all know; otherwise, in the last case,
    // a collection could hear that 1 left before it came, and keep it.
    ecs.addEntity(walker(ecs, 1), true);
    const walking = ecs.getSystem(SystemWalk)!;
    expect([frame(ecs), walking.getSubMap().keys.toSorted()]).toEqual([[...left, ...left.map((id) => `walk ${id} at 0`)], left]);
    expect(walking.getEntityList()).toHaveLength(left.length);
  });
});

it('leaves nothing behind', () => {
  const ecs = world();
  const entities = [ecs.addEntity(walker(ecs, 1), true)!, ecs.addEntity(walker(ecs, 2))!];
  const sub = ecs.getSystem(SystemWalk)!.getSub(1)!;
  // Entity 1 is applied and leaves through the manager, which also ends its sub; entity 2 still
  // waits and is destroyed with its dropped addition.
  ecs.removeAllEntity();
  ecs.checkBeforeInit();
  expect([...entities, sub].map((each) => each.destroyed)).toEqual([true, true, true]);
  expect(warnings).toEqual([]);
});
