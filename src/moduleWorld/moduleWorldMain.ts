import { Game } from '../script/Game';
import { CtrlWorldBoss } from './boss/CtrlWorldBoss';
import { CtrlWorldMap } from './radar/CtrlWorldMap';
import { CtrlWorld } from './world/CtrlWorld';

Game.CtrlMgr.initCtrl(CtrlWorld);
Game.CtrlMgr.initCtrl(CtrlWorldMap);
Game.CtrlMgr.initCtrl(CtrlWorldBoss);
Object.assign(globalThis, { moduleWorldMain_LibReadyFlag: 1 });
