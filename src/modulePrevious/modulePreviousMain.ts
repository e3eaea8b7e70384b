/*
 * Registers the five controllers with `CtrlMgr` as soon as it is loaded, by side effect alone.
 */
import { Game } from '../script/Game';
import { CtrlPlayerAge } from './age/CtrlPlayerAge';
import { CtrlBag } from './bag/CtrlBag';
import { CtrlMail } from './mail/CtrlMail';
import { CtrlRank } from './rank/CtrlRank';
import { CtrlTask } from './task/CtrlTask';

Game.CtrlMgr.initCtrl(CtrlTask);
Game.CtrlMgr.initCtrl(CtrlBag);
Game.CtrlMgr.initCtrl(CtrlMail);
Game.CtrlMgr.initCtrl(CtrlRank);
Game.CtrlMgr.initCtrl(CtrlPlayerAge);
// Comes last, so that the flag is up only after each `initCtrl` call has returned.
Object.assign(globalThis, { modulePreviousMain_LibReadyFlag: 1 });
