import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** The first one that the league gathers for. */
async function show(): Promise<void> {
  const rallies = await Game.AppNetwork.send('CmdLeagueMassListReqMsg', {});
  await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleJoin({ id: rallies!.tlCmdLeagueMassInfo[0]!.leagueMassId });
}

export const screens: Screens = { rally: show };
