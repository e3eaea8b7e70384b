import { expect, it } from 'vitest';
import type { CmdResFieldCollect } from '../../../netProto/messages';
import { Harvest } from './Harvest';

it.each([
  {
    key: 'gold',
    product: '600',
    total: '1000',
    from: '100',
    seconds: [130, 121, 120, 119, 59],
    amounts: [100, 100, 100, 110, 120],
  },
  { key: 'oil', product: '3600', total: '12', from: '9', seconds: [4, 3, 2, 1], amounts: [10, 11, 12, 12] },
  { key: 'food', product: '1200', total: '100', from: '5', seconds: [9, 8, 7, 6, 1], amounts: [5, 5, 6, 6, 8] },
  { key: 'supplies', product: '7199', total: '0', from: '', seconds: [1], amounts: [0] },
])('counts $key on without the server', ({ amounts, from, key, product, seconds, total }) => {
  const harvest = new Harvest({ product, totalProduct: total, curProduct: from } as CmdResFieldCollect, key);
  const counted = seconds.map((each) => {
    harvest.countOn(each);
    return Number(harvest.amount);
  });
  expect(counted).toEqual(amounts);
  expect(harvest.share).toBe(Number(total) && Math.floor((amounts.at(-1)! / Number(total)) * 100) / 100);
});
