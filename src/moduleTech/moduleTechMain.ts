import { Game } from '../script/Game';
import { CtrlExpedition } from './expedition/CtrlExpedition';
import { CtrlTech } from './tech/CtrlTech';

Game.CtrlMgr.initCtrl(CtrlTech);
Game.CtrlMgr.initCtrl(CtrlExpedition);
Object.assign(globalThis, { moduleTechMain_LibReadyFlag: 1 });
