import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { MassType } from '../../model/ModelBaseMass';
import type { Guidance, TaskCondition } from '../../ref/rows/tasks';

/** Parts of the tutorial that a task can start. As long as there is no tutorial, the finger alone leads the player. */
export enum Section {
  building = 100_005,
  mergeBuildings = 100_006,
  mergeSoldiers = 100_007,
  build = 100_008,
  repair = 100_009,
}

export interface Way extends Partial<Guidance> {
  readonly condition?: TaskCondition | undefined;
}

/** Milliseconds until a building that comes on the screen, or is selected there, has its sign. */
const SIGN_TIME = 300;

/** Milliseconds for which the finger points at a soldier. */
const FINGER_TIME = 5000;

/** Half cells between two things that are on the screen together, clear of its edges and buttons. */
const SEEN = { across: 7, down: 12 };
/** Cells by which they lie above the middle, where the words stand that tell what to do. */
const ABOVE_WORDS = 2;

/** Soldiers by their types, from 1 on, with those who train them. */
const CAMPS = ['bingying', 'jixiegongchang', 'kongjunjidi'];

const WAYS: Readonly<Record<number, (way: Way) => boolean | Promise<boolean>>> = {
  [Section.building]: toBuilding,
  [Section.mergeBuildings]: mergeBuildings,
  [Section.mergeSoldiers]: mergeSoldiers,
  [Section.build]: ({ buildKey = '' }) => build(buildKey),
  [Section.repair]: repair,
};

/** Shows the player in his city what to do. False when there is nothing to show. */
export async function lead(way: Way): Promise<boolean> {
  await Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity();
  Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
  return (await WAYS[way.guildId ?? 0]?.(way)) ?? false;
}

async function toBuilding({ buildKey: wanted = '', condition, helpType }: Way): Promise<boolean> {
  const { CtrlMainCity } = Game.CtrlMgr;
  // Dwellings leave their gold to the harvester
  const isInHarvester = wanted === 'minju' && !!Game.ModelMgr.ModelBaseBuilding.getCmdHarvesterInfo();
  const buildKey = isInHarvester ? 'zidongshougeji' : wanted;
  const rows = Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuildingByKey(buildKey);
  const best = rows.toSorted((a, b) => b.level - a.level)[0];
  if (!best) return build(buildKey);
  const { refId, level } = best;
  const city = CtrlMainCity.mainCity?.building;
  const place = city?.getFixBuildPos(refId) ?? city?.getBuildPosById(Number(best.id));
  if (!place) return false;
  CtrlMainCity.cameraAtMapPos(place.x, place.y, true);
  const goal = helpType ? { gotoId: helpType, gotoHelp: 1 } : { gotoId: condition?.subType };
  const point = (): void => CtrlMainCity.guide.setGuideBuild({ refId, level, guideType: 'topItem', isTimeout: 1, ...goal });
  const arrive = (): void => {
    if (city?.getBuildingTopHandleBtn(refId, level)) return point();
    CtrlMainCity.guide.guideSelectBuild({ refId, level });
    clock.once(SIGN_TIME, CtrlMainCity, point);
  };
  clock.once(SIGN_TIME, CtrlMainCity, arrive);
  return true;
}

/** Some can be built, others come with a plot of land or stand in the city from a level on. */
async function build(buildKey: string): Promise<boolean> {
  const kind = Game.RefMgr.RefBaseBuildingTypeKey.getData(buildKey);
  if (!kind) return false;
  if (kind.massType === MassType.fix_building) Game.showTip(FW.G_W('{0}未开启', kind.name));
  else if (!kind.buildListShowType) await Game.CtrlMgr.CtrlCondition.gotoFunction('openMass');
  else await Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild(buildKey);
  return true;
}

/** Where no two can merge, there must be more. */
async function mergeBuildings({ buildKey = '' }: Way): Promise<boolean> {
  const refId = Game.ModelMgr.ModelBaseBuilding.getBaseBuildingRefIdByKey(buildKey);
  const level = Game.CtrlMgr.CtrlMainCity.mainCity?.groups.getCanComposeBuildingLevelByKey(buildKey);
  return (level !== undefined && showMerge(refId, level)) || build(buildKey);
}

async function mergeSoldiers({ condition }: Way): Promise<boolean> {
  const { groups } = Game.CtrlMgr.CtrlMainCity.mainCity ?? {};
  const types = condition?.subType ? [condition.subType] : CAMPS.map((_, i) => i + 1);
  const refId = types.map((type) => groups?.getCanComposeSoliderRefIdByType(type)).find(Boolean);
  return (refId !== undefined && showMerge(refId)) || toBuilding({ buildKey: CAMPS[types[0]! - 1]! });
}

/** A tap repairs those who are wounded in the city. The others recover in the works. */
async function repair({ buildKey = '' }: Way): Promise<boolean> {
  const { CtrlCondition, CtrlMainCity } = Game.CtrlMgr;
  const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
  const city = CtrlMainCity.mainCity?.building;
  const { damaging, fixing, waitingFix } = CmdSoldierStatus;
  const soldiers = ModelSoldier.getTlCmdSoldier();
  const wounded = soldiers.find(({ id, status }) => status === damaging && !ModelBaseBuilding.isInCarport(id));
  const place = wounded && city?.getBuildPosById(wounded.id);
  if (!place) {
    if (soldiers.some(({ status }) => [damaging, fixing, waitingFix].includes(status)))
      await CtrlCondition.gotoFunction(buildKey);
    else Game.showTip(FW.G_W('没有受伤的士兵'));
    return true;
  }
  CtrlMainCity.cameraAtMapPos(place.x, place.y, true);
  const layer = city!.getGCompont('buildingTopHandleFlag')!;
  Game.CtrlMgr.CtrlGuide.addCustomGuideCom(layer, place.x, place.y);
  clock.once(FINGER_TIME, layer, () => {
    if (Game.CtrlMgr.CtrlGuide.getCustomGuideComParent() === layer) Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
  });
  return true;
}

/** Shows two of a kind that can merge. */
export function showMerge(refId: number | undefined, level?: number): boolean {
  const { CtrlMainCity } = Game.CtrlMgr;
  const hint = { startRefId: refId, endRefId: refId, startLevel: level, endLevel: level, showGuideFinger: 1 };
  const start = CtrlMainCity.hint.showHeChengGuide(hint, false);
  if (!start) return false;
  const { end, gx, gy } = start;
  const [dx, dy] = [end.x - gx, end.y - gy];
  const areSeen = Math.abs(dx - dy) <= SEEN.across && Math.abs(dx + dy) <= SEEN.down;
  const share = areSeen ? 0.5 : 0;
  CtrlMainCity.cameraAtGridPos(Math.round(gx + share * dx) + ABOVE_WORDS, Math.round(gy + share * dy) + ABOVE_WORDS, true);
  return true;
}
