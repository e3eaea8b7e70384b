import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

export const screens: Screens = { asleep: async () => (await league()).showPanelLeagueFortMachine() };
