/*
 * Lists screens of the bag by name, each with a function that opens it with fixed goods. They go
 * through the controller of the bag, which is fetched anew for each call.
 */
import { ITEM_TYPE, UseSelectItemType } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const bag = async () => (await Game.CtrlMgr.getCtrlBag())!;
/**
 * The callback agrees to whatever is picked and does nothing with it, so no goods are used.
 */
const choose = async (id: number, useType: UseSelectItemType) =>
  (await bag()).showPanelBagSelectItem({ id, useType, itemKey: 'ziyuanzixuan', callback: async () => true });

export const screens: Screens = {
  special: async () => (await bag()).showPanelBag(ITEM_TYPE.SPECIAL_ITEM, 500_106),
  decorations: async () => (await bag()).showPanelBag(ITEM_TYPE.BUILD_ITEM),
  sets: async () => (await bag()).showPanelBag(ITEM_TYPE.HERO_EQUIP),
  heroes: async () => (await bag()).showPanelBag(ITEM_TYPE.SKILL_BOOK),
  books: async () => {
    // Set before the bag opens, since the tab reads its remembered page while it is being set up.
    (await bag()).secondTabName = 1;
    await (await bag()).showPanelBag(ITEM_TYPE.SKILL_BOOK);
  },
  parts: async () => (await bag()).showPanelBag(ITEM_TYPE.STRENGTHEN_ITEM),
  'merge all': async () => {
    await (
      await bag()
    ).showPanelBagCompose([{ refId: 520_011, number: 8 }], [{ refId: 520_014, number: 1 }], ITEM_TYPE.BUILD_ITEM);
  },
  goods: () => choose(504_001, UseSelectItemType.select_item),
  soldiers: () => choose(504_046, UseSelectItemType.select_soldier),
  part: () => choose(504_047, UseSelectItemType.select_soldierType),
  fragments: async () => (await bag()).showPanelBagFragmentCompose(Game.RefMgr.RefItemFragmentCompose.getData(500_411)!),
  // Agreeing has no effect here, as the callback is empty.
  conversion: async () => (await bag()).showPanelBagExchangeFragment({ refId: 1_130_003, count: 6, callback: () => {} }),
  wheel: async () => (await bag()).showPanelTurntable(504_016),
};
