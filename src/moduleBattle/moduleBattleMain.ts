import { Game } from '../script/Game';
import { CtrlBattle } from './CtrlBattle';

Game.CtrlMgr.initCtrl(CtrlBattle);
Object.assign(globalThis, { moduleBattleMain_LibReadyFlag: 1 });
