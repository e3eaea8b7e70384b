import type { CmdWorldMajorCityLeague } from '../../../netProto/messages';
import { isMyLeague } from '../../../script/controller/common/rows/players';
import { Game } from '../../../script/Game';
import { press } from '../../../script/press.tour';
import type { Screens } from '../../../script/screens';
import { see } from '../mapCards.tour';

// Values of `status`
const [HELD, RECOVERING] = [1, 2];

/** The first stronghold that is as wanted. */
async function seeStronghold(isWanted: (stronghold: CmdWorldMajorCityLeague) => boolean): Promise<void> {
  const corner = Game.RefMgr.RefWorldConfig.setting('majorCity')!;
  const width = Game.RefMgr.RefWorldConfig.setting('worldZoneX')!;
  const height = Game.RefMgr.RefWorldConfig.setting('worldZoneY')!;
  const { tlCmdWorldMajorCityLeague: all } = (await Game.AppNetwork.send('CmdWorldRadarReqMsg', {}))!;
  const { worldZoneId: zone } = all.find(
    (each) => Game.RefMgr.RefWorldZone.getData(each.worldZoneId)?.majorCityType && isWanted(each),
  )!;
  await see(((zone % 1000) - 1) * width + corner[0], (Math.floor(zone / 1000) - 1) * height + corner[1]);
}

const isOver = ({ endTime }: CmdWorldMajorCityLeague): boolean => endTime <= (Game.ModelMgr.ModelTime.serverTime ?? 0);

export const screens: Screens = {
  strongholdOpen: () => seeStronghold((each) => each.status === RECOVERING && isOver(each)),
  strongholdRecovering: () => seeStronghold((each) => each.status === RECOVERING && !isOver(each)),
  strongholdHeld: () => seeStronghold((each) => each.status === HELD && !isOver(each)),
  async strongholdGarrison() {
    await seeStronghold(({ leagueId, status }) => status === HELD && isMyLeague(leagueId));
    await press('按钮_查看');
  },
};
