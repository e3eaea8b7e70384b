/*
 * Registers the controllers of the festival activities with the controller manager and then raises
 * a global flag. All of it happens as a side effect of loading the module, which exports nothing.
 */
import { Game } from '../script/Game';
import { CtrlActivityChildrensDay } from './childrensDay/CtrlActivityChildrensDay';
import { CtrlActivityChristMas } from './christmas/CtrlActivityChristMas';
import { CtrlActivityDuanwu } from './dragonBoat/CtrlActivityDuanwu';
import { CtrlActivityLantern } from './lantern/CtrlActivityLantern';
import { CtrlActivityMayDay } from './mayDay/CtrlActivityMayDay';
import { CtrlActivityGZH } from './officialAccount/CtrlActivityGZH';
import { CtrlActivitySpringFestival } from './springFestival/CtrlActivitySpringFestival';
import { CtrlActivitySunmer } from './summer/CtrlActivitySunmer';

Game.CtrlMgr.initCtrl(CtrlActivityChristMas);
Game.CtrlMgr.initCtrl(CtrlActivitySpringFestival);
Game.CtrlMgr.initCtrl(CtrlActivityLantern);
Game.CtrlMgr.initCtrl(CtrlActivityMayDay);
Game.CtrlMgr.initCtrl(CtrlActivityChildrensDay);
Game.CtrlMgr.initCtrl(CtrlActivityDuanwu);
Game.CtrlMgr.initCtrl(CtrlActivitySunmer);
Game.CtrlMgr.initCtrl(CtrlActivityGZH);
// Has to stay last: whoever sees the flag can count on the controllers being registered, and an
// error in one of the calls above leaves it unset.
Object.assign(globalThis, { moduleSpecificActivityMain_LibReadyFlag: 1 });
