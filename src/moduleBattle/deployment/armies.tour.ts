/*
 * Brings up the screens on which a player prepares an army, one for each entry of `screens`.
 * Marches on the map look for a target of some kind and go through `testCmdMarch`, while fights
 * for land ask the server first and hand its answer to the panel. The entries for land need at
 * least one base mass in battle, as they take the first without a check.
 */
import { FW } from '../../framework/FW';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { needed } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Milliseconds in which heroes and soldiers have come. */
const DEPLOYED = 900;

/** Something near the player's city. */
function find(kind: string): WorldItem | undefined {
  // Without this the player's own city could be found as a target of kind `player`.
  const own = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  return [...Game.ModelMgr.ModelWorldItem.getWorldItems()].find((item) => {
    const { id, worldType } = item.getCmdWorldPoint();
    return bigTypeKey(worldType) === kind && id !== own;
  });
}

async function march(kind: string, isRally = false): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld();
  // The next line takes the item for granted, so one of that kind has to be on the map by then.
  await FW.Task.waitUntil(() => !!find(kind));
  const worldItem = find(kind)!;
  const { minX, minY, worldType } = worldItem.getCmdWorldPoint();
  await Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType, isRally, undefined, { worldItem });
  await FW.Task.delay(DEPLOYED);
}

async function fightForLand(): Promise<void> {
  const { baseMassId, progress: chapterId } = Game.ModelMgr.ModelBaseMass.getTlCmdBattlingMass()[0]!;
  const answer = await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId, chapterId });
  const cmdBaseMassBattleRspMsg = needed(answer, 'fight for land');
  // Without a controller no panel opens, and just the delay passes.
  await (await Game.CtrlMgr.getCtrlBattle())?.showPanelBaseMassMarch({ baseMassId, chapterId, cmdBaseMassBattleRspMsg });
  await FW.Task.delay(DEPLOYED);
}

export const screens: Screens = {
  // `aimOf` has a page of its own for `jungle` and for `resfield`; `player` isn't among its keys
  // and gets the default.
  monster: () => march('jungle'),
  field: () => march('resfield'),
  city: () => march('player'),
  rally: () => march('jungle', true),
  beacon: fightForLand,
  /** Neighbours win at the beacon, and the player's own soldiers fight next. */
  async land() {
    const { baseMassId, progress: chapterId } = Game.ModelMgr.ModelBaseMass.getTlCmdBattlingMass()[0]!;
    // Sends no soldiers of the player. `fightForLand` reads the progress again afterwards, so it
    // asks for the chapter that is due by then.
    await Game.AppNetwork.send('CmdBaseMassBattleStartReqMsg', { baseMassId, chapterId, cmdFormation: {} });
    await fightForLand();
  },
  // The picker changes the list it is given; this one is made for the call, so no other army is
  // touched.
  heroes: async () => (await Game.CtrlMgr.getCtrlBattle())?.showPanelMarchHeroList({ tlMarchHeroRefId: [1_200_003] }),
  traps: async () =>
    (await Game.CtrlMgr.getCtrlBattle())?.showPanelSelGoodsItem({
      tlRefId: Game.ModelMgr.ModelLaunchTown.getTlSelGoods(),
      tlRefIdSel: [],
      // The choice goes nowhere, as there are no trap slots behind this picker.
      callback: () => {},
    }),
};
