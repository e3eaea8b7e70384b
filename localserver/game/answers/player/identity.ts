import { leagueOf } from '../../people/leagues';
import { changesOf } from '../../player/changes';
import type { Handlers } from '../../requests';

/** The number by which players find each other has so many digits. */
const DIGITS = 1_000_000_000n;

export const answers: Handlers = {
  CmdPlayerInfoReqMsg(_, { role, store }) {
    const { flag, gender, name, zone } = changesOf(store);
    return {
      zoneId: store.get('CmdPlayer')!.zoneId,
      identifyId: Number(role!.id % DIGITS),
      changeNameTimes: name,
      changeZoneIdTimes: zone,
      changeGenderTimes: gender,
      changeFlagTimes: flag,
      firstIntoLeague: !leagueOf(store),
    };
  },
};
