import { Game } from '../../script/Game';
import { called } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

/** What changes a league reads what the server has told of it. */
async function edit(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdLeagueInfoGetReqMsg', {});
  Game.ModelMgr.ModelLeague.cmdLeagueInfo = answer!.cmdLeagueInfo;
  await (await league()).showPanelLeagueDetailChange();
}

export const screens: Screens = {
  join: async () => (await league()).showPanelEnterLeague(),
  found: async () => (await league()).showPanelEnterLeague(2),
  edit,
  name: async () => (await league()).showPanelLeagueChangeTips(2, called('Oak League', '橡树联盟')),
  badge: async () => (await league()).showPanelLeagueBadge(),
  colour: async () => (await league()).showPanelLeagueColor('colours/green.webp'),
};
