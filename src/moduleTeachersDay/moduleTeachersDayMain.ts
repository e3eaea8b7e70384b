/*
 * Registers the festival's controller, and only then raises the global ready flag.
 */
import { Game } from '../script/Game';
import { CtrlActivityTeacherDay } from './CtrlActivityTeacherDay';

Game.CtrlMgr.initCtrl(CtrlActivityTeacherDay);
Object.assign(globalThis, { moduleTeachersDayMain_LibReadyFlag: 1 });
