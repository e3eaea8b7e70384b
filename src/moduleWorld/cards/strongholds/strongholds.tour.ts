import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { see } from '../mapCards.tour';

// Values of `status`
const [HELD, RECOVERING] = [1, 2];

/** The stronghold of the first zone where things are so. */
async function seeStronghold(status: number, isOver = false): Promise<void> {
  const corner = Game.RefMgr.RefWorldConfig.setting('majorCity')!;
  const width = Game.RefMgr.RefWorldConfig.setting('worldZoneX')!;
  const height = Game.RefMgr.RefWorldConfig.setting('worldZoneY')!;
  const answer = await Game.AppNetwork.send('CmdWorldRadarReqMsg', {});
  const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
  const zone = answer!.tlCmdWorldMajorCityLeague.find(
    (each) =>
      Game.RefMgr.RefWorldZone.getData(each.worldZoneId)?.majorCityType &&
      each.status === status &&
      each.endTime <= now === isOver,
  )!.worldZoneId;
  await see(((zone % 1000) - 1) * width + corner[0], (Math.floor(zone / 1000) - 1) * height + corner[1]);
}

export const screens: Screens = {
  strongholdOpen: () => seeStronghold(RECOVERING, true),
  strongholdRecovering: () => seeStronghold(RECOVERING),
  strongholdHeld: () => seeStronghold(HELD),
};
