import { FW } from '../../../../../../framework/FW';
import { Game } from '../../../../../Game';
import { orderSoldier, recruit } from '../../../../building/recruiting';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** False when the server was asked in vain. */
type Visit = (sub: SubMainCityBuildBase) => Promise<boolean> | void;

/** What happens in the city itself where the player taps the sign of a building, by the key of its type. */
export const VISITS: Readonly<Record<string, Visit>> = {
  bingying: train,
  jixiegongchang: train,
  kongjunjidi: train,
  minju: collect,
  yiduilaji: ({ actions }) => void actions.sweepAway(),
};

async function train({ com, ecs, handle }: SubMainCityBuildBase): Promise<boolean> {
  const order = orderSoldier(ecs, com.id);
  if (!order) return true;
  if (handle.isSelected) ecs.switchToDefault();
  return recruit(order);
}

/** Takes the gold of a dwelling, unless the harvester will do so. */
async function collect(sub: SubMainCityBuildBase): Promise<boolean> {
  const { id } = sub.com;
  const { ModelBaseBuilding } = Game.ModelMgr;
  const work = ModelBaseBuilding.getBuildingProgressInfo(id);
  if (!work) return true;
  if (ModelBaseBuilding.isHarvesterAtWork()) {
    Game.showTip(FW.G_W('收割机会收走这里的金币'));
    return true;
  }
  const left = (work.maxProgress ?? Infinity) - work.progress;
  if (left > 0) {
    if (left < Infinity) Game.showTip(FW.G_W('{0}秒后可收取金币', Math.ceil(left)));
    return true;
  }
  const { x, y } = sub.getStagePos();
  const former = ModelBaseBuilding.getWorkDwellingById(id)!;
  ModelBaseBuilding.resetDwellingProgress(id);
  const answer = await Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId: id });
  if (answer) Game.CtrlMgr.CtrlTip.showShouJiAni(x, y);
  else {
    // The gold is still there
    const places = ModelBaseBuilding.tlCmdBaseDwellings;
    ModelBaseBuilding.updateWorkDwelling(places.map((place) => (place.baseBuildingId === id ? former : place)));
  }
  return !!answer;
}
