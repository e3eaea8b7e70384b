import { rowsOf } from '../../../tables';
import type { Handlers } from '../../requests';
import { find, findPrivate, highestWin } from '../../world/finding';
import { worldOf } from '../../world/World';

const highest = (table: string): number =>
  Math.max(...rowsOf<{ level: readonly [number, number] }>(table).map(({ level }) => level[1]));

/** The search for what stands on the map. All steps of the beasts show themselves. */
export const answers: Handlers = {
  CmdWorldSearchNpcLevelReqMsg: (_, { role }) => ({
    defeatJungleLevel: highestWin(role!),
    refreshPrimitiveMonsterLevel: highest('primitiveMonster'),
    refreshMythBenevolentLevel: highest('mythBenevolent'),
    refreshOlbitheriumLevel: highest('olbitherium'),
    refreshHalloweenGhostLevel: highest('halloweenGhost'),
  }),

  CmdWorldPointSearchReqMsg({ level, type }, { game, role }) {
    const world = worldOf(game);
    return { cmdWorldPoint: world.pointOf(find(world, role!, type, level)) };
  },

  CmdWorldSearchProduceJungerReqMsg({ level, type }, { game, role }) {
    const world = worldOf(game);
    return { cmdWorldPoint: world.pointOf(findPrivate(world, role!, type, level)) };
  },
};
