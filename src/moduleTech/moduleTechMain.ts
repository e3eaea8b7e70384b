import { Game } from '../script/Game';
import { CtrlExpedition } from './expedition/CtrlExpedition';
import { CtrlPowerUp } from './powerUp/CtrlPowerUp';
import { CtrlTech } from './tech/CtrlTech';

Game.CtrlMgr.initCtrl(CtrlTech);
Game.CtrlMgr.initCtrl(CtrlExpedition);
Game.CtrlMgr.initCtrl(CtrlPowerUp);
Object.assign(globalThis, { moduleTechMain_LibReadyFlag: 1 });
