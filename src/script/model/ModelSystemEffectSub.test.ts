/*
 * Checks that effects of the month card count only while the player has it, and only for the
 * effects that the model lets it bring. Tables and the recharge model are stand-alone fakes, so no
 * game is entered.
 */
import { expect, it, vi } from 'vitest';
import { useModels, useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { ModelSystemEffectSub } from './ModelSystemEffectSub';

it('adds what the month card brings, as long as it runs', () => {
  vi.spyOn(logSink, 'write').mockReturnValue();
  useTables({
    RefSystemEffectSub: [
      { key: 'march_queue_times_inc', type: 2, subType: 1 },
      { key: 'march_speed_up_add', type: 2, subType: 2 },
    ],
    RefRechargeCardType: [{ id: 2, payChannelKey: 8 }],
    RefPayChannel: [{ id: 8, key: 8 }],
    RefRechargeCard: [{ key: 8, effect: [1, 1, 2].map((subType) => ({ type: 2, subType, number: 3 })) }],
  });
  let hasCard = false;
  useModels({ ModelRecharge: { getHaveMonthCard: () => hasCard } });
  // Reads `hasCard` through the fake on each call, so flipping it is enough.
  const effects = (): number[] =>
    ['march_queue_times_inc', 'march_speed_up_add'].map((key) => new ModelSystemEffectSub().getEffectNumber(key));
  expect(effects()).toEqual([0, 0]);
  hasCard = true;
  // The card lists subType 1 twice, so 3 + 3 = 6. Its 3 for subType 2 are ignored, as that key
  // isn't among those of a month card.
  expect(effects()).toEqual([6, 0]);
  vi.restoreAllMocks();
});
