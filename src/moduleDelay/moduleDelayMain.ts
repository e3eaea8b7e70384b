import { Game } from '../script/Game';
import { CtrlRepairFactory } from './repairFactory/CtrlRepairFactory';

Game.CtrlMgr.initCtrl(CtrlRepairFactory);
Object.assign(globalThis, { moduleDelayMain_LibReadyFlag: 1 });
