import { Game } from '../script/Game';
import { CtrlPlayerAge } from './age/CtrlPlayerAge';
import { CtrlMail } from './mail/CtrlMail';
import { CtrlTask } from './task/CtrlTask';

Game.CtrlMgr.initCtrl(CtrlTask);
Game.CtrlMgr.initCtrl(CtrlMail);
Game.CtrlMgr.initCtrl(CtrlPlayerAge);
Object.assign(globalThis, { modulePreviousMain_LibReadyFlag: 1 });
