import { grant } from '../game/goods';
import { RIPE, SEEDLING, sow, VINE } from '../game/festivals/summer/melons';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';
import { SEED, SHELL } from '../game/festivals/summer/goods';

/** What is left of last year's summer, and three fields of melons, one of which soon changes. */
export const equip: Equip = (role, game) => {
  grant(role.store, [
    { refId: SHELL, number: 36 },
    { refId: SEED, number: 3 },
  ]);
  const world = worldOf(game);
  sow(world, role, SEEDLING, 20);
  sow(world, role, RIPE);
  sow(world, role, VINE);
};
