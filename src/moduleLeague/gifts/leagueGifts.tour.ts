import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

export const screens: Screens = { presents: async () => (await league()).showPanelLeagueGift() };
