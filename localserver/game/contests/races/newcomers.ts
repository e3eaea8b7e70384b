import type { RaceReward } from '../../../../src/script/ref/rows/activities';
import type { SoldierCompoment } from '../../../../src/script/ref/rows/army';
import { rowsOf } from '../../../tables';
import { DAY, dayOf } from '../../calendar';
import { powerOfHero } from '../../heroes';
import { firstDays, WEEK } from '../../newcomers/week';
import type { Person } from '../../people/persons';
import type { Resident } from '../../people/Resident';
import type { Store } from '../../Store';
import { randomFrom } from '../../world/random';
import { dayAt } from '../contest';
import type { Run } from '../contest';

interface Rules {
  readonly news: string;
  readonly table: string;
  readonly worth: (store: Store) => number;
}

const levels = new Map(rowsOf<SoldierCompoment>('soldierCompoment').map(({ id, level }) => [id, level]));

/** Who came on one day races against each other, for a week. */
const race = ({ news, table, worth }: Rules) => {
  const prizes = rowsOf<RaceReward>(table).map(({ endIndex, min, reward, startIndex }) => ({
    rank: [startIndex, endIndex] as const,
    rewards: reward,
    least: min,
  }));
  return {
    news,
    worth,
    runAt(seconds: number): Run {
      const { startTime } = dayAt(seconds);
      return { startTime, endTime: startTime + WEEK * DAY };
    },
    points: (store: Store, { startTime }: Run) => (firstDays(store).startTime === startTime ? worth(store) : 0),
    prizes: () => prizes,
  };
};

/** How many people whom nobody plays may have come on the same day: far fewer the higher their level, and nobody above this one. */
const SHARE = 0.4;
const HIGHEST = 27;
const STEEPNESS = 3;

/** What they are worth is what the rankings of all players tell of them. */
const raceAmong = (worthOf: (person: Person) => number, rules: Rules) => ({
  ...race(rules),
  worthOf,
  scoreOf(resident: Resident, { startTime }: Run): number {
    const { id, level } = resident.player;
    const isNew = randomFrom(Number(id) * 13 + dayOf(startTime))() < SHARE * (1 - level / HIGHEST) ** STEEPNESS;
    return isNew ? worthOf(resident) : 0;
  },
});

export const levelRace = raceAmong(({ player, power }) => player.level + power / 1e12, {
  news: 'mail_welcome_level',
  table: 'rankPlayerLevel',
  worth: (store) => store.get('CmdPlayer')!.level,
});

export const heroRace = raceAmong((person) => person.heroes.reduce((sum, hero) => sum + powerOfHero(hero), 0), {
  news: 'mail_welcome_heroes',
  table: 'rankHero',
  worth: (store) => store.rows('CmdHero').reduce((sum, hero) => sum + powerOfHero(hero), 0),
});

export const partsRace = {
  ...race({
    news: 'mail_welcome_parts',
    table: 'rankSoldierCompoment',
    worth: (store) => store.rows('CmdSoldierCompomentSite').reduce((sum, { refId }) => sum + (levels.get(refId ?? 0) ?? 0), 0),
  }),
  worthOf: () => 0,
  best: 12,
  step: 1,
};

export const contests = [levelRace, heroRace, partsRace];
