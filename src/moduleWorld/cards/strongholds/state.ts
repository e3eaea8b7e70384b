import type { CmdWorldMajorCityExtend } from '../../../netProto/messages';
import { isMyLeague, isSelf } from '../../../script/controller/common/rows/players';
import { serverNow } from '../../../script/utils/serverCalendar';
import { HELD, RECOVERING } from '../../radar/attackable';
import { MajorCityStatusType } from '../MajorCityStatusType';

const { canAttack, occupyingAlly, occupyingEnemy, occupyingSelf, refreshing } = MajorCityStatusType;

type Stronghold = Pick<CmdWorldMajorCityExtend, 'leagueId' | 'occupyNormalTime' | 'playerId' | 'status'>;

/** How things are with a stronghold by now; nothing where its status says nothing of that. */
export function stateOf({ leagueId, occupyNormalTime, playerId, status }: Stronghold): MajorCityStatusType | undefined {
  if (status === RECOVERING) return occupyNormalTime > serverNow() ? refreshing : canAttack;
  if (status !== HELD) return undefined;
  if (!playerId) return canAttack;
  if (isSelf(playerId)) return occupyingSelf;
  return isMyLeague(leagueId) ? occupyingAlly : occupyingEnemy;
}
