import { addBuilding, addSoldier, soldiers } from '../../city/buildings';
import { noteLevels } from '../../city/found';
import { checkCells } from '../../city/recruiting';
import { employBest } from '../../city/work';
import { giveBy } from '../../player/guide';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** The player's way through the tutorial. The steps themselves come beside the requests. */
export const answers: Handlers = {
  CmdGuideSaveReqMsg: () => ({}),
  CmdGuideBiLoggerReqMsg: () => ({}),

  /** Only what a lesson gives, and only once. */
  CmdBaseBuildingBatchBuildReqMsg({ guide, tlCmdBaseBuildingCreate: things }, { store }) {
    for (const { cmdBaseBuildingLocation: cell, refId } of things) checkCells(store, refId, [cell]);
    const places = new Set(things.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x}_${y}`));
    if (!guide || !things.length || places.size < things.length || !giveBy(store, things)) throw new Refusal(keyed('no_such'));
    for (const { cmdBaseBuildingLocation: cell, level, refId } of things)
      if (soldiers.has(refId)) addSoldier(store, refId, cell);
      else addBuilding(store, refId, level, cell);
    employBest(store);
    noteLevels(store);
    return {};
  },
};
