import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

/** Opens the card of what stands at a cell, as a tap does. */
export async function see(x: number, y: number): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  const found = () => Game.CtrlMgr.CtrlWorld?.world?.building?.getSubBuild(x, y);
  await FW.Task.waitUntil(() => !!found());
  found()!.showInfoPanel();
  await FW.Task.waitUntil(() => !FW.GamePanelMgr.isNoPanel());
}

/** Status of an army that gathers. */
const COLLECT = 4;

/** Of the nearest thing of a type. */
async function seeNearest(type: number, level?: number): Promise<void> {
  const found = await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type, level });
  const { minX, minY } = found!.cmdWorldPoint;
  await see(minX, minY);
}

const gatherers = () => Game.ModelMgr.ModelMarch.getMyCmdMarch()!.values.find((march) => march.cmdMarchStatus === COLLECT)!;

/** What the player has built on a field of a type. */
const seeWorks = (type: number): Promise<void> => {
  const { x, y } = Game.ModelMgr.ModelCommandCollege.getCmdWorldResBuilding(type)!;
  return see(x, y);
};

export const screens: Screens = {
  monster: () => seeNearest(201),
  /** Of the strongest kind, which is as strong as the veteran. */
  behemoth: () => seeNearest(204, 4),
  camp: () => seeNearest(901),
  field: () => seeNearest(501),
  ownField: () => see(gatherers().toX, gatherers().toY),
  site: () => seeWorks(401),
  works: () => seeWorks(301),
  async gatherers() {
    const { toX, toY } = gatherers();
    await Game.CtrlMgr.CtrlUI.goToWorld(toX, toY);
    await Game.CtrlMgr.CtrlWorld!.showPanelWorldResourceSoldierDetail(gatherers());
  },
};
