import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const show = async () => (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeague();

async function read(): Promise<void> {
  await show();
  await FW.Task.waitUntil(() => !!Game.ModelMgr.ModelLeague.cmdLeagueInfo);
  await press('按钮_下拉');
}

async function write(): Promise<void> {
  await read();
  await press('按钮_编辑');
}

export const screens: Screens = { hall: show, notice: read, writing: write };
