/*
 * Registers the six activity controllers with Game.CtrlMgr as a side effect of being loaded, then
 * raises a global flag.
 */
import { Game } from '../script/Game';
import { CtrlActivityCapital } from './capital/CtrlActivityCapital';
import { CtrlActivityCharm } from './charm/CtrlActivityCharm';
import { CtrlActivity } from './CtrlActivity';
import { CtrlActivityCrossService } from './crossService/CtrlActivityCrossService';
import { CtrlActivityExploreGift } from './exploreGift/CtrlActivityExploreGift';
import { CtrlActivityLaunchTown } from './launchTown/CtrlActivityLaunchTown';

Game.CtrlMgr.initCtrl(CtrlActivity);
Game.CtrlMgr.initCtrl(CtrlActivityCapital);
Game.CtrlMgr.initCtrl(CtrlActivityCharm);
Game.CtrlMgr.initCtrl(CtrlActivityCrossService);
Game.CtrlMgr.initCtrl(CtrlActivityLaunchTown);
Game.CtrlMgr.initCtrl(CtrlActivityExploreGift);
// Comes last: whoever sees the flag can count on initCtrl having been called for all six.
Object.assign(globalThis, { moduleActivityMain_LibReadyFlag: 1 });
