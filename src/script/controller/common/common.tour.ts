/*
 * Gives names to functions that open one of the shared panels with fixed sample data; an entry
 * does nothing until it is called.
 */
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { Screens } from '../../screens';
import { PanelSendItem1 } from './PanelSendItem1';

/**
 * Read through a function, so that the controller is looked up when a panel opens and not while
 * this module loads.
 */
const common = (): typeof Game.CtrlMgr.CtrlCommon => Game.CtrlMgr.CtrlCommon;
const reward = [
  { refId: 11, number: 500 },
  { refId: 504_014, number: 2 },
  { refId: 500_407, number: 5 },
];

export const screens: Screens = {
  'ways to an item': () => common().showPanelGetWay({ key: 500_401 }),
  'ways to a hero': () => common().showPanelGetWay({ key: 'heroGetType_2' }),
  'ways to gold': () => common().showPanelPropertyGetWay({ id: 12, needCount: 5000 }),
  // The ranges share one `reward` array, so a change to it shows in each of them.
  prizes: () =>
    common().showPanelRewardList({
      title: FW.G_W('排名奖励'),
      tlRewards: [
        [1, 1],
        [2, 2],
        [3, 3],
        [4, 10],
        [11, -1],
      ].map(([startRank, endRank]) => ({ startRank: startRank!, endRank: endRank!, reward })),
    }),
  'goods to give': () =>
    FW.GamePanelMgr.addGamePanel(PanelSendItem1, {
      title: FW.G_W('赠送'),
      btnText: FW.G_W('赠送'),
      refId: 503_101,
      number: 24,
      callback: () => {},
    }),
};
