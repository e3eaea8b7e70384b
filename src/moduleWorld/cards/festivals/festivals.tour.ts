import type { Target } from '../../../script/controller/common/floating/placing';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import type { CtrlWorld } from '../../world/CtrlWorld';

const [TREASURE, LION, LAIR, ENVOY, GUEST, GHOST] = [1301, 1401, 1701, 2001, 2201, 2401];
const FIREWORKS = [{ refId: 11, number: 20 }];
const MIDDLE: Target = { minX: 290, minY: 540, maxX: 350, maxY: 600 };

/** Has the map show somebody near the player's city. */
async function visit(type: number): Promise<{ world: CtrlWorld; worldItem: WorldItem }> {
  const found = await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type });
  const { minX, minY } = found!.cmdWorldPoint;
  await Game.CtrlMgr.CtrlUI.goToWorld(minX, minY);
  Game.ModelMgr.ModelWorldItem.setCmdWorldPoint(found!.cmdWorldPoint);
  const worldItem = Game.ModelMgr.ModelWorldItem.getWorldItemByRange(minX, minY)!;
  return { world: Game.CtrlMgr.CtrlWorld!, worldItem };
}

export const screens: Screens = {
  winterGuest: async () => {
    const { world, worldItem } = await visit(GUEST);
    await world.showPanelChristmasJungleInfo({ ...MIDDLE, worldItem });
  },
  treasure: async () => {
    const { world, worldItem } = await visit(TREASURE);
    await world.showPanelWorldTreasureInfo({ ...MIDDLE, worldItem });
  },
  envoy: async () => {
    const { world, worldItem } = await visit(ENVOY);
    await world.showPanelWorldLanternInfo({ ...MIDDLE, worldItem });
  },
  lion: async () => {
    const { world, worldItem } = await visit(LION);
    await world.showPanelWoldSpringFestivalBeastInfo({ ...MIDDLE, worldItem });
  },
  ghost: async () => {
    const { world, worldItem } = await visit(GHOST);
    await world.showPanelWorldHalloweenGhostInfo({ ...MIDDLE, worldItem });
  },
  lair: async () => {
    const { world, worldItem } = await visit(LAIR);
    await world.showPanelWorldMagicDragon({ worldItem });
  },
  fireworks: async () => {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    await Game.CtrlMgr.CtrlWorld!.showPanelSpringFestivalFirewordsEff({ tlCmdGoods: FIREWORKS } as never);
  },
};
