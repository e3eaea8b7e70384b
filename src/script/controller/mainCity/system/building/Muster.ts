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

/** How far from the chosen one there may be room, in cells. */
const FARTHEST = 48;
/** Soldiers of one request. */
const MOST = 20;

const { remaining, building, march, fixing, waitingFix, damaging } = CmdSoldierStatus;
/** Those who are ready come first. */
const ORDER = [remaining, building, march, fixing, waitingFix, damaging];

/** Gathers equal soldiers around one of them. */
export class Muster {
  constructor(private readonly system: SystemMainCityBuilding) {}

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
    const taken = new Set<string>();
    for (const cell of rings(x, y)) {
      if (!waiting.size || moves.size === MOST) break;
      if (!mainCityHelp.isBuildingGridPosEvery(refId, cell.x, cell.y, mainCityHelp.isGridUsefulAndOpenByGridPos)) continue;
      const ground = this.groundOf(refId, cell);
      const standing = ground
        .map((each) => Number(mainCityHelp.getGridCmdBuilding(each.x, each.y)?.id ?? 0))
        .filter((each) => each && !moves.has(each));
      for (const each of standing) waiting.delete(each);
      const isFree = (each: Cell): boolean =>
        !taken.has(keyOf(each)) && mainCityHelp.isGridDecorateBuildingCanSet(each.x, each.y, refId);
      const [next] = waiting;
      if (next === undefined || standing.length || !ground.every(isFree)) continue;
      waiting.delete(next);
      moves.set(next, cell);
      for (const each of ground) taken.add(keyOf(each));
    }
    return [...moves];
  }

  /** The cells that one would cover. */
  private groundOf(refId: number, { x, y }: Cell): Cell[] {
    const size = this.system.ecs.mainCityHelp.getBuildingXYCount(refId);
    return Array.from({ length: size.x * size.y }, (_, i) => ({ x: x + (i % size.x), y: y + Math.floor(i / size.x) }));
  }
}

const keyOf = ({ x, y }: Cell): string => `${x}_${y}`;

/** Of cells around one of them. */
function* rings(x: number, y: number): Generator<Cell> {
  for (let far = 1; far <= FARTHEST; far++)
    for (const side of SIDES)
      for (let i = 0; i < 2 * far; i++) yield { x: x + side.x * far + side.dx * i, y: y + side.y * far + side.dy * i };
}
