/*
 * Registers the shop's controller, then sets a global ready flag.
 */
import { Game } from '../script/Game';
import { CtrlShop } from './CtrlShop';

Game.CtrlMgr.initCtrl(CtrlShop);
Object.assign(globalThis, { moduleShopMain_LibReadyFlag: 1 });
