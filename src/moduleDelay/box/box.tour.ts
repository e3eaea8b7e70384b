import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelBox } from './PanelBox';

/** Milliseconds until something has jumped out of its box. */
const JUMP = 800;

const boxes = () => Game.CtrlMgr.getCtrlBox();

/** On the best boxes, which are the third kind. */
async function open(): Promise<PanelBox> {
  await (await boxes())?.showPanelBox();
  const panel = FW.GamePanelMgr.getRunningGamePanel() as PanelBox;
  const list = panel.com.tm('list');
  list.emit('clickItem', list.itemAt(2)!);
  return panel;
}

export const screens: Screens = {
  boxes: open,
  buying: async () => (await boxes())?.showPanelBox(),
  async reveal() {
    const { com } = await open();
    com.tm('按钮_确定').emit('click', undefined as never);
    await FW.Task.delay(JUMP);
  },
  async rewards() {
    const { com } = await open();
    com.tm('按钮_全部打开').emit('click', undefined as never);
    await FW.Task.delay(JUMP);
  },
  catalogue: async () => (await boxes())?.showPanelTujian(),
  async decoration() {
    const [bed] = Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding();
    await (await boxes())?.showPanelTujianBuild(Game.RefMgr.RefBuildingBook.getData(bed!.refId)!, bed!.level);
  },
  bonuses: async () => (await boxes())?.showPanelBuff(),
  city: async () => (await boxes())?.showPanelCityBuff(),
};
