import { Game } from '../../../../../Game';
import { later } from '../../../../../later';
import { orderSoldier, recruit } from '../../../../building/recruiting';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { GuideGoal } from './TopHandle';

/** False when the server was asked in vain. */
type Visit = (sub: SubMainCityBuildBase, goal: GuideGoal | undefined) => Promise<boolean> | void;

const store: Visit = ({ com }) => void showStore(com.id);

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
  baoshikuangchang: () => void Game.CtrlMgr.getCtrlGemMine().then((mine) => mine?.showPanelGemMineMain()),
  shoucangguan: () => void Game.CtrlMgr.getCtrlBaozang().then((relics) => relics?.showPanelBaozang()),
  shenibaoxiang: () => void Game.CtrlMgr.getCtrlBox().then((box) => box?.showPanelBox()),
  zhuangshichengbao: () => later.player.showPanelPlayerOrnamentCity(),
  yiduilaji: ({ actions }) => void actions.sweepAway(),
  jinrongzhongxin() {
    if (Game.AppSdk.isShowPayBtn()) later.shop.showPanelSpecialGift();
    else void Game.ModelMgr.ModelBaseBuilding.getFinancialReward();
  },
};

async function showStore(id: number): Promise<void> {
  await (await Game.CtrlMgr.getCtrlSoldierStore())?.showPanelSoldierStore({ id });
}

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
