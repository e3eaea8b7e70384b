import { FW } from '../../../../../framework/FW';
import { Game } from '../../../../Game';
import type { Screens } from '../../../../screens';
import { ComMainCityBaseMass } from '../../com/ComMainCityBaseMass';
import { fight } from './plotBattle';

// What the veteran has still to win
const NEXT = 29;
const FOUGHT_FOR = 38;
/** Milliseconds until the city has shown what the camera has come to. */
const SEEN = 300;
/** Until heroes and soldiers have come. */
const DEPLOYED = 900;

const city = (): typeof Game.CtrlMgr.CtrlMainCity => Game.CtrlMgr.CtrlMainCity;

async function lookAt(massId: number): Promise<void> {
  await city().loadSceneMainCity();
  city().cameraToMass(massId);
  await FW.Task.delay(SEEN);
}

export const screens: Screens = {
  async offer() {
    await lookAt(NEXT);
    city().mainCity?.switchToSelect(ComMainCityBaseMass.getEntityId(NEXT));
  },
  battles: () => lookAt(FOUGHT_FOR),
  card: () => city().showPanelOpenBassMassCard(FOUGHT_FOR),
  async troops() {
    await fight(Game.ModelMgr.ModelBaseMass.getCmdBattlingMass(FOUGHT_FOR)!, city());
    await FW.Task.delay(DEPLOYED);
  },
};
