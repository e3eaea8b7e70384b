import { FW } from '../../framework/FW';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const MONSTER = 201;
/** Milliseconds in which heroes and soldiers have come. */
const DEPLOYED = 900;

const monster = (): WorldItem | undefined =>
  [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find((item) => item.getCmdWorldPoint().worldType === MONSTER);

/** To a monster near the player's city. */
async function march(isRally: boolean): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await FW.Task.waitUntil(() => !!monster());
  const worldItem = monster()!;
  const { minX, minY } = worldItem.getCmdWorldPoint();
  await Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, MONSTER, isRally, undefined, { worldItem });
  await FW.Task.delay(DEPLOYED);
}

export const screens: Screens = {
  world: () => march(false),
  rally: () => march(true),
  heroes: async () => (await Game.CtrlMgr.getCtrlBattle())?.showPanelMarchHeroList({ tlMarchHeroRefId: [1_200_003] }),
  traps: async () =>
    (await Game.CtrlMgr.getCtrlBattle())?.showPanelSelGoodsItem({
      tlRefId: Game.ModelMgr.ModelLaunchTown.getTlSelGoods(),
      tlRefIdSel: [],
      callback: () => {},
    }),
};
