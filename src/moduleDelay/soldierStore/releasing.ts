import type { CmdBaseStoreSoldierMove, CmdSoldier } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { MassType } from '../../script/model/ModelBaseMass';

interface Cell {
  readonly x: number;
  readonly y: number;
}

/** Where soldiers gather who may stand on any land. */
const SQUARE: Cell = { x: 53, y: 47 };
/** Cells from the corner of the first plot of the air force. */
const RUNWAY = 3;

/** A place in the city for each of them; nothing if it hasn't room for all. */
export function planRelease(soldiers: readonly CmdSoldier[]): CmdBaseStoreSoldierMove[] | undefined {
  const city = Game.CtrlMgr.CtrlMainCity.mainCity;
  if (!city) return undefined;
  const moves: CmdBaseStoreSoldierMove[] = [];
  try {
    for (const { id, refId } of soldiers) {
      const start = startFor(refId);
      const cell = city.cells.getCanCreateBuildingGridPos(start.x, start.y, refId);
      if (!cell) return undefined;
      const { x, y } = cell;
      city.mainCityHelp.pushTempBaseBuild({ refId, x, y });
      moves.push({ baseBuildingId: id, cmdBaseBuildingLocation: { x, y } });
    }
    return moves;
  } finally {
    city.mainCityHelp.clearTempBaseBuild();
  }
}

function startFor(refId: number): Cell {
  const { ModelBaseMass } = Game.ModelMgr;
  const massType = Game.RefMgr.RefSoldier.getData(refId)?.massType;
  const isAir = massType === MassType.air_force;
  if (!isAir && massType !== MassType.ground_force) return SQUARE;
  const [first] = isAir ? ModelBaseMass.getMassAirForceUnlockId() : ModelBaseMass.getMassGroundForceUnlockId();
  const mass = first === undefined ? undefined : Game.RefMgr.RefBaseMass.getData(first);
  return mass ? { x: mass.massX + (isAir ? RUNWAY : 0), y: mass.massY } : SQUARE;
}
