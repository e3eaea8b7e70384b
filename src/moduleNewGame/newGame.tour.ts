import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import { press } from '../script/press.tour';
import type { Screens } from '../script/screens';

const map = async () => (await Game.CtrlMgr.getCtrlNewGame())?.showNewGameMap();

/** Plays a cave, with a second and a half between two pins. */
const play =
  (chapter: number, ...pins: readonly number[]) =>
  async (): Promise<void> => {
    await (await map())?.play(chapter);
    for (const pin of pins) {
      await press(`body_rect_switch${pin}`);
      await FW.Task.delay(1500);
    }
    if (pins.length) await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getRunningGamePanel()?.className.includes('Finish'));
  };

export const screens: Screens = {
  map,
  cave: play(4),
  won: play(4, 2, 3, 1),
  lost: play(4, 1),
};
