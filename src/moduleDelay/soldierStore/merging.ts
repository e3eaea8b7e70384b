/*
 * Merges soldiers of the store, either two at a time or a whole type. A drop goes through
 * mergeOnto, which merges, explains what is lacking or leads to research; merge sends the request
 * and is also called when that research is done. offerMerges only computes a plan and opens its
 * preview.
 */
import { FW } from '../../framework/FW';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';

const { remaining } = CmdSoldierStatus;

/** The first of two equal soldiers of a type rises by a level. */
export async function merge(soldierType: number, tlCmdSoldierId: readonly number[]): Promise<boolean> {
  const soldier = Game.ModelMgr.ModelSoldier.getCmdSoldier(tlCmdSoldierId[0]!);
  if (!soldier) return false;
  // Level and highest level are taken before the request, because showNewGetPanel needs the values
  // from before the merge.
  const { level, refId } = soldier;
  const merges = Game.CtrlMgr.CtrlMainCity.mainCity?.building?.merges;
  const highest = merges?.getMaxLevel(refId) ?? 0;
  const answer = await Game.AppNetwork.send('CmdBaseSoldierStoreComposeReqMsg', { soldierType, tlCmdSoldierId });
  if (!answer) return false;
  Game.CtrlMgr.CtrlMusic.playSound('hechengyinxiao');
  if (answer.CmdBaseCacheAppMsg) void merges?.showNewGetPanel(refId, level, highest);
  return true;
}

/** The player has dropped one soldier on another one: they merge, or he learns what that takes. */
export function mergeOnto(soldierType: number, id: number, onto: number): void {
  const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
  const pair = [ModelSoldier.getCmdSoldier(id), ModelSoldier.getCmdSoldier(onto)];
  // The default only lets a missing soldier be destructured; the next check turns him away, as he
  // has no status.
  const [{ level, refId } = { level: 0, refId: 0 }] = pair;
  // Both have to be idle and share one refId; any other drop ends without a word.
  if (id === onto || !pair.every((soldier) => soldier?.status === remaining && soldier.refId === refId)) return;
  const tlId = [id, onto];
  // What the next level requires: for a soldier of level 2, the first condition of level 3.
  const needed = ModelBaseBuilding.getConditionByBuildRefid(refId, level + 1)?.[0];
  if (ModelBaseBuilding.isCanComposeBuildTech(refId, level)) void mergeDropped(soldierType, tlId);
  else if (ModelBaseBuilding.isMaxLevel(refId, level) || !needed) Game.showTip(FW.G_W('已满级'));
  else if (!ModelBaseBuilding.canResearch()) Game.showTip(FW.G_W('合成等级已达上限，请先解锁科研中心'));
  else {
    // The ids travel with the panel, so the merge can follow once the technology has risen.
    void Game.CtrlMgr.getCtrlTech().then((techs) => techs?.showPanelTechLevelUp(needed.refId, { tlId, refId }));
    Game.showTip(FW.G_W('请先提升建筑对应的科技升级等级!'));
  }
}

async function mergeDropped(soldierType: number, ids: readonly number[]): Promise<void> {
  if (await merge(soldierType, ids)) Game.showTip(FW.G_W('合成成功'));
}

/** Shows what all soldiers of a type would merge into. */
export async function offerMerges(soldType: number): Promise<void> {
  const { ModelSoldier } = Game.ModelMgr;
  const store = ModelSoldier.getSoldierRefTypeToStoreBuild(soldType)!;
  const idle = ModelSoldier.getCanHechengTlCmdSoldier(ModelSoldier.getSoldierTypeToStoreBuild2(store)!);
  const plan = ModelSoldier.getHechengData(idle, store);
  if (plan) await (await Game.CtrlMgr.getCtrlSoldierStore())?.showPanelSoldierStoreHeCheng({ ...plan, soldType });
  else Game.showTip(FW.G_W('没有可合成的单位'));
}
