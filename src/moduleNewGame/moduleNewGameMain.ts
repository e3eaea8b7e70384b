import { Game } from '../script/Game';
import { CtrlPhysicsWorld } from './CtrlPhysicsWorld';

Game.CtrlMgr.initCtrl(CtrlPhysicsWorld);
Object.assign(globalThis, { moduleNewGameMain_LibReadyFlag: 1 });
