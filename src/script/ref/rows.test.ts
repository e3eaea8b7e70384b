/*
 * Checks how rows are read when a table does more than look up an id: filling gaps from other
 * rows, replacing codes, translating prices and searching several tables. Each test first supplies
 * its own small tables through useTables, then reads them through Game.RefMgr or RefEmoji.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { Game } from '../Game';
import { RefEmoji } from './RefEmoji';

it('gives looks what they lack from their family, which they stand for', () => {
  vi.spyOn(logSink, 'write').mockReturnValue();
  const owned = [{ desc: 'Attack', value: '5%' }];
  useTables({
    RefOrnament: [
      { id: 1, name: 'Plain', type: 1 },
      { id: 2, name: 'Seasons', type: 1, range: [2], effectOwnedDesc: owned, belonesId: 2 },
      { id: 3, name: 'Bare', type: 1, belonesId: 3 },
    ],
    RefOrnament2: [
      { id: 21, belonesId: 2, name: 'Spring', range: [] },
      { id: 22, belonesId: 2, name: 'Summer', range: [9], defaultType: 1 },
    ],
  });
  const { RefOrnament } = Game.RefMgr;
  const [plain, family, spring, bare, none] = [1, 2, 21, 3, 4].map((id) => RefOrnament.getData(id));
  expect(plain).toMatchObject({ id: 1, name: 'Plain' });
  // Asking for family 2 yields row 22, the one with defaultType 1, but with the family's range [2]
  // in place of its own [9].
  expect(family).toMatchObject({ id: 22, name: 'Summer', type: 1, range: [2], effectOwnedDesc: owned });
  expect(spring).toMatchObject({ id: 21, name: 'Spring', type: 1, range: [2], effectOwnedDesc: owned });
  // Row 3 names itself as its family but has no looks in the second table, so it is still found as
  // itself.
  expect(bare).toMatchObject({ id: 3 });
  expect(none).toBeUndefined();
});

it('turns codes into emoji, and leaves the numbers of those that it lacks', () => {
  useTables({ RefEmoji: [{ id: 3, icon: 'smile.png' }] });
  const smile = "<img src='res/public/smile.png' height='60' width='60'/>";
  expect(RefEmoji.convertStrFromEmoji('a#3#b#4#')).toBe(`a${smile}b4`);
  const small = smile.replaceAll("'60'", "'26'");
  // An emoji counts as one character: a, <, the picture, b and c make 5, and the rest becomes
  // dots. The pictures are smaller here, and < is escaped while the picture's own tag stays.
  expect(RefEmoji.beginningOf('a<#3#bcd#3#', 5)).toBe(`a&lt;${small}bc...`);
  expect(RefEmoji.beginningOf('a#3#\n\nb', 5)).toBe(`a${small} b`);
});

it('shows prices in the language of the client', () => {
  const { SdkConfig: former } = FW;
  FW.SdkConfig = new SdkConfig();
  // FW is shared, so the former config must come back even when an expectation fails.
  onTestFinished(() => void (FW.SdkConfig = former));
  vi.spyOn(FW.SdkConfig, 'getLanguage').mockReturnValue('en-US');
  useTables({
    RefPayChannel: [
      { id: 71, key: 1, rmb: '6' },
      { id: 72, key: 2, rmb: '30' },
    ],
    RefPayChannelDict: [{ key: 1, 'en-US': '$0.99' }],
  });
  // Key 1 has a price in the client's language, which replaces rmb, while money keeps the 6. Key 2
  // has none, so both stay 30.
  expect(Game.RefMgr.RefPayChannel.getData(1)).toMatchObject({ rmb: '$0.99', money: '6' });
  expect(Game.RefMgr.RefPayChannelId.getData(72)).toMatchObject({ rmb: '30', money: '30' });
});

it('finds an item in the first table that has it', () => {
  useTables({
    RefItemDaoJu: [{ id: 500_001, name: 'Whistle' }],
    RefItemProp: [
      { id: 500_001, name: 'Other' },
      { id: 500_002, name: 'Rope' },
    ],
    RefItemBuilding: [
      { id: 500_003, effect: [{ refId: 100_001, number: 2 }] },
      { id: 500_004, effect: [{ refId: 100_002, number: 2 }] },
    ],
  });
  const { RefItem } = Game.RefMgr;
  expect([500_001, 500_002].map((id) => RefItem.getData(id)?.name)).toEqual(['Whistle', 'Rope']);
  expect(RefItem.getTlBuildRefItem(100_002).map(({ id }) => id)).toEqual([500_004]);
  // The other way round from the search above: from the building item to the refId in its effect.
  expect(RefItem.getBuildRefIdByItemRefId(500_003)).toBe(100_001);
});
