import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { MajorCityStatusType } from '../MajorCityStatusType';
import { see } from '../mapCards.tour';
import { stateOf } from './state';

/** The stronghold of the first zone where things are so. */
async function seeStronghold(state: MajorCityStatusType): Promise<void> {
  const { value: corner } = Game.RefMgr.RefWorldConfig.getData('majorCity')!;
  const { value: width } = Game.RefMgr.RefWorldConfig.getData('worldZoneX')!;
  const { value: height } = Game.RefMgr.RefWorldConfig.getData('worldZoneY')!;
  const answer = await Game.AppNetwork.send('CmdWorldRadarReqMsg', {});
  const zone = answer!.tlCmdWorldMajorCityLeague.find(({ cmdBasePlayer, endTime, leagueId, status, worldZoneId }) => {
    const about = { leagueId, status, occupyNormalTime: endTime, playerId: cmdBasePlayer?.id ?? 0n };
    return Game.RefMgr.RefWorldZone.getData(worldZoneId)?.majorCityType && stateOf(about) === state;
  })!.worldZoneId;
  await see(((zone % 1000) - 1) * width + corner[0], (Math.floor(zone / 1000) - 1) * height + corner[1]);
}

export const screens: Screens = {
  strongholdOpen: () => seeStronghold(MajorCityStatusType.canAttack),
  strongholdRecovering: () => seeStronghold(MajorCityStatusType.refreshing),
  strongholdHeld: () => seeStronghold(MajorCityStatusType.occupyingEnemy),
};
