import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdActivityTime } from '../../../netProto/messages';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { endOf } from './list';

/** Of the spring festival, by the buttons of their pages: they last until all of it is over. The others end with its selling time. */
const LAST: readonly string[] = ['xinchuhaoli', 'xinnianjifen', 'xinnianduihuan'];

/** When a part of the spring festival begins and ends, for its page as for the map. Its table counts in days from the first, 0. */
export function springPart(key: string): CmdActivityTime | undefined {
  const { ModelActivity } = Game.ModelMgr;
  const festival = ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.spring_festival);
  if (!festival) return undefined;
  const { cmdActivityTime: whole } = festival;
  const { endTime: lastDay = 0, startTime: firstDay = 0 } = ModelActivity.refActivityLimitTime?.get(key) ?? {};
  const latest = LAST.includes(key) ? whole.endTime : endOf(festival)!;
  return {
    startTime: ModelActivity.getTargetTime(whole.startTime, firstDay),
    endTime: lastDay ? ModelActivity.getTargetTime(whole.startTime, lastDay, true) : latest,
  };
}

export function isSpringPartOpen(key: string): boolean {
  const { endTime, startTime } = springPart(key) ?? { startTime: 0, endTime: 0 };
  return startTime <= serverNow() && serverNow() < endTime;
}
