import { Game } from '../script/Game';
import { CtrlWorld } from './world/CtrlWorld';

Game.CtrlMgr.initCtrl(CtrlWorld);
Object.assign(globalThis, { moduleWorldMain_LibReadyFlag: 1 });
