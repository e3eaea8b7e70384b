import type { Handlers } from '../../requests';
import { keyed, Refusal } from '../../requests';
import { garrisonAt } from '../../world/garrisons';
import { worldOf } from '../../world/World';

/** What is told of players, their cities and those who are stationed there. */
export const answers: Handlers = {
  CmdWorldPlayerDieTimeCheckReqMsg({ playerId }, { game }) {
    worldOf(game).mendWalls(playerId);
    return {};
  },

  CmdWorldDefendInfoReqMsg({ x, y }, { game }) {
    const world = worldOf(game);
    const place = world.at(x, y);
    if (!place) throw new Refusal(keyed('no_such'));
    return { tlCmdWorldDefendInfo: garrisonAt(world, place) };
  },
};
