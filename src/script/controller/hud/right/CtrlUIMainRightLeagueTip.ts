/*
 * Checks a rally with the server before announcing it, since the event itself doesn't tell who
 * leads it. `play` waits for the answer, has `concernsPlayer` judge it, and only then puts a
 * bubble above the anchor. `destroy` disposes of the bubble and sets the flag that `play` reads
 * after its wait.
 */
import { FW } from '../../../../framework/FW';
import type { CmdLeagueMass } from '../../../../netProto/messages';
import type { Component, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';

const TIP = 'ui://main/组件_主UI_联盟提示';

/** Tells above the button of the league that somebody there calls for a rally. */
export class CtrlUIMainRightLeagueTip {
  destroyed = false;
  private tip: ViewAt<typeof TIP> | undefined;

  constructor(private readonly anchor: Component) {}

  async play(leagueMassId: number, msg: string): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdLeagueMassReqMsg', { leagueMassId }, this);
    // The view may go away during the wait, and a bubble created after `destroy` would never be
    // disposed of.
    if (this.destroyed || !told || !concernsPlayer(told.cmdLeagueMass)) return;
    const { anchor } = this;
    // One bubble serves all rallies, so a newer one overwrites the text and the click target.
    const tip = (this.tip ??= FW.PackageMgr.getOrCreateCom2(TIP));
    if (!tip) return;
    tip.tm('文本_内容').text = msg;
    tip.setXY(anchor.x + anchor.width / 2, anchor.y);
    anchor.parent!.addChild(tip);
    tip.setClick(null, async () => (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleJoin({ id: leagueMassId }));
    tip.getTransition('t0').play();
  }

  destroy(): void {
    this.destroyed = true;
    this.tip?.dispose();
  }
}

/** He neither leads it himself, nor does it gather in another world during a war. */
function concernsPlayer(rally: CmdLeagueMass | null): boolean {
  const leader = rally?.tlCmdLeagueMassPlayer[0];
  if (!rally || !leader || leader.cmdBasePlayer.id === Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id) return false;
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  return !rally.serverId || !crossServer.isStateFight() || crossServer.checkServerSameMyWorldBuild(rally.serverId);
}
