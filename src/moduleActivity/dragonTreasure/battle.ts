import type { CmdActivityTreasureInfoRspMsg } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { DAY, isToday, midnight, serverNow } from '../../script/utils/serverCalendar';

/** How the battle for the dragon's treasure stands, as the pages of its view tell. */
export interface Battle {
  readonly open: '首次开启' | '是' | '进行中' | '否';
  /** When that changes, in seconds; nothing while nobody knows. */
  readonly until?: number;
}

/** By what the server has told, for the hour that holds now. All hours are those of the server's clock. */
export function battleOf({ cmdActivityTime, end, vote }: CmdActivityTreasureInfoRspMsg): Battle {
  const { ModelActivityOpenTime, ModelFunctionLimit, ModelTime } = Game.ModelMgr;
  const [begin, until] = ModelActivityOpenTime.getTreasureTime();
  const hour = begin - midnight();
  const days = (ModelFunctionLimit.getFunctionLimitValueByType('treasure', 'serverStartDate') ?? 1) - 1;
  const firstDay = midnight(ModelTime.startDate) + days * DAY;
  const now = serverNow();
  if (now < firstDay) return { open: '首次开启', until: firstDay + hour };

  const { endTime, startTime } = cmdActivityTime;
  if (!startTime || !endTime) return { open: '否' };
  const next = { open: '是', until: endTime + hour } as const;
  if (!isToday(startTime)) return next;
  if (vote) return { open: '是' };
  if (end) return next;
  if (now < begin) return { open: '是', until: begin };
  return now < until ? { open: '进行中', until } : { open: '否' };
}
