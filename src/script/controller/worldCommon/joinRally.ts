import { FW } from '../../../framework/FW';
import type { CmdLeagueMass } from '../../../netProto/messages';
import { Game } from '../../Game';

/** Of the player. */
const LEVEL = 10;

/** `serverId`: its own, where servers are at war. */
type Rally = Pick<CmdLeagueMass, 'leagueMassId' | 'worldType' | 'x' | 'y'> & { readonly serverId?: number };

/** Has the player choose who goes along. Whoever has no city on the map founds it first. */
export async function joinRally(rally: Rally): Promise<void> {
  const { leagueMassId, serverId, worldType, x, y } = rally;
  const { ModelCrossService: war, ModelPlayer } = Game.ModelMgr;
  if ((ModelPlayer.getCmdPlayer()?.level ?? 0) < LEVEL) return Game.showTip(FW.G_W('10级解锁战争大厅可开启'));
  if (!ModelPlayer.checkPlayerHaveInWorld()) {
    await Game.CtrlMgr.CtrlPlayer.showPanelPlayerRegisterZone((isThere) => isThere && joinRally(rally));
    return;
  }
  if (war.isStateFight() && !war.checkServerSameMyWorldBuild(serverId)) return Game.showTip(FW.G_W('不在一个服，无法加入'));
  const CtrlWorld = await Game.CtrlMgr.getCtrlWorld();
  const march = (): unknown => CtrlWorld!.testCmdMarch(x, y, worldType, true, leagueMassId);
  CtrlWorld?.checkMyBarrierRelieveShowTip(worldType, march);
}
