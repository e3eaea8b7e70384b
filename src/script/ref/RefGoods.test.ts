import { beforeEach, expect, it, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { Game } from '../Game';

beforeEach(() => void vi.spyOn(logSink, 'write').mockReturnValue());

it.each([
  [0, 34, 34],
  [11, 0, 0],
  [100_000, 34, 34],
  [100_001, 1, 2],
  [110_000, 1, 34],
  [135_000, 1, 5],
  [165_000, 1, 34],
  [200_001, 9, 10],
  [201_000, 9, 34],
  [299_999, 9, 12],
  [450_000, 34, 34],
  [500_001, 16, 16],
  [1_000_000, 34, 34],
  [1_950_000, 17, 17],
  [2_000_001, 27, 27],
])('knows the kind of %i', (id, type, type2) => {
  useTables({});
  const { RefGoods } = Game.RefMgr;
  expect([RefGoods.getGoodsType(id), RefGoods.getGoodsType2(id)]).toEqual([type, type2]);
});

it('shows fragments as what they are a part of, and leaves that as it is', () => {
  useTables({
    RefHero: [{ id: 1_200_003, name: 'Okoru', quality: 4, icon: 'okoru.png', book: 1_415_031, type: 1 }],
    RefHeroType: [{ id: 1, professionBlack: 'land.png' }],
    RefSkillBook: [{ id: 1_415_031, name: 'Charge', level: 1, icon: 'charge.png', describe: 'Hits', skillRefId: 77 }],
  });
  const { RefGoods } = Game.RefMgr;
  const [part, hero] = [1_300_003, 1_200_003].map((id) => RefGoods.getRef(id));
  expect(hero).toMatchObject({ refId: 1_200_003, name: 'Okoru', goodsType: 23, fragmentRefId: 1_300_003, skillRefId: 77 });
  expect(hero).not.toHaveProperty('isSuiPian');
  expect(part).toMatchObject({ refId: 1_300_003, name: 'Okoru 碎片', goodsType: 24, heroRefId: 1_200_003, isSuiPian: true });
  expect(part!.refData).toBe(hero!.refData);
  const page = RefGoods.getRef(1_515_031);
  expect(page).toMatchObject({ refId: 1_415_031, name: 'Charge', goodsType: 26, skillBookRefId: 1_515_031, isSuiPian: true });
});
