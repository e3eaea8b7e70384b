import { FW } from '../../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../../netProto/CmdInterface';
import type { CmdSoldier } from '../../../../../netProto/messages';
import { Game } from '../../../../Game';
import { sortBy } from '../../../../utils/sortBy';
import { SIDES } from '../../grid/FreeCells';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

interface Cell {
  readonly x: number;
  readonly y: number;
}

/** How far from the chosen one there may be room, in cells. A soldier stands on one of them. */
const FARTHEST = 48;
/** Soldiers of one request. */
const MOST = 20;

const { remaining, building, march, fixing, waitingFix, damaging } = CmdSoldierStatus;
/** Those who are ready come first. */
const ORDER = [remaining, building, march, fixing, waitingFix, damaging];

/** Gathers equal soldiers around one of them. */
export class Muster {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  async collectionBuilding(id: number): Promise<void> {
    const chosen = Game.ModelMgr.ModelSoldier.getCmdSoldier(id);
    if (!chosen) return;
    const equals = this.getMoveAllIds(chosen);
    if (equals.length < 2) {
      Game.showTip(FW.G_W('没有士兵可以集合'));
      return;
    }
    const moves = this.plan(chosen, equals);
    if (!moves.length) {
      Game.showTip(FW.G_W('已集合全部士兵'));
      return;
    }
    const answer = await Game.AppNetwork.send('CmdBaseSoldierMusterReqMsg', {
      tlSoldierId: moves.map(([soldierId]) => soldierId),
      tlCmdBaseBuildingLocation: moves.map(([, cell]) => cell),
    });
    if (!answer) return;
    Game.showTip(FW.G_W('成功集合{0}个士兵', moves.length));
    this.system.ecs.cut?.manualUpdate();
  }

  /** On the map. */
  private getMoveAllIds({ refId, level }: CmdSoldier): number[] {
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    const equals = ModelSoldier.getTlCmdSoldier().filter(
      (soldier) =>
        soldier.refId === refId &&
        soldier.level === level &&
        (ModelBaseBuilding.getCmdBaseBuilding(soldier.id)?.cmdBaseBuildingLocation.x ?? 0) > 0,
    );
    return sortBy(equals, ({ id, status }) => [ORDER.indexOf(status), id]).map(({ id }) => id);
  }

  /**
   * Goes around the chosen one in growing rings. Who stands before the first free place is there already; from then on each free
   * place takes one of the others, unless the rings reach him first.
   */
  private plan({ id, refId }: CmdSoldier, equals: readonly number[]): [id: number, cell: Cell][] {
    const { x, y } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id)!.cmdBaseBuildingLocation;
    const { mainCityHelp } = this.system.ecs;
    const waiting = new Set(equals);
    waiting.delete(id);
    const moves = new Map<number, Cell>();
    for (const cell of rings(x, y)) {
      if (!waiting.size || moves.size === MOST) break;
      const standing = Number(mainCityHelp.getGridCmdBuilding(cell.x, cell.y)?.id ?? 0);
      if (standing && !moves.has(standing)) waiting.delete(standing);
      else if (
        mainCityHelp.isGridUsefulAndOpenByGridPos(cell.x, cell.y, refId) &&
        mainCityHelp.isGridDecorateBuildingCanSet(cell.x, cell.y, refId)
      ) {
        const [next] = waiting;
        waiting.delete(next!);
        moves.set(next!, cell);
      }
    }
    return [...moves];
  }
}

/** Of cells around one of them. */
function* rings(x: number, y: number): Generator<Cell> {
  for (let far = 1; far <= FARTHEST; far++)
    for (const side of SIDES)
      for (let i = 0; i < 2 * far; i++) yield { x: x + side.x * far + side.dx * i, y: y + side.y * far + side.dy * i };
}
