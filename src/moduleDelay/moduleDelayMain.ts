import { Game } from '../script/Game';
import { CtrlBaozang } from './relics/CtrlBaozang';
import { CtrlRepairFactory } from './repairFactory/CtrlRepairFactory';

Game.CtrlMgr.initCtrl(CtrlRepairFactory);
Game.CtrlMgr.initCtrl(CtrlBaozang);
Object.assign(globalThis, { moduleDelayMain_LibReadyFlag: 1 });
