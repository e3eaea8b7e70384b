import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { greetWithGifts, renewGifts } from './gifts';

const HOUR = 3_600_000;

it('ends an offer on time, however often the player comes back', async () => {
  const { store } = (await enterGame()).player;
  // He has had all that would greet him first
  store.put('CmdRecharge', { firstRechargeDayTime: 1, firstRechargeDayReward: [1, 2, 3, 4, 5, 6, 7], activeStatus: 2 });
  greetWithGifts(store);
  store.put('CmdPlayer', { level: 13 });
  renewGifts(store);
  const end = (): number => store.get('CmdRechargeSoldierCompoment')!.buyLimitTime;
  const before = end();
  sleep(20 * HOUR);
  greetWithGifts(store);
  expect([before > 0, end()]).toEqual([true, before]);
});
