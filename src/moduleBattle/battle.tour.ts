import { FW } from '../framework/FW';
import { Battle } from './battle/Battle';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

export const screens: Screens = {
  async zfire() {
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle('3');
    await FW.Task.waitUntil(() => !!(Battle.instance as any)?.effects?.buffs?.shown?.size && [...(Battle.instance as any).effects.buffs.shown.values()].some((x: any) => x.skillRefId === 15181));
    await FW.Task.delay(700);
  },
  async field() {
    // It comes back after the fight
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle('3');
  },
};
