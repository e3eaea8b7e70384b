import type { BallRow } from '../../../src/moduleActivity/starPray/balls';
import type { CmdActivityStarPrayInfoRspMsg, CmdActivityStarPrayRewardTimes } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { duringActivity } from '../daily';
import { DIAMOND, ELITE_TICKET, GOLDEN_TICKET, pay, payDiamonds, reward } from '../goods';
import { noteUnclaimed } from '../leftovers';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** What a prayer has brought: colours from 1, green, to 5, red, and up to three stars; colour 0 is none. */
type Ball = { -readonly [K in keyof CmdActivityStarPrayInfoRspMsg]: CmdActivityStarPrayInfoRspMsg[K] };

export const [GEM, SHARD] = [504_070, 504_071];

const [ORANGE, RED] = [4, 5];
const STARS = 3;

const some = (refId: number, number: number): Goods => ({ refId, number });

/** With one, two and three stars. A shard is worth three diamonds, and a gem forty. */
const REWARDS: readonly (readonly Goods[])[] = [
  [some(SHARD, 5), some(SHARD, 12), some(SHARD, 26)],
  [some(SHARD, 8), some(SHARD, 18), some(SHARD, 36)],
  [some(SHARD, 12), some(SHARD, 26), some(SHARD, 54)],
  [some(GEM, 2), some(GEM, 4), some(GEM, 8)],
  [some(GEM, 4), some(GEM, 8), some(GEM, 16)],
];
/** Those of the two best colours can be had instead, so many times. */
const OTHERS = new Map([
  [ORANGE, [some(GOLDEN_TICKET, 1), some(GOLDEN_TICKET, 2), some(GOLDEN_TICKET, 4)]],
  [RED, [some(ELITE_TICKET, 1), some(ELITE_TICKET, 2), some(ELITE_TICKET, 5)]],
]);
const OTHERS_TIMES = 3;

/** In thousandths, by stars, and in hundredths, by colour. */
const STAR_WEIGHTS = [800, 170, 30];
const COLOR_WEIGHTS = [40, 30, 18, 9, 3];

/** In diamonds. Whoever decides well gets a little more than he pays. */
const PRICE = 80;
const RAISE_PRICES = [20, 50, 100];
const RAISE_CHANCE = 0.5;
/** Of so many prayers to raise a ball one succeeds for certain. */
const RAISE_TRIES = 4;

const idOf = ({ color, star }: Pick<Ball, 'color' | 'star'>): number => color * 10 + star;

const balls: readonly BallRow[] = REWARDS.flatMap((rewards, i) =>
  rewards.map((first, j) => {
    const ball = { color: i + 1, star: j + 1 };
    const second = OTHERS.get(ball.color)?.[j];
    return {
      id: idOf(ball),
      ...ball,
      firstReward: [first],
      firstRewardTimes: 0,
      secondReward: second && [second],
      secondRewardTimes: second ? OTHERS_TIMES : 0,
    };
  }),
);

export const tables = {
  starPray: balls,
  starPrayConfig: [
    { key: 'firstPrayConsume', value: [some(DIAMOND, PRICE)] },
    { key: 'advancePrayConsume', value: RAISE_PRICES },
    { key: 'advancePrayMaxTimes', value: RAISE_TRIES },
    { key: 'advancePrayChance', value: RAISE_CHANCE },
    { key: 'guaranteeReward', value: [some(SHARD, 5), some(DIAMOND, 10)] },
  ],
  starPrayWeight: balls.map(({ color, id, star }) => ({
    id,
    color,
    star,
    starWeight: STAR_WEIGHTS[star - 1]!,
    colorWeight: COLOR_WEIGHTS[color - 1]!,
  })),
};

/** From 1. */
function draw(weights: readonly number[]): number {
  let left = Math.random() * weights.reduce((sum, weight) => sum + weight, 0);
  return weights.findIndex((weight) => (left -= weight) < 0) + 1;
}

/** Another colour ends the round, and so does the best ball of all. */
function become(ball: Ball, color: number, star: number): void {
  const mustReward = (!!ball.color && color !== ball.color) || (color === RED && star === STARS);
  Object.assign(ball, { color, star, mustReward, advanceFailTimes: 0 });
}

function raise(ball: Ball): void {
  const { advanceFailTimes: failed, color, star } = ball;
  if (failed + 1 < RAISE_TRIES && Math.random() >= RAISE_CHANCE) ball.advanceFailTimes = failed + 1;
  else if (star < STARS) become(ball, color, star + 1);
  else become(ball, color + 1, star);
}

function tryLuck(ball: Ball): void {
  const color = draw(COLOR_WEIGHTS);
  if (color === ball.color) become(ball, color, Math.min(STARS, ball.star + 1));
  else become(ball, color, Math.max(1, ball.star - 1));
}

export function prayersDuring(activityId: number) {
  const ballOf = duringActivity<Ball>(activityId, () => ({ color: 0, star: 0, mustReward: false, advanceFailTimes: 0 }));
  const takenBy = duringActivity(activityId, () => new Map<number, CmdActivityStarPrayRewardTimes>());
  const taken = (store: Store, refId: number) => ({
    refId,
    firstRewardTimes: 0,
    secondRewardTimes: 0,
    ...takenBy(store).get(refId),
  });

  noteUnclaimed(activityId, (store) => balls.find(({ id }) => id === idOf(ballOf(store)))?.firstReward ?? []);

  return {
    stateOf: (store: Store): Ball => ({ ...ballOf(store) }),

    pray(store: Store, isPaid: boolean): Ball & { refId: number } {
      const ball = ballOf(store);
      if (ball.mustReward || (!ball.color && !isPaid)) throw new Refusal(keyed('no_such'));
      if (!ball.color) {
        payDiamonds(store, PRICE);
        become(ball, draw(COLOR_WEIGHTS), draw(STAR_WEIGHTS));
      } else if (isPaid) {
        pay(store, [some(DIAMOND, RAISE_PRICES[ball.star - 1]!)]);
        raise(ball);
      } else tryLuck(ball);
      return { ...ball, refId: idOf(ball) };
    },

    /** How often the player has had the rewards of all balls, or of his own. */
    takenOf(store: Store, isAll: boolean): CmdActivityStarPrayRewardTimes[] {
      const own = idOf(ballOf(store));
      return balls.filter(({ id }) => isAll || id === own).map(({ id }) => taken(store, id));
    },

    /** Ends the round, which the player may do whenever he has a ball. */
    claim(store: Store, isFirst: boolean) {
      const ball = ballOf(store);
      const row = balls.find(({ id }) => id === idOf(ball));
      const goods = isFirst ? row?.firstReward : row?.secondReward;
      if (!row || !goods) throw new Refusal(keyed('no_such'));
      const times = taken(store, row.id);
      const key = isFirst ? 'firstRewardTimes' : 'secondRewardTimes';
      if (row[key] && times[key] >= row[key]) throw new Refusal(keyed('too_often'));
      takenBy(store).set(row.id, { ...times, [key]: times[key] + 1 });
      Object.assign(ball, { color: 0, star: 0, mustReward: false, advanceFailTimes: 0 });
      return { ...ball, ...reward(store, goods) };
    },
  };
}
