import { limitedHero } from '../../heroes';
import { heroEvent, recruitEvent } from '../../trade/heroEvent';
import { deedsIn, weekAt } from '../contest';
import type { Contest } from '../contest';
import { isRunning } from '../../running';

const prizesOf = ({ bands }: typeof heroEvent): ReturnType<Contest['prizes']> =>
  bands.map(({ endRank, point: least, reward: rewards, startRank }) => ({ rank: [startRank, endRank], rewards, least }));

/** By the stars of the hero who is offered, and in the older kind of the event by draws; over all servers. */
export const heroStars: Contest = {
  news: 'mail_hero_stars',
  runAt: weekAt,
  points: (store) => store.get('CmdHero', String(limitedHero))?.starRefId ?? 0,
  best: 25,
  step: 1,
  prizes: () => prizesOf(heroEvent),
  isOverAll: true,
};

export const heroDraws: Contest = {
  news: 'mail_hero_draws',
  runAt: weekAt,
  points: (store, run) => (isRunning(store, recruitEvent.id) ? deedsIn(store, run, () => ({ hero_recruit_limited: 1 })) : 0),
  best: 300,
  step: 1,
  prizes: () => prizesOf(recruitEvent),
  isOverAll: true,
};

export const contests = [heroStars, heroDraws];
