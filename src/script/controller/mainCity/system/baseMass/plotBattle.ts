import type { CmdBattlingMass } from '../../../../../netProto/messages';
import { Game } from '../../../../Game';
import { EventCenterEventType } from '../../../EventCenter';

/** One kind of soldiers on each site, which count from 0. */
type Troops = readonly { readonly site: number; readonly refId: number }[];

const sitesOf = ({ baseMassId, index, progress }: CmdBattlingMass): number =>
  Game.ModelMgr.ModelBaseMass.getBassOpenChapterData(baseMassId, index, progress)?.atkFormationNumber ?? 0;

/** The best kinds of those that are idle. */
export function defaultTroops(battle: CmdBattlingMass): Troops {
  const kinds = new Map(Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier().map((soldier) => [soldier.refId, soldier]));
  return [...kinds.values()]
    .sort((a, b) => b.level - a.level || a.refId - b.refId)
    .slice(0, sitesOf(battle))
    .map(({ refId }, site) => ({ site, refId }));
}

/** Asks who waits on the plot, and has the troops meet them. True once they have set out. */
export async function fight(battle: CmdBattlingMass, caller: object, troops = defaultTroops(battle)): Promise<boolean> {
  const { baseMassId, progress: chapterId } = battle;
  const enemies = await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId, chapterId }, caller);
  return !!enemies && fightAtOnce(battle, troops);
}

/** Players can't set up their troops yet, nor watch them. */
async function fightAtOnce(battle: CmdBattlingMass, troops: Troops): Promise<boolean> {
  const { baseMassId, index, progress: chapterId } = battle;
  const { ModelBaseMass, ModelSoldier } = Game.ModelMgr;
  const idle = ModelSoldier.getCanBattleTlCmdSoldier();
  const tlCmdFormationSite = troops.map(({ refId, site }) => {
    const tlSoldierId = idle.filter((soldier) => soldier.refId === refId).map(({ id }) => id);
    return { site, soldierRefId: refId, tlSoldierId, number: tlSoldierId.length, soldierLife: '', soliderLiftRatio: 0 };
  });
  const batch = { tlCmdFormationSite, cmdHeroFormation: null, cmdTrapFormation: null };
  const cmdFormation = { formationSiteNum: troops.length, tlCmdFormationBatch: [batch] };
  const answer = await Game.AppNetwork.send('CmdBaseMassBattleStartReqMsg', { baseMassId, chapterId, cmdFormation });
  if (!answer) return false;
  ModelBaseMass.setOpenMassGetRewards(answer.cmdBaseBuildingCacheAppMsg);
  const isLast = ModelBaseMass.getTlRefBassOpenChapter(baseMassId, index).length === chapterId;
  const panel = await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
  const goOn = (): void => {
    if (isLast) Game.dispatchEvent(EventCenterEventType.openMassPass, baseMassId);
    else Game.CtrlMgr.CtrlMainCity.showPanelOpenBassMassCard(baseMassId);
  };
  if (panel) panel.setCloseCallback(goOn);
  else goOn();
  return true;
}
