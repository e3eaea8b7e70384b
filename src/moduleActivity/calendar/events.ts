/*
 * Works out which events touch the player's next seven days, and where their bars go. Spans come
 * from three sources: schedules computed from the client's settings and models, the treasure
 * battle from a start that the caller passes in, and activities announced by the server. They are
 * gathered as pairs of key and span, then what is over or outside the days is dropped, and the
 * rest is placed and sorted. Times are in seconds, and undefined means that there is nothing to
 * show.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CmdActivityTypeEnum, CmdRankType } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { DAY, HOUR, midnight, serverNow, weekday } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import { daysFrom, nextDays, nextOf, placeOf } from './placing';
import type { Place, Span } from './placing';
import type { EventKey } from './ways';

/** A bar of the calendar. */
export interface CalendarEvent extends Place {
  /**
   * Also finds the event's row in the calendar table and the way that its button leads.
   */
  readonly key: EventKey;
  readonly span: Span;
}

const SUNDAY = 7;
const types = CmdActivityTypeEnum;

/** Activities that the server announces. */
const ANNOUNCED = new Map<CmdActivityTypeEnum, EventKey>([
  [types.drawcard_limit, 'xianshizhaomu'],
  [types.drawcard_limit_old, 'xianshizhaomuOld'],
  [types.olbitherium, 'ruishoulinmen'],
  [types.charm, 'renqizhixing'],
  [types.magic_dragon, 'molongruqin'],
  [types.mystical_treasures, 'shenmibaozang'],
  [types.primitive_monster_battle, 'jushoujizhan'],
  [types.labor, 'laodongjiehuodong'],
  [types.soldierconpoment_recast, 'zhuangbeichongzhu'],
  [types.magic_cabin, 'mofaxiaowu'],
  [types.cornucopia, 'jubaopen'],
  [types.star_pray, 'xinghuiqifu'],
  [types.welfare, 'fulilihe'],
  [types.children_day, 'qingzhuliuyi'],
  [types.teachers_day, 'ganenjiaoshijie'],
  [types.halloween, 'huanlewansheng'],
  [types.thanksgiving, 'ganenyouni'],
  [types.recharge_seven, 'qirileichong'],
  [types.selected_giftbag, 'libaojingxuan'],
  [types.chrismas_2020, 'shengdankuaile'],
  [types.new_year_2021, 'huanqingyuandan'],
  [types.drawcard_high_rank, 'zhaomudashen'],
  [types.consume_diamond_rank, 'zuanshidaheng'],
  [types.recharge_daily, 'meirileichong'],
]);

/** Answers when it goes on at a time or the next time after that, if players have it at all. */
type Schedule = (time: number) => Span | undefined;

/** Days that follow each other, from 1, Monday, to 7; some settings have 0 for Sunday. */
const onDays =
  (days: () => readonly number[] | undefined): Schedule =>
  (time) => {
    // Read at each call and not when the schedules are built, since that happens while the module
    // loads.
    const list = days();
    // Just the first day and the count matter: 3, 4, 5 means three days from Wednesday, and a
    // single 0 means one Sunday.
    return list?.length ? nextDays(list[0] || SUNDAY, list.length, time) : undefined;
  };

/** Nothing as long as the function isn't open by then. */
function once(key: string, span: Span): Span | undefined {
  const wait = Game.ModelMgr.ModelFunctionLimit.getServerStartDateTimeByKey(key, 'serverStartDate') ?? 0;
  // The wait is added to the present: with 3600 seconds to go, a span that ends in half an hour is
  // left out, and one that ends in two hours stays.
  return wait > 0 && span.end <= serverNow() + wait ? undefined : span;
}

function siege(time: number): Span | undefined {
  const { ModelActivityOpenTime, ModelCrossService } = Game.ModelMgr;
  if (ModelCrossService.checkIsOpen() || ModelActivityOpenTime.isWaitingNext('capital')) return undefined;
  const { hour, weekly: day } = ModelActivityOpenTime.getOpenTime('capital', false);
  const phases = Game.RefMgr.RefCaptialTime.getTlRef();
  // From the start of the first phase to the end of the last, pauses included; without phases it
  // is 0.
  const length = (phases.at(-1)?.data.endTime ?? 0) - (phases[0]?.data.startTime ?? 0);
  return once('capital', nextOf({ day, at: hour * HOUR, length }, time));
}

