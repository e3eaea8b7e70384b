import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

/** Its friends have fed and called it. */
async function awake(): Promise<void> {
  const fort = { leagueZoneIndex: 1 };
  await Game.AppNetwork.send('CmdLeagueRobotContributeReqMsg', { ...fort, isFree: true });
  await Game.AppNetwork.send('CmdLeagueRobotCallReqMsg', fort);
  await (await league()).showPanelLeagueFortMachine();
}

export const screens: Screens = {
  asleep: async () => (await league()).showPanelLeagueFortMachine(),
  awake,
  async attack() {
    await awake();
    await press('按钮_攻击');
  },
};
