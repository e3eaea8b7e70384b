/*
 * Checks on a model built directly, without entering the game, which ways to get an item it finds
 * for the given sources.
 */
import { expect, it } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { ModelGetWay } from './ModelGetWay';

it('finds items in the rewards of major cities, and in their boxes', async () => {
  const goods = (refId: number) => [{ refId, number: 1 }];
  // Item 7 is a direct reward of type 2. Type 4 gives it through boxes: 50 by its
  // RefItemTreasurePro row, 51 by its fixedReward. Type 3 gives only 8, which doesn't hold it, and
  // so is left out.
  useTables({
    RefMajorCityTypeNew: [
      { type: 2, level: 1, rewards: goods(7) },
      { type: 4, level: 1, rewards: goods(50) },
      { type: 4, level: 2, aidRewards: goods(51) },
      { type: 3, level: 1, rewards: goods(8) },
    ],
    RefItemTreasurePro: [{ treasure: 50, refId: 7 }],
    RefItemTreasure: [{ id: 8 }, { id: 51, fixedReward: [{ refId: 7 }] as never }],
  });
  const model = new ModelGetWay();
  const ways = await model.getTlItemGetwayGetRef([{ key: 'shop' }, { key: 'majorCity' }], 7);
  expect(ways.map(({ limit, list, type }) => [type, list.map(({ level }) => level), limit])).toEqual([
    [2, [1], undefined],
    [4, [1, 2], 'checkForeverCard'],
  ]);
  expect([await model.getTlItemGetwayGetRef([{ key: 'shop' }], 7), await model.getTlItemGetwayGetRef(undefined, 7)]).toEqual([
    [],
    [],
  ]);
});
