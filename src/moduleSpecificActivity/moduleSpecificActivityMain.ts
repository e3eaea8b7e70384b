import { Game } from '../script/Game';
import { CtrlActivityDuanwu } from './dragonBoat/CtrlActivityDuanwu';

Game.CtrlMgr.initCtrl(CtrlActivityDuanwu);
Object.assign(globalThis, { moduleSpecificActivityMain_LibReadyFlag: 1 });
