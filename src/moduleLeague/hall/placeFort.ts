import { FW } from '../../framework/FW';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import type { LeagueZone } from '../../script/ref/rows/league';
import { freeSite } from './freeSite';

/** Milliseconds for which the map may be open before it tells so. */
const ARRIVAL = 2000;
/** Rows between the player's city and the place that is offered. */
const DISTANCE = 3;

/** The player finds a place for a fort of his league, the first one by default. Where he looks at the map already, it is offered there. */
export async function placeFort(zone = Game.RefMgr.RefleagueZone.getTlRef()[0]?.data): Promise<void> {
  const { ModelCrossService, ModelPlayer } = Game.ModelMgr;
  if (ModelCrossService.checkIsOpen()) {
    if (ModelCrossService.isStateFight()) return Game.showTip(FW.G_W('跨服战准备阶段，战斗阶段无法建联盟领地'));
    if (ModelCrossService.isNowInOtherServer) return Game.showTip(FW.G_W('请先回到本服后再操作'));
  }
  Game.CtrlMgr.CtrlGuide.isLeagueManorFortAwait = true;
  try {
    // Whoever has no city yet chooses its zone first
    const isFar = Game.onMainCity && ModelPlayer.checkPlayerHaveInWorld();
    const offer = (): Promise<void> => offerPlace(zone);
    await (isFar ? veiled('ui_onClickWorld', offer) : offer());
  } finally {
    Game.CtrlMgr.CtrlGuide.isLeagueManorFortAwait = false;
  }
}

async function offerPlace(zone: LeagueZone | undefined): Promise<void> {
  await Game.CtrlMgr.CtrlLeague!.closePanelLeague();
  await Game.CtrlMgr.CtrlLeague!.closePanelLeagueManor();
  const ctrl = await Game.CtrlMgr.getCtrlWorld();
  if (!ctrl || !zone) return;
  const besideCity = (): { readonly x: number; readonly y: number } => {
    const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    return { x, y: y + DISTANCE * zone.id };
  };
  const offer = (near: { readonly x: number; readonly y: number }): void => {
    const { world } = ctrl;
    if (!world) return;
    const { x, y } = freeSite(world, near);
    world.cameraAtGridPos(x, y);
    world.ctreateWroldBuild(x, y, zone.worldTypeId, zone);
  };
  if (Game.onWorld)
    return offer(Game.CtrlMgr.CtrlGuide.isGuideRunning ? besideCity() : { ...ctrl.world!.getStageCenterGridPos() });
  const { x, y } = besideCity();
  let arrive = (): void => {};
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  await ctrl.checkLoadScene(x, y, (isThere) => {
    if (isThere) offer(besideCity());
    arrive();
  });
  await Promise.race([arrival, FW.Task.delay(ARRIVAL)]);
}
