import { beforeEach, expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { Game } from '../../script/Game';
import { cardState, daysLeft } from './cardState';

const HOUR = 3600;
/** A midnight of the servers, which are 8 hours ahead of Greenwich. */
const MIDNIGHT = Date.UTC(2030, 4, 14, 16) / 1000;

beforeEach(() => enterGame());

// Hours after midnight
it.each([
  { now: 23, end: 22, taken: 1, state: '未购买', days: 0 },
  { now: 22, end: 22, taken: undefined, state: '可领取', days: 0 },
  { now: 0, end: 60, taken: -0.01, state: '可领取', days: 2 },
  // Another day begins in Greenwich in between
  { now: 23.99, end: 24, taken: 0, state: '已领取', days: 0 },
  { now: 23.99, end: 23.995, taken: 0, state: '最后一天', days: 0 },
])('tells at $now that a card until $end with gifts taken at $taken is $state', ({ days, end, now, state, taken }) => {
  const at = (hour: number): number => MIDNIGHT + Math.round(hour * HOUR);
  Game.ModelMgr.ModelTime.serverTime = at(now);
  expect([cardState(at(end), taken === undefined ? 0 : at(taken)), daysLeft(at(end))]).toEqual([state, days]);
});
