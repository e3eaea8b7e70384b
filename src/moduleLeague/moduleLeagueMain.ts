/*
 * Hands CtrlLeague to CtrlMgr, and sets the global flag only afterwards.
 */
import { Game } from '../script/Game';
import { CtrlLeague } from './CtrlLeague';

Game.CtrlMgr.initCtrl(CtrlLeague);
Object.assign(globalThis, { moduleLeagueMain_LibReadyFlag: 1 });