function towers(time: number): Span | undefined {
  const days = Game.ModelMgr.ModelLaunchTown.getDayList() ?? [];
  // The setting may be one number or a list; flattening makes a list of either.
  const hours = [Game.RefMgr.RefLaunchTownConfig.setting('hour') ?? []].flat();
  const [[day], [first]] = [days, hours];
  if (day === undefined || first === undefined) return undefined;
  // Reaches from the first hour of the first day to the end of the last hour on the last day.
  // Three days with hours 19 and 20 give 2 days and 20 + 1 - 19 = 2 hours.
  const length = (days.length - 1) * DAY + (hours.at(-1)! + 1 - first) * HOUR;
  return once('launchTown', nextOf({ day, at: first * HOUR, length }, time));
}

/** The server may go on telling when the last one began: they come every week. */
function treasure(start: number, time: number): Span {
  const length = (Game.RefMgr.RefTreasureConfig.setting('keepHour') ?? 0) * HOUR;
  // A start of 0 means that the server hasn't told yet. It isn't moved on to a next week; its span
  // lies far in the past, and comingEvents drops it.
  const isOver = start > 0 && start + length <= time;
  // The next one has the same weekday and the same distance from midnight as the last.
  return isOver ? nextOf({ day: weekday(start), at: start - midnight(start), length }, time) : { start, end: start + length };
}

/** Races of newcomers are announced until the day on which they begin. */
const race =
  (type: CmdRankType): Schedule =>
  (time) => {
    const { endTime = 0, startTime = 0 } = GameCacheMgr.instance.get('CmdRankActivity', type) ?? {};
    // An unknown race has start 0 and drops out here. The time asked first is the beginning of the
    // player's today, so a race that starts at ten this morning still counts.
    return startTime < time ? undefined : { start: startTime, end: endTime };
  };

/** Events whose days the client knows by itself. */
const SCHEDULES: readonly (readonly [EventKey, Schedule])[] = [
  [
    'kaigongfuli',
    (time) =>
      Game.ModelMgr.ModelActivity.checkShowStartWelfareOnCalendar()
        ? onDays(() => Game.RefMgr.RefStartWelfareConfig.setting('startWelfareOpenDay'))(time)
        : undefined,
  ],
  ['shenshoupintu', onDays(() => Game.RefMgr.RefSacredAnimalConfig.setting('startWeekDayList'))],
  ['zhaomuyingxiong', onDays(() => [Game.RefMgr.RefTaskConfig.setting('taskDrawcardWeekday') ?? 0])],
  ['xingyunduobao', onDays(() => Game.RefMgr.RefLuckyTreasureConfig.setting('openTime'))],
  ['huangchengzhengduozhan', siege],
  ['paotazhengduozhan', towers],
  ['leijichongzhi', onDays(() => Game.RefMgr.RefGameConfig.setting('rechargeAccumLititOpenDay'))],
  ['shibingzhuangbeidasai', race(CmdRankType.soldier_compoment)],
  ['yingxiongdabipin', race(CmdRankType.hero_fight_power)],
  ['dengjichongchongchong', race(CmdRankType.player_level)],
  ['leijixiaofei', onDays(() => Game.RefMgr.RefGameConfig.setting('consumeAccumLititOpenDay'))],
];

/** All that goes on in the player's next seven days: what begins first, and of that what is over first. */
export function comingEvents(treasureStart: number, days = daysFrom(serverNow())): CalendarEvent[] {
  const [today] = days;
  // What has ended earlier today may come again this week
  const time = Math.max(today!, serverNow());
  // Asks from the beginning of today first, to find what began this morning. If that was over
  // before now, it asks again from the present: for an event from 10 to 11, at noon the second
  // answer is the next one.
  const coming = (schedule: Schedule): Span | undefined => {
    const span = schedule(today!);
    return span && span.end < time ? schedule(time) : span;
  };
  const spans: (readonly [EventKey, Span | undefined])[] = SCHEDULES.map(([key, schedule]) => [key, coming(schedule)]);
  // Gets the present time and not the start of today, as it moves on to the next week by itself.
  spans.push(['julongbaozang', treasure(treasureStart, time)]);
  for (const { cmdActivityTime, cmdActivityTypeEnum } of Game.ModelMgr.ModelActivity.tlCmdActivity) {
    const key = ANNOUNCED.get(cmdActivityTypeEnum);
    // Types without a key have no bar; two activities of one type give two.
    if (key) spans.push([key, { start: cmdActivityTime.startTime, end: cmdActivityTime.endTime }]);
  }
  const events = spans.flatMap(([key, span]): CalendarEvent[] => {
    // What ends at this very second is over too.
    if (!span || span.end <= time) return [];
    const place = placeOf(span, days);
    // A span that touches none of the days has no place, and its event drops out.
    return place ? [{ key, span, ...place }] : [];
  });
  // Within column 0, a bar of one day comes before a bar of three.
  return sortBy(events, (event) => [event.column, event.days]);
}
