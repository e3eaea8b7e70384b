/*
 * Brings the treasure page and what can be reached from it onto the screen, one function for each
 * view. Every function opens the page itself first, so they can run in whatever order. Where a
 * step needs loaded tables or a running tab, it polls for that before it goes on.
 */
import { FW } from '../../framework/FW';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import { Game } from '../../script/Game';
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import type { PanelActivity2 } from '../activity/PanelActivity2';
import type { TabTreasureFever } from './TabTreasureFever';

const open = page('TabTreasureFever');

/**
 * The button is pressed only after the tables are there, as opening the page doesn't wait for them
 * here.
 */
const from = (button: string) => async (): Promise<void> => {
  await open();
  await FW.Task.waitUntil(() => !!Game.ModelMgr.ModelTreasureFever.tables);
  await press(button);
};

export const screens: Screens = {
  page: open,
  rules: from('按钮_通用_问号'),
  records: from('按钮_记录'),
  rewards: from('按钮_奖励'),
  async totems() {
    await from('按钮_奖励')();
    const shown = (): GamePanel | undefined => FW.GamePanelMgr.getGamePanelByClassName('PanelTreasureFeverRewardShow');
    await FW.Task.waitUntil(() => !!shown()?.getRunningGameTab());
    await shown()!.swithTo('TabTreasureFeverRewardTotem');
  },
  async ranks() {
    await open();
    const hub = (): PanelActivity2 | undefined =>
      FW.GamePanelMgr.getGamePanelByClassName('PanelActivity2') as PanelActivity2 | undefined;
    // Two levels have to be running: the tab inside the hub, and the tab inside that one, before
    // it can be told to switch.
    await FW.Task.waitUntil(() => !!hub()?.getRunningGameTab()?.getRunningGameTab());
    (hub()!.getRunningGameTab() as TabTreasureFever).swithToTab('TabTreasureFeverRank');
  },
  async found() {
    await open();
    await FW.Task.waitUntil(() => !!Game.ModelMgr.ModelTreasureFever.tables);
    // This sends a real request; without an answer the panel still opens, with two empty lists.
    const answer = await Game.AppNetwork.send('CmdActivityMysticalTreasuresOpenReqMsg', { activityId: 141, openType: 2 });
    await (
      await Game.CtrlMgr.getCtrlActivity()
    )?.showPanelTreasureFeverGetReward({
      title1: FW.G_W('开启奖励'),
      title2: FW.G_W('勇士图腾'),
      tlRewards1: answer?.cmdGoodsList.tlCmdGoods ?? [],
      tlRewards2: answer?.tlCmdMysticalTreasuresTotem ?? [],
    });
  },
};
