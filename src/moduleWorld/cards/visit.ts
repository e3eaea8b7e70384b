import { FW } from '../../framework/FW';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { Game } from '../../script/Game';

// How often it is looked whether something is there yet, and the milliseconds in between
const LOOKS = 60;
const PAUSE = 50;

/** Opens the card of what stands at a cell, as a tap does. */
export async function see(x: number, y: number): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  const found = () => Game.CtrlMgr.CtrlWorld?.world?.building?.getSubBuild(x, y);
  await AsyncUtil.runUntil(() => !!found(), LOOKS, PAUSE);
  found()!.showInfoPanel();
  await AsyncUtil.runUntil(() => !FW.GamePanelMgr.isNoPanel(), LOOKS, PAUSE);
}
