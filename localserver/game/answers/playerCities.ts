/*
 * Answers two requests about a city by its player's id: one mends walls in the world, the other
 * gives two parts of the owner's record and refuses an id without owner.
 */
import type { Handlers } from '../requests';
import { keyed, Refusal } from '../requests';
import { worldOf } from '../world/World';

/** What the cards of cities ask. */
export const answers: Handlers = {
  CmdWorldPlayerDieTimeCheckReqMsg({ playerId }, { game }) {
    worldOf(game).mendWalls(playerId);
    return {};
  },

  /** Nobody holds an office yet. */
  CmdPlayerBaseInfoReqMsg({ playerId }, { game }) {
    const owner = worldOf(game).ownerOf(playerId);
    if (!owner) throw new Refusal(keyed('no_such'));
    const { cmdBasePlayer, cmdPlayerLeagueInfo } = owner;
    return { cmdBasePlayer, cmdPlayerLeagueInfo, officer: 0 };
  },
};
