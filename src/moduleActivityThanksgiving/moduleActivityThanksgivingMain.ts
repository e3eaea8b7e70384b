import { Game } from '../script/Game';
import { CtrlActivityThanksgiving } from './CtrlActivityThanksgiving';

Game.CtrlMgr.initCtrl(CtrlActivityThanksgiving);
Object.assign(globalThis, { moduleActivityThanksgivingMain_LibReadyFlag: 1 });
