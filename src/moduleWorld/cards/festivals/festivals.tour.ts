import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { see } from '../mapCards.tour';

const TREASURE_MAP = 504_010;
const [TREASURE, LION, LAIR, ARMOURED, ENVOY, GUEST, GHOST] = [1301, 1401, 1701, 1801, 2001, 2201, 2401];

/** Has the map show somebody near the player's city, and opens his card. */
const card = (type: number) => async (): Promise<void> => {
  const { cmdWorldPoint } = (await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type }))!;
  const { minX, minY } = cmdWorldPoint;
  await Game.CtrlMgr.CtrlUI.goToWorld(minX, minY);
  Game.ModelMgr.ModelWorldItem.setCmdWorldPoint(cmdWorldPoint);
  await see(minX, minY);
};

export const screens: Screens = {
  winterGuest: card(GUEST),
  async treasure() {
    // Strangers may have taken the one that lay there
    await Game.AppNetwork.send('CmdItemProduceWorldPointReqMsg', { refId: TREASURE_MAP });
    await card(TREASURE)();
  },
  envoy: card(ENVOY),
  lion: card(LION),
  armouredBeast: card(ARMOURED),
  ghost: card(GHOST),
  lair: card(LAIR),
  fireworks: async () => {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    await Game.CtrlMgr.CtrlWorld!.showPanelSpringFestivalFirewordsEff();
  },
};
