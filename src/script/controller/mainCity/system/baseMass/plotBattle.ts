import type { CmdBattlingMass } from '../../../../../netProto/messages';
import { Game } from '../../../../Game';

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

/** Asks who waits on the plot, and has the player set up an army against them. True once he can. */
export async function fight(battle: CmdBattlingMass, caller: object, tlDefaultSelect?: Troops): Promise<boolean> {
  const { baseMassId, progress: chapterId } = battle;
  const cmdBaseMassBattleRspMsg = await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId, chapterId }, caller);
  const CtrlBattle = cmdBaseMassBattleRspMsg && (await Game.CtrlMgr.getCtrlBattle());
  if (!CtrlBattle) return false;
  await CtrlBattle.showPanelBaseMassMarch({ baseMassId, chapterId, cmdBaseMassBattleRspMsg, tlDefaultSelect });
  return true;
}
