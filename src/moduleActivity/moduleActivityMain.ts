import { Game } from '../script/Game';
import { CtrlActivity } from './CtrlActivity';

Game.CtrlMgr.initCtrl(CtrlActivity);
Object.assign(globalThis, { moduleActivityMain_LibReadyFlag: 1 });
