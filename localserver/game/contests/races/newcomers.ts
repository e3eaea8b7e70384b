import type { RaceReward } from '../../../../src/script/ref/rows/activities';
import type { SoldierCompoment } from '../../../../src/script/ref/rows/army';
import { rowsOf } from '../../../tables';
import { DAY } from '../../calendar';
import { powerOfHero } from '../../heroes';
import { firstDays, WEEK } from '../../newcomers/week';
import type { Store } from '../../Store';
import { dayAt } from '../contest';
import type { Contest } from '../contest';

type Rules = Pick<Contest, 'news' | 'best' | 'step'> & { readonly table: string; readonly worth: (store: Store) => number };

const levels = new Map(rowsOf<SoldierCompoment>('soldierCompoment').map(({ id, level }) => [id, level]));

/** Who came on one day races against each other, for a week. */
const race = ({ table, worth, ...rules }: Rules): Contest & Pick<Rules, 'worth'> => {
  const prizes = rowsOf<RaceReward>(table).map(({ endIndex, min, reward, startIndex }) => ({
    rank: [startIndex, endIndex] as const,
    rewards: reward,
    least: min,
  }));
  return {
    ...rules,
    worth,
    runAt(seconds) {
      const { startTime } = dayAt(seconds);
      return { startTime, endTime: startTime + WEEK * DAY };
    },
    points: (store, { startTime }) => (firstDays(store).startTime === startTime ? worth(store) : 0),
    prizes: () => prizes,
  };
};

export const levelRace = race({
  news: 'mail_welcome_level',
  table: 'rankPlayerLevel',
  best: 27,
  step: 1,
  worth: (store) => store.get('CmdPlayer')!.level,
});

export const heroRace = race({
  news: 'mail_welcome_heroes',
  table: 'rankHero',
  best: 6000,
  step: 1,
  worth: (store) => store.rows('CmdHero').reduce((sum, hero) => sum + powerOfHero(hero), 0),
});

export const partsRace = race({
  news: 'mail_welcome_parts',
  table: 'rankSoldierCompoment',
  best: 12,
  step: 1,
  worth: (store) => store.rows('CmdSoldierCompomentSite').reduce((sum, { refId }) => sum + (levels.get(refId ?? 0) ?? 0), 0),
});

export const contests = [levelRace, heroRace, partsRace];
