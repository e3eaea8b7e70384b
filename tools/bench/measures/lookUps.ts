import { BaseImpl } from '../../../src/framework/base/BaseImpl';
import { ECS } from '../../../src/framework/ecs/ECS';
import { Entity } from '../../../src/framework/ecs/Entity';
import type { Measure } from '../measure';

const IDS = Array.from({ length: 20_000 }, (_, i) => 900_001 + i * 7919);
/** Rounds in one that is timed: a single one is too short for the page's clock. */
const ROUNDS = 5;

export const measure: Measure = {
  name: 'Finding 20,000 entities by ids of the server',
  aim: 4,

  ours() {
    BaseImpl.showLog = false;
    const world = new ECS([]);
    for (const id of IDS) world.addEntity2(Entity, id, true);
    // 64-bit numbers of messages
    const ids = IDS.map(BigInt);
    return () => {
      for (let i = 0; i < ROUNDS; i++) for (const id of ids) if (!world.getEntity(id)) throw new Error(`Where is ${id}?`);
    };
  },

  raw() {
    const entities = new Map(IDS.map((id) => [id, { id }]));
    return () => {
      for (let i = 0; i < ROUNDS; i++) for (const id of IDS) if (!entities.get(id)) throw new Error(`Where is ${id}?`);
    };
  },
};
