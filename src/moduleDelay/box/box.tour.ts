/*
 * Leads a tour through the box panels, each entry getting to its screen through the controller or
 * by pressing buttons. Entries that start from the box panel open it first, and those that reveal
 * something also wait for the jump to end.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Milliseconds until something has jumped out of its box. */
const JUMP = 800;

const boxes = () => Game.CtrlMgr.getCtrlBox();

/** On the best boxes, which are the third kind. */
async function open(): Promise<void> {
  const { com } = (await (await boxes())!.showPanelBox())!;
  const list = com.tm('list');
  // Index 2 is the third kind; the event is sent by hand instead of through a press.
  list.emit('clickItem', list.itemAt(2)!);
}

export const screens: Screens = {
  boxes: open,
  async chances() {
    await open();
    await press('按钮_概率');
  },
  buying: async () => (await boxes())?.showPanelBox(),
  async reveal() {
    await open();
    await press('按钮_确定');
    await FW.Task.delay(JUMP);
  },
  async rewards() {
    await open();
    await press('按钮_全部打开');
    await FW.Task.delay(JUMP);
  },
  catalogue: async () => (await boxes())?.showPanelTujian(),
  async decoration() {
    // Needs a city with at least one decoration, or there is nothing to show.
    const [bed] = Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding();
    await (await boxes())?.showPanelTujianBuild(Game.RefMgr.RefBuildingBook.getData(bed!.refId)!, bed!.level);
  },
  bonuses: async () => (await boxes())?.showPanelBuff(),
  city: async () => (await boxes())?.showPanelCityBuff(),
};
