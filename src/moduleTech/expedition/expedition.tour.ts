/*
 * Maps short names to functions that each bring one expedition screen up from nothing. Many
 * entries go through `under`, which gets the controller, loads the expedition's state into the
 * model and only then opens the panel. The others open a panel directly, or first ask the server
 * for the data that the panel takes as its argument.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const expedition = async () => (await Game.CtrlMgr.getCtrlExpedition())!;

/** Opened once the server has told where the expedition is. */
const under = async (open: (ctrl: Awaited<ReturnType<typeof expedition>>) => unknown): Promise<void> => {
  const ctrl = await expedition();
  const answer = await Game.AppNetwork.send('CmdExpeditionInfoReqMsg', {});
  // Without an answer the model keeps what it had, and the panel opens all the same.
  if (answer) Game.ModelMgr.ModelExpedition.setData(answer);
  await open(ctrl);
};

export const screens: Screens = {
  main: async () => (await expedition()).showPanelExpedition(),
  world: () => under((ctrl) => ctrl.showPanelExpeditionMap()),
  land: () => under((ctrl) => ctrl.showPanelExpeditionMapInfo({ index: 2 })),
  map: () => under((ctrl) => ctrl.showPanelExpeditionChapter()),
  rates: () => under((ctrl) => ctrl.showPanelExpeditionColl()),
  loot: async () => {
    const panel = await (await expedition()).showPanelExpedition();
    // The panel has to be up first, as the click is emitted on its own button and so runs the
    // handler a real tap would.
    panel!.com.tm('按钮_挂机').emit('click', undefined as never);
  },
  // The end is 5400 seconds, or 90 minutes, after the server's time, so the offer still counts as
  // running when the panel shows it.
  gift: () =>
    under((ctrl) => ctrl.showPanelExpeditionGift({ checkPointId: 3, endTime: (Game.ModelMgr.ModelTime.serverTime ?? 0) + 5400 })),
  shop: () => under((ctrl) => ctrl.showPanelExpeditionShop()),
  purchase: () => under((ctrl) => ctrl.showPanelExpeditionShopBuy({ refId: 2, buyTimes: 1 })),
  boost: () => under((ctrl) => ctrl.showPanelExpeditionBuff()),
  choice: () => under((ctrl) => ctrl.showPanelExpeditionHero()),
  training: async () => (await (await expedition()).showPanelExpeditionQianghua())?.swithToTab('TabExpeditionQianghuaHero'),
  checkpoint: () => under((ctrl) => ctrl.showPanelExpeditionChapterInfo()),
  army: async () => {
    await under((ctrl) => ctrl.showPanelExpeditionChapterInfo());
    await press('按钮_确定');
    // The press only starts the way to the next panel, so the entry isn't done before a panel of
    // that class is found.
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelWorldMarch'));
  },
  rush: () => under((ctrl) => ctrl.showPanelExpeditionFight()),
  ranks: async () => (await expedition()).showPanelExpeditionRank(),
  fame: async () => (await (await expedition()).showPanelExpeditionRank())?.swithToTab('TabExpeditionRankPass'),
  team: async () => {
    const answer = await Game.AppNetwork.send('CmdRankExpeditionReqMsg', {});
    // Shows the first of the ranking, so at least one entry has to be there.
    await (await expedition()).showPanelExpeditionPassInfo(answer!.tlCmdRankExpedition[0]!);
  },
  details: async () => {
    const { id } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const answer = await Game.AppNetwork.send('CmdExpeditionRankPlayerReqMsg', { checkPlayerId: id });
    await (await expedition()).showPanelExpeditionAttr(answer!.cmdExpeditionBattlePlayer);
  },
  heroes: () =>
    under((ctrl) =>
      ctrl.showPanelExpeditionHeroSel({ index: 3, tlHero: Game.ModelMgr.ModelExpedition.getSelHero(), callback() {} }),
    ),
};
