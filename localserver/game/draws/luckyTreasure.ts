/*
 * Sells weighted draws from one table of prizes, singly or by ten, and gives away a free one every
 * eight hours. `drawTreasure` checks the day, the daily limit and the free timer, then takes
 * payment, draws, adds the promised prize if it is due and grants everything at once. The daily
 * count drives both the limit and the promise, while the free timer and the last prize carry over
 * from day to day.
 */
import type { CmdLuckyTreasureInfoRspMsg } from '../../../src/netProto/messages';
import type { LuckyTreasureConfig } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { HOUR } from '../calendar';
import { daily, lasting } from '../daily';
import { grant, payDiamonds } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { checkDay } from './weekdays';

interface Prize {
  readonly id: number;
  readonly reward: GoodsList;
  readonly weight: number;
}

const prizes = rowsOf<Prize>('luckyTreasure');
const { consumePerTime, consumeTenTimes, drawLimitTimes, guaranteeRewardId, guaranteeTimes, openTime } =
  settingsIn<LuckyTreasureConfig>('luckyTreasureConfig');

/** Seconds between two free draws. */
const FREE = 8 * HOUR;

const today = daily(() => ({ count: 0 }));
/**
 * A `nextFree` of 1 is long past, so the first free draw is open at once.
 */
const ever = lasting(() => ({ lastIndex: 0, nextFree: 1 }));

export const luckyState = (store: Store): CmdLuckyTreasureInfoRspMsg => ({
  drawTimes: today(store).count,
  lastIndex: ever(store).lastIndex,
  nextFreeTime: ever(store).nextFree,
});

function drawOne(): Prize {
  // Weights are subtracted until the rest falls below zero: with weights 2 and 3 and a random 0.5,
  // 2.5 becomes 0.5, then -2.5, so the second row wins.
  let left = Math.random() * prizes.reduce((sum, { weight }) => sum + weight, 0);
  return prizes.find(({ weight }) => (left -= weight) < 0)!;
}

/** Each so many draws of a day bring the promised prize besides, as the last one that is told. */
function promised(before: number, after: number): Prize[] {
  // Compares whole multiples passed, so a batch needn't end on one: with 10 as the interval, going
  // from 1 to 11 gives 1 > 0.
  const isDue = Math.floor(after / guaranteeTimes) > Math.floor(before / guaranteeTimes);
  return isDue ? prizes.filter(({ id }) => id === guaranteeRewardId) : [];
}

/** Answers the rows of all that was won. */
export function drawTreasure(store: Store, isTenTimes: boolean, isFree: boolean): number[] {
  checkDay(openTime);
  const day = today(store);
  const own = ever(store);
  const before = day.count;
  // A free draw is a single one, even if ten were asked for.
  const times = isTenTimes && !isFree ? 10 : 1;
  if (before + times > drawLimitTimes) throw new Refusal(keyed('limit_today'));
  if (isFree && own.nextFree > now()) throw new Refusal(keyed('too_early'));
  if (isFree) own.nextFree = now() + FREE;
  else payDiamonds(store, isTenTimes ? consumeTenTimes : consumePerTime);
  day.count += times;
  const drawn = Array.from({ length: times }, drawOne);
  // Ten at once leave the last index as it was.
  if (times === 1) own.lastIndex = drawn[0]!.id;
  const won = [...drawn, ...promised(before, day.count)];
  grant(
    store,
    won.flatMap(({ reward }) => reward),
  );
  return won.map(({ id }) => id);
}
