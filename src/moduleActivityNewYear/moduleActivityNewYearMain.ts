/*
 * Registers the New Year controller on load and sets a global flag.
 */
import { Game } from '../script/Game';
import { CtrlActivityNewYear } from './CtrlActivityNewYear';

Game.CtrlMgr.initCtrl(CtrlActivityNewYear);
Object.assign(globalThis, { moduleActivityNewYearMain_LibReadyFlag: 1 });
