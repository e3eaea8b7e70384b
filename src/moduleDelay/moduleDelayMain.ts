import { Game } from '../script/Game';
import { CtrlBox } from './box/CtrlBox';
import { CtrlFavorites } from './favorites/CtrlFavorites';
import { CtrlGemMine } from './gemMine/CtrlGemMine';
import { CtrlHeroEquip } from './heroEquip/CtrlHeroEquip';
import { CtrlMoneyTree } from './moneyTree/CtrlMoneyTree';
import { CtrlBaozang } from './relics/CtrlBaozang';
import { CtrlRepairFactory } from './repairFactory/CtrlRepairFactory';
import { CtrlSoldierStore } from './soldierStore/CtrlSoldierStore';

Game.CtrlMgr.initCtrl(CtrlMoneyTree);
Game.CtrlMgr.initCtrl(CtrlBox);
Game.CtrlMgr.initCtrl(CtrlGemMine);
Game.CtrlMgr.initCtrl(CtrlFavorites);
Game.CtrlMgr.initCtrl(CtrlSoldierStore);
Game.CtrlMgr.initCtrl(CtrlRepairFactory);
Game.CtrlMgr.initCtrl(CtrlHeroEquip);
Game.CtrlMgr.initCtrl(CtrlBaozang);
Object.assign(globalThis, { moduleDelayMain_LibReadyFlag: 1 });
