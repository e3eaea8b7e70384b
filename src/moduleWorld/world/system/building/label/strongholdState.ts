import type { CmdWorldMajorCityExtend } from '../../../../../netProto/messages';
import { isMyLeague, isSelf } from '../../../../../script/controller/common/rows/players';
import { Game } from '../../../../../script/Game';
import { serverNow } from '../../../../../script/utils/serverCalendar';

interface State {
  readonly page: '刷新中' | '可攻击' | '驻守绿' | '驻守红' | '争夺' | '争夺跨服';
  /** Second in which it ends by itself. */
  readonly until?: number;
}

// `status`
const HELD = 1;
const RECOVERING = 2;

/** How things are with the major city of a zone. */
export function strongholdState({ leagueId, occupyNormalTime, occupyTime, playerId, status }: CmdWorldMajorCityExtend): State {
  const now = serverNow();
  if (Game.ModelMgr.ModelCrossService.isStateFight() && !playerId)
    return occupyTime > now ? { page: '争夺', until: occupyTime } : { page: '争夺跨服' };
  if (status === RECOVERING) {
    if (occupyNormalTime > now) return { page: '刷新中', until: occupyNormalTime };
    const opensIn = Game.ModelMgr.ModelFunctionLimit.getServerStartDateTimeByKey('major_city', 'serverStartDate') ?? 0;
    return opensIn > 0 ? { page: '刷新中', until: now + opensIn } : { page: '可攻击' };
  }
  if (status !== HELD || !playerId) return { page: '可攻击' };
  const isFriendly = isSelf(playerId) || isMyLeague(leagueId);
  return { page: isFriendly ? '驻守绿' : '驻守红', until: occupyNormalTime };
}
