import { FW } from '../../../framework/FW';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { MajorCityStatusType } from '../MajorCityStatusType';
import { stateOf } from './state';

// How often it is looked whether something is there yet, and the milliseconds in between
const LOOKS = 60;
const PAUSE = 50;

/** Opens the card of what stands at a cell, as a tap does. */
async function see(x: number, y: number): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  const found = () => Game.CtrlMgr.CtrlWorld?.world?.building?.getSubBuild(x, y);
  await AsyncUtil.runUntil(() => !!found(), LOOKS, PAUSE);
  found()!.showInfoPanel();
  await AsyncUtil.runUntil(() => !FW.GamePanelMgr.isNoPanel(), LOOKS, PAUSE);
}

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
