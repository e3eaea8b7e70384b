/*
 * Names one function per relic screen, each of which fetches the relic controller afresh and asks
 * it for one panel. The first relic stands for one that was found, the last for one that is
 * missing, and book also waits until its opening is over before it resolves.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** Until the book is open. */
const OPENING = 1200;

const OLDEST = 150_001;
/** Still buried. */
const NEWEST = 150_012;

const relics = async () => (await Game.CtrlMgr.getCtrlBaozang())!;
const relicOf = (id: number) => Game.RefMgr.RefStoreBuilding.getData(id)!;

export const screens: Screens = {
  book: async () => {
    await (await relics()).showPanelBaozang();
    await FW.Task.delay(OPENING);
  },
  catalogue: async () => (await relics()).showPanelBaozangBook(),
  found: async () => (await relics()).showPanelBaozangInfo(relicOf(OLDEST)),
  missing: async () => (await relics()).showPanelBaozangInfo(relicOf(NEWEST)),
  theme: async () => (await relics()).showPanelBaozangBuff(Game.RefMgr.RefStoreTime.getData(3)!, false),
  bonuses: async () => {
    // With OLDEST at 150001, i = 1 gives 150001 and i = 4 gives 150004.
    const tlCmdStoreBuildingRecord = [1, 2, 3, 4].map((i) => ({ refId: OLDEST - 1 + i, time: 0 }));
    await (await relics()).showPanelBaozangBuffAll({ tlCmdStoreBuildingRecord, tlTimeReward: [] });
  },
  keys: async () => (await relics()).showPanelBaozangGetWayTips(NEWEST),
  new: async () => (await relics()).showPanelBaozangGetTips(OLDEST),
};
