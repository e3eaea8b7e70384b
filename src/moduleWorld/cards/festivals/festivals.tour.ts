import { stage } from '../../../engine';
import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import type { CtrlWorld } from '../../world/CtrlWorld';
import type { Tapped } from '../tapped';

const [TREASURE, LION, LAIR, ARMOURED, ENVOY, GUEST, GHOST] = [1301, 1401, 1701, 1801, 2001, 2201, 2401];

/** Has the map show somebody near the player's city, and opens his card. */
const card = (type: number, open: (world: CtrlWorld, tapped: Tapped) => unknown) => async (): Promise<void> => {
  const { cmdWorldPoint } = (await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type }))!;
  const { minX, minY } = cmdWorldPoint;
  await Game.CtrlMgr.CtrlUI.goToWorld(minX, minY);
  const { ModelWorldItem } = Game.ModelMgr;
  ModelWorldItem.setCmdWorldPoint(cmdWorldPoint);
  const worldItem = ModelWorldItem.getWorldItemByRange(minX, minY)!;
  // It stands in the middle of the screen
  const [x, y] = [stage.width / 2, stage.height / 2];
  await open(Game.CtrlMgr.CtrlWorld!, { minX: x - 30, minY: y - 30, maxX: x + 30, maxY: y + 30, worldItem });
};

export const screens: Screens = {
  winterGuest: card(GUEST, (world, tapped) => world.showPanelChristmasJungleInfo(tapped)),
  treasure: card(TREASURE, (world, tapped) => world.showPanelWorldTreasureInfo(tapped)),
  envoy: card(ENVOY, (world, tapped) => world.showPanelWorldLanternInfo(tapped)),
  lion: card(LION, (world, tapped) => world.showPanelWoldSpringFestivalBeastInfo(tapped)),
  armouredBeast: card(ARMOURED, (world, tapped) => world.showPanelWoldActivityBeastInfo(tapped)),
  ghost: card(GHOST, (world, tapped) => world.showPanelWorldHalloweenGhostInfo(tapped)),
  lair: card(LAIR, (world, tapped) => world.showPanelWorldMagicDragon(tapped)),
  fireworks: async () => {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    await Game.CtrlMgr.CtrlWorld!.showPanelSpringFestivalFirewordsEff();
  },
};
