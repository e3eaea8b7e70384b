import { addBuilding, addSoldier, soldiers } from '../../city/buildings';
import { noteLevels } from '../../city/found';
import { roomFor } from '../../city/ground';
import { employBest } from '../../city/work';
import { takeRubbish } from '../../festivals/halloween/rubbish';
import { giveBy } from '../../player/guide';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** The player's way through the tutorial. The steps themselves come beside the requests. */
export const answers: Handlers = {
  CmdGuideSaveReqMsg: () => ({}),
  CmdGuideBiLoggerReqMsg: () => ({}),

  /** Only what a lesson gives, or a festival leaves behind, and only once. */
  CmdBaseBuildingBatchBuildReqMsg({ guide, tlCmdBaseBuildingCreate: things }, { store }) {
    const hasRoom = things.every(({ cmdBaseBuildingLocation: cell, refId }) => roomFor(store, refId)(cell));
    const places = new Set(things.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x}_${y}`));
    const isGiven = guide ? giveBy : takeRubbish;
    // Nobody has asked for rubbish, so nobody hears that it is refused
    if (!things.length || places.size < things.length || !hasRoom || !isGiven(store, things))
      throw new Refusal(guide ? keyed('no_room') : '');
    for (const { cmdBaseBuildingLocation: cell, level, refId } of things)
      if (soldiers.has(refId)) addSoldier(store, refId, cell);
      else addBuilding(store, refId, level, cell);
    employBest(store);
    noteLevels(store);
    return {};
  },
};
