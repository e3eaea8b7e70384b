import type { Equip } from '../veteran';

/** He has won one stronghold this week, and given up another. */
export const equip: Equip = ({ id: playerId, store }) =>
  store.put('CmdMajorCityPlayer', {
    playerId,
    shareTimes: 1,
    aidRewardTimes: 2,
    tlCmdMajorCityPlayerAttackInfo: [
      { worldZoneId: 5005, giveUp: false },
      { worldZoneId: 4004, giveUp: true },
    ],
  });
