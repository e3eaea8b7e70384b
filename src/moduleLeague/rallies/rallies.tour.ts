import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** The first one that the league gathers for. */
async function show(): Promise<void> {
  const rallies = await Game.AppNetwork.send('CmdLeagueMassListReqMsg', {});
  await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleJoin({ id: rallies!.tlCmdLeagueMassInfo[0]!.leagueMassId });
}

const list = async (): Promise<unknown> => (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleEnter();

/** From the list to what it leads to. */
const behind = (button: string) => async (): Promise<void> => {
  await list();
  await press(button);
};

export const screens: Screens = {
  rally: show,
  list,
  records: behind('按钮_战争记录'),
  joining: behind('按钮_自动加入'),
};
