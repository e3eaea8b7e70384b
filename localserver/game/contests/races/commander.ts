import type { GradeTask, RankRewards } from '../../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../../tables';
import { mondayOf } from '../../calendar';
import { dayAt } from '../contest';
import type { Contest } from '../contest';
import { dailyRace } from '../dailyRace';

const prizes = rowsOf<RankRewards>('taskCommanderRank');

/** Each day of the week has its theme. */
export const race = dailyRace({
  table: 'taskCommander',
  themeOn: (day) => day - mondayOf(day) + 1,
  themeOf: (task) => (task as GradeTask & { weekly: number }).weekly,
});

export const commander: Contest = {
  news: 'mail_commander',
  runAt: dayAt,
  points: race.points,
  best: 24_000,
  step: 100,
  prizes: () => prizes,
};

export const contests = [commander];
