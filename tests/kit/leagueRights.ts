import { vi } from 'vitest';
import { Game } from '../../src/script/Game';

/** Those that all operators have. */
const KEYS = [
  'alterInternalAnnoucement',
  'leagueInvite',
  'leaderRecall',
  'mailLeagueMember',
  'ejectMemberLevel',
  'upgradeMemberLevel',
];

/** Until the test ends, other rights of league members have only their ids. */
export function useCommonRights(): void {
  const { RefLeagueRightKey } = Game.RefMgr;
  const { getData } = RefLeagueRightKey;
  vi.spyOn(RefLeagueRightKey, 'getData').mockImplementation((key, warn) =>
    typeof key === 'string' && KEYS.includes(key) ? getData.call(RefLeagueRightKey, key, warn) : undefined,
  );
}
