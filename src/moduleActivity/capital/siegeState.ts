import type { CmdActivityCapitalInfoRspMsg } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { DAY, HOUR, serverNow, weekday } from '../../script/utils/serverCalendar';

/** Whether the siege runs, as the pages of its view tell. */
export interface SiegeState {
  readonly running: '未开启' | '是' | '否';
  /** When that changes, in seconds; nothing while nobody knows. */
  readonly until: number | undefined;
}

/** A week after a war between servers has begun there are sieges again, at their usual time. */
function afterWar(): number {
  const { ModelActivityOpenTime, ModelCrossService } = Game.ModelMgr;
  const { hour, weekly } = ModelActivityOpenTime.getOpenTime('capital', false);
  const first = (ModelCrossService.startTime ?? 0) + 7 * DAY + hour * HOUR;
  return first + (weekly ? (weekly - weekday(first) + 7) % 7 : 0) * DAY;
}

/** What the server has told of the siege, for the player's own server and time. */
export function siegeState({ endTime, startTime }: Pick<CmdActivityCapitalInfoRspMsg, 'endTime' | 'startTime'>): SiegeState {
  const { ModelActivityOpenTime, ModelCapital, ModelCrossService } = Game.ModelMgr;
  const locked = ModelCapital.getActivityOpenHaveTime();
  if (startTime && locked > 0)
    return { running: '未开启', until: ModelActivityOpenTime.checkStartDay_capital() ? serverNow() + locked : undefined };
  if (ModelCrossService.checkIsOpen()) return { running: '否', until: afterWar() };
  return startTime ? { running: '否', until: startTime } : { running: '是', until: endTime };
}
