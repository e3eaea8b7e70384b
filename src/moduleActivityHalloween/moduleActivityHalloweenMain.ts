/*
 * Registers the Halloween controller when the module loads, then sets a global flag.
 */
import { Game } from '../script/Game';
import { CtrlActivityHalloween } from './CtrlActivityHalloween';

Game.CtrlMgr.initCtrl(CtrlActivityHalloween);
Object.assign(globalThis, { moduleActivityHalloweenMain_LibReadyFlag: 1 });
