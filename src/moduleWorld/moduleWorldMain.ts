import { Game } from '../script/Game';
import { CtrlWorldMap } from './radar/CtrlWorldMap';
import { CtrlWorld } from './world/CtrlWorld';

Game.CtrlMgr.initCtrl(CtrlWorld);
Game.CtrlMgr.initCtrl(CtrlWorldMap);
Object.assign(globalThis, { moduleWorldMain_LibReadyFlag: 1 });
