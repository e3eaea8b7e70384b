/*
 * Brings the game to the race's screens for a tour. Some open the activity's page and press one of
 * its buttons; the others make sure that a boat is under way, go to it on the map and wait until
 * it is riding. Event screens build on that ride and then show one event.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum, CmdDragonBoatEventType } from '../../netProto/CmdInterface';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** The veteran's boat is on its way when the tour begins, and home again before a long one ends. */
async function launch(): Promise<void> {
  const { ModelActivity, ModelWorldDragonBoat: model } = Game.ModelMgr;
  const { id: activityId } = ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.dragon_boat)!;
  await model.manualEndDragonBoat(activityId);
  await model.getCmdActivityDragonBoat(activityId);
  // Sent only if the model holds no boat after fetching, so one that is already on its way is
  // used.
  if (!model.playerCmdActivityDragonBoat) await Game.AppNetwork.send('CmdActivityDragonBoatStartReqMsg', { activityId });
}

/** What waits for the boat on its way would come up at any time. */
async function ride(): Promise<void> {
  const { ModelWorldDragonBoat: model } = Game.ModelMgr;
  Game.addListener(
    EventCenterEventType.updateDragonBoatData,
    model,
    () => (model.tlManualCmdActivityDragonBoatEvent = undefined),
  );
  // The listener is in place before this, so it also catches updates that the launch sets off.
  await launch();
  await Game.CtrlMgr.CtrlUI.goToWorld();
  const boats = Game.CtrlMgr.CtrlWorld!.world!.dragonBoat!;
  boats.showPlayerDragonBoat();
  // Riding alone is not enough: the boat's info panel has to be up as well.
  await FW.Task.waitUntil(() => boats.isRiding && !!FW.GamePanelMgr.getGamePanelByClassName('PanelDragonBoatInfo'));
  await FW.Task.delay(500);
  Game.removeCallerListener(model);
}

async function meet(type: CmdDragonBoatEventType): Promise<void> {
  // The event is shown through the world's boats, which the ride has brought up.
  await ride();
  await Game.CtrlMgr.CtrlWorld!.world!.dragonBoat!.showEvent(type, 1);
}

const hub = async (): Promise<void> => {
  await (await Game.CtrlMgr.getCtrlActivityDuanwu())?.showActivityPanel('TabDuanwuDragonBoat');
  // Until the server has told how it stands
  await FW.Task.delay(500);
};

export const screens: Screens = {
  start: hub,
  cheering: async () => {
    await hub();
    await press('按钮_竞速鼓舞');
  },
  ranks: async () => {
    await hub();
    await press('按钮_排行榜');
  },
  race: ride,
  question: () => meet(CmdDragonBoatEventType.question),
  worship: () => meet(CmdDragonBoatEventType.worship),
  checkpoint: () => meet(CmdDragonBoatEventType.sign),
};
