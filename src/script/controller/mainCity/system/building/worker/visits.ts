import { FW } from '../../../../../../framework/FW';
import { Game } from '../../../../../Game';
import { later } from '../../../../../later';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { GuideGoal } from './TopHandle';

/** Where new soldiers go who stand in no cell. */
const STORE = { x: -1, y: -1 };

/** False when the server was asked in vain. */
type Visit = (sub: SubMainCityBuildBase, goal: GuideGoal | undefined) => Promise<boolean> | void;

const store: Visit = ({ com }) => later.soldierStore.showPanelSoldierStore(com);

/** What happens where the player taps the sign of a building, by the key of its type. */
export const VISITS: Readonly<Record<string, Visit>> = {
  bingying: train,
  jixiegongchang: train,
  kongjunjidi: train,
  minju: collect,
  junying: store,
  cheku: store,
  jichang: store,
  xiuligongchang: ({ actions }) => void actions.showPanelRepairFactory(),
  keyanzhongxin: (_, { gotoId, gotoHelp } = {}) => later.tech.showPanelTech(gotoId, gotoHelp),
  buduizhongxin: () => later.tech.showPanelTechBuduiCenter(),
  zhanzhengxueyuan: () => later.commandCollege.showPanel(),
  yaunzhengjidi: () => later.expedition.showPanelExpedition(),
  zanzhengdating: () => later.warHall.showPanelWarHall(),
  shilianchang: () => later.trail.showPanelTrail(),
  tongtianta: () => later.tower.checkShowPanelTower(),
  zidongshougeji: () => void Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter(),
  baoshikuangchang: () => later.gemMine.showPanelGemMineMain(),
  shoucangguan: () => later.baozang.showPanelBaozang(),
  shenibaoxiang: () => later.box.showPanelBox(),
  zhuangshichengbao: () => later.player.showPanelPlayerOrnamentCity(),
  yiduilaji: ({ actions }) => void actions.sweepAway(),
  jinrongzhongxin() {
    if (Game.AppSdk.isShowPayBtn()) later.shop.showPanelSpecialGift();
    else void Game.ModelMgr.ModelBaseBuilding.getFinancialReward();
  },
};

/** Lets a soldier begin, who will stand beside the building or in the store. */
async function train(sub: SubMainCityBuildBase): Promise<boolean> {
  const { com, ecs } = sub;
  const { ModelBaseBuilding } = Game.ModelMgr;
  const { RefBaseBuildingLevel, RefSoldier } = Game.RefMgr;
  const row = ModelBaseBuilding.getCmdBaseBuilding(com.id);
  if (!row || !ModelBaseBuilding.getBuildingProgressInfo(com.id)) {
    sub.warn(`兵营建筑数据为空: ${com.refId} ${com.id}`);
    return true;
  }
  const { product, totalProduct = 0 } = RefBaseBuildingLevel.getData({ id: row.refId, level: row.level }, false) ?? {};
  if (ModelBaseBuilding.getBuildingSoldierCount(com.id) >= totalProduct) return refuse(FW.G_W('训练队列已满'));
  const soldier = product?.[0] && RefSoldier.getData(product[0].refId, false);
  if (!soldier) return refuse(FW.G_W('找不到士兵配置'));
  const isStored = ModelBaseBuilding.getBuildSoldierStoreAutoCount(soldier.type) > 0;
  const cell = isStored ? STORE : ecs.cells.getCanCreateBuildingGridPos(com.gx, com.gy, soldier.id);
  if (!cell) return refuse(FW.G_W('已经没有空闲位置'));
  const { x, y } = cell;
  const [price] = soldier.consume;
  if (price && !Game.CtrlMgr.CtrlCommon.checkPropertyOKById(price.number, price.refId, true)) return true;
  Game.CtrlMgr.CtrlPlayer.showPropertyChange('exp');
  if (sub.handle.isSelected) ecs.switchToDefault();
  const request = { baseBuildingId: com.id, cmdBaseBuildingLocation: { x, y } };
  const answer = await Game.AppNetwork.send('CmdBaseBuildingProductSoldierReqMsg', request);
  if (answer?.tlBaseBuildingType.length) void Game.CtrlMgr.CtrlMainCity.showBuildingTips(answer.tlBaseBuildingType);
  return !!answer;
}

/** Takes the gold of a dwelling, unless the harvester will do so. */
async function collect(sub: SubMainCityBuildBase): Promise<boolean> {
  const { id } = sub.com;
  const { ModelBaseBuilding } = Game.ModelMgr;
  const work = ModelBaseBuilding.getBuildingProgressInfo(id);
  if (!work || work.progress < (work.maxProgress ?? Infinity)) return true;
  if (ModelBaseBuilding.getCmdHarvesterInfo() && !ModelBaseBuilding.isMaxSgjStock()) return true;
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

function refuse(reason: string): true {
  Game.showTip(reason);
  return true;
}
