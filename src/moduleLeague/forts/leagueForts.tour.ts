import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

async function strongholds(): Promise<void> {
  const panel = await (await league()).showPanelLeagueManor();
  panel?.swithToTab('TabLeagueManorFort2');
}

export const screens: Screens = {
  building: async () => (await league()).showPanelLeagueFortContribute(),
  land: async () => (await league()).showPanelLeagueManor(),
  strongholds,
};
