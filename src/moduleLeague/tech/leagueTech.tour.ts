import type { LEAGUE_TECHTYPE } from './PanelLeagueTech';
import { Game } from '../../script/Game';
import { needed } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

const WAR: LEAGUE_TECHTYPE.TECH_BATTLE = 2;
const [WEALTH, LOCKED] = [3, 17];

/** One that the league has opened. */
async function open(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdLeagueTechListReqMsg', { cmdLeagueTechType: 1 });
  Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo = answer?.cmdLeagueMemberTechInfo;
  const record = answer?.tlCmdLeagueTechInfo.find(({ techId }) => techId === WEALTH);
  await (await league()).showPanelLeagueDetailTech(needed(record, 'such technology'));
}

export const screens: Screens = {
  growth: async () => (await league()).showPanelLeagueTech(),
  war: async () => (await league()).showPanelLeagueTech(WAR),
  open,
  locked: async () => (await league()).showPanelLeagueDetailTech(LOCKED),
};
