import { Game } from '../script/Game';
import { CtrlMail } from './mail/CtrlMail';

Game.CtrlMgr.initCtrl(CtrlMail);
Object.assign(globalThis, { modulePreviousMain_LibReadyFlag: 1 });
