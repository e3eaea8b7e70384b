/*
 * Brings the recasting panels into the states listed in screens: the activity page, an empty
 * panel, a filled choice, the kind filter and the number panel. The states chosen and filter both
 * go through choose first, because they need marked components and the open selecting panel.
 */
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const ACTIVITY = 142;
const [PART, OTHER] = [801_103, 801_204];

async function recast(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityEquipRecast(ACTIVITY);
}

async function choose(): Promise<void> {
  await recast();
  // Written straight to the model; the selecting panel opened by the press draws its marks from
  // there.
  Game.ModelMgr.ModelActivityEquipRecast.choose(PART, 2);
  Game.ModelMgr.ModelActivityEquipRecast.choose(OTHER, 1);
  await press('按钮_选择装备');
}

export const screens: Screens = {
  page: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabActivityEquipRecast'),
  empty: recast,
  choose,
  async chosen() {
    await choose();
    await press('按钮_确定');
  },
  async filter() {
    await choose();
    await press('按钮_高级筛选');
  },
  async howMany() {
    await (
      await Game.CtrlMgr.getCtrlActivity()
    )?.showPanelEquipRecastSelectNum({ cmdSoldierCompoment: { refId: PART, number: 2 }, isSelect: true });
  },
};
