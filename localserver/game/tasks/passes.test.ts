import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { held } from '../goods';
import { mailsOf } from '../people/mails';
import { buyToken, CHALLENGE_POINTS, permitRows, takeToken, tokenPlayer } from './passes';

const DAY = 24 * 3_600_000;

it('sends what players have earned in a season and not claimed, once', async () => {
  const { store } = (await enterGame()).player;
  const letters = (): number => mailsOf(store).filter(({ content }) => content.includes('mail_leftovers')).length;
  const { leftDays } = tokenPlayer(store);
  buyToken(store, 1);
  buyToken(store, 2);
  takeToken(store, [{ refId: 1, type: 1 }]);
  sleep((leftDays - 1) * DAY);
  expect([tokenPlayer(store).totalLevel, letters()]).toEqual([1, 0]);
  sleep(DAY);
  expect([tokenPlayer(store).totalLevel, letters()]).toEqual([0, 1]);
  sleep(30 * DAY);
  expect([tokenPlayer(store).buy, letters()]).toEqual([false, 1]);
  // Challenges have the same seasons
  permitRows(store);
  store.put('CmdSundries', { refId: CHALLENGE_POINTS, number: 5000 }, CHALLENGE_POINTS);
  sleep(30 * DAY);
  permitRows(store);
  expect([held(store, CHALLENGE_POINTS, 'CmdSundries'), letters()]).toEqual([0, 2]);
});
