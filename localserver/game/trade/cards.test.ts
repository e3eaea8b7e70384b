import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { rowsOf } from '../../tables';
import { buyWeekCard, monthCardBought, takeOfMonthCard, takeOfWeekCard } from './cards';

const DAY = 24 * 3_600_000;

it('brings a gift on as many days as the card says, also to whoever buys it twice', async () => {
  const { store } = (await enterGame()).player;
  const [week, month] = rowsOf<{ payChannelKey: number }>('rechargeCardType').map(({ payChannelKey }) => payChannelKey);
  const daysOf = (take: () => unknown): number => {
    let days = 0;
    try {
      for (; days < 99; days++, sleep(DAY)) take();
    } catch {
      // The card has ended
    }
    return days;
  };
  buyWeekCard(store, week!);
  expect(daysOf(() => takeOfWeekCard(store))).toBe(7);
  for (let i = 0; i < 2; i++) store.put('CmdRecharge', monthCardBought(store.get('CmdRecharge'), month!));
  expect(daysOf(() => takeOfMonthCard(store, 1))).toBe(60);
});
