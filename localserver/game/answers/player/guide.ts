import { addBuilding, addSoldier, soldiers } from '../../city/buildings';
import { noteLevels } from '../../city/found';
import { checkCells } from '../../city/recruiting';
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
    for (const { cmdBaseBuildingLocation: cell, refId } of things) checkCells(store, refId, [cell]);
    const places = new Set(things.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x}_${y}`));
    const isGiven = guide ? giveBy : takeRubbish;
    if (!things.length || places.size < things.length || !isGiven(store, things)) throw new Refusal(keyed('no_such'));
    for (const { cmdBaseBuildingLocation: cell, level, refId } of things)
      if (soldiers.has(refId)) addSoldier(store, refId, cell);
      else addBuilding(store, refId, level, cell);
    employBest(store);
    noteLevels(store);
    return {};
  },
};
