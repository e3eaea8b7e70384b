import type { GradeTask, RankRewards } from '../../../../src/script/ref/rows/tasks';
import { rowsOf, settingsIn } from '../../../tables';
import { DAY, midnight } from '../../calendar';
import type { GameServer } from '../../GameServer';
import { dayAt, daysOf, scoreIn } from '../contest';
import type { Contest, Run } from '../contest';
import { dailyRace } from '../dailyRace';

const { periodDays, periodTotal } = settingsIn<{ periodDays: number; periodTotal: number }>('taskPrepareConfig');
const LENGTH = periodDays * DAY;
const THEMES = rowsOf('taskPrepareType').length;
const ofDay = rowsOf<RankRewards>('taskPrepareDailyRank');
const ofPeriod = rowsOf<RankRewards & { period: number }>('taskPrepareTotalRank');

export const race = dailyRace({
  table: 'taskPrepare',
  themeOn: (day) => (day % THEMES) + 1,
  themeOf: (task) => (task as GradeTask & { type: number }).type,
});

/** The number of a period, from 0. */
const periodAt = (seconds: number, { opened }: GameServer): number => Math.floor((seconds - opened) / LENGTH);
const isOn = (seconds: number, game: GameServer): boolean => {
  const period = periodAt(seconds, game);
  return period >= 0 && period < periodTotal;
};

function periodRun(seconds: number, game: GameServer): Run | undefined {
  const startTime = game.opened + periodAt(seconds, game) * LENGTH;
  return isOn(seconds, game) ? { startTime, endTime: startTime + LENGTH } : undefined;
}

export const daily: Contest = {
  news: 'mail_race_day',
  runAt: (seconds, game) => (isOn(seconds, game) ? dayAt(seconds) : undefined),
  points: race.points,
  best: 20_000,
  step: 100,
  prizes: () => ofDay,
};

export const total: Contest = {
  news: 'mail_race_week',
  runAt: periodRun,
  points: race.points,
  scoreOf: (resident, run) => daysOf(run).reduce((sum, day) => sum + scoreIn(daily, dayAt(midnight(day)), resident), 0),
  prizes: ({ startTime }, game) => ofPeriod.filter(({ period }) => period === periodAt(startTime, game) + 1),
};

export const contests = [daily, total];
