import { Game } from '../script/Game';
import { CtrlActivityChristMas2020 } from './CtrlActivityChristMas2020';

Game.CtrlMgr.initCtrl(CtrlActivityChristMas2020);
Object.assign(globalThis, { moduleActivityChristMas2020Main_LibReadyFlag: 1 });
