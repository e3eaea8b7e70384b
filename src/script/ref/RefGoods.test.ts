import { beforeEach, expect, it, vi } from 'vitest';
import { useModels, useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { Game } from '../Game';
import type { SkillBook } from './rows/heroes';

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
  expect(part).toMatchObject({ refId: 1_300_003, name: 'Okoru碎片', goodsType: 24, heroRefId: 1_200_003, isSuiPian: true });
  expect(part!.refData).toBe(hero!.refData);
  const page = RefGoods.getRef(1_515_031);
  expect(page).toMatchObject({ refId: 1_415_031, name: 'Charge', goodsType: 26, skillBookRefId: 1_515_031, isSuiPian: true });
});

it('fills the description of an item with what its building gives', () => {
  useTables({
    RefItemBuilding: [
      { id: 500_010, name: 'Hut', icon: 'hut.png', describe: '{0} gold, {1} more', effect: [{ refId: 110_001, number: 3 }] },
      { id: 500_011, name: 'Hut', icon: 'hut.png', describe: '{0}', effect: [{ refId: 110_001, number: 9 }] },
    ],
    RefBaseBuildingType: [{ id: 110_001, showLv: 1 }],
    RefBaseBuildingLevel: [
      {
        id: 110_001,
        level: 3,
        effect: [
          { type: 1, subType: 9, number: 4 },
          { type: 1, subType: 1, number: 40 },
          { type: 5, subType: 2, number: 25 },
        ],
      },
    ],
    RefSystemEffectSub: [{ key: 'gold', type: 1, subType: 1, desc: 'Gold' }],
    RefAttribute: [{ id: 2, key: 'more', name: 'More', isRate: 1 }],
  });
  const { RefGoods } = Game.RefMgr;
  expect(RefGoods.getRef(500_010)).toMatchObject({ desc: '40 gold, 2.5% more', isCustomNeedShowLevel: true });
  expect(RefGoods.getRef(500_011)!.desc).toBe('{0}');
  expect(RefGoods.getRef(500_012)).toBeUndefined();
  expect(RefGoods.getRef(200_001)).toBeUndefined();
});

const PARAM = { attribute: 1, value: -200, number: 5, heroAttribute: 7, heroAttributeRatio: 0.5, factor: 0 };

it.each([
  { case: 'of a hero whom the player lacks', book: 1_415_031, param: PARAM, values: ['81%', '15'] },
  { case: 'of an own hero', owned: 40, book: 1_415_031, param: PARAM, values: ['82%', '25'] },
  { case: 'that grows by a factor', book: 1_415_031, param: { ...PARAM, calcType: 1, factor: 2 }, values: ['960%', '60'] },
  { case: 'that reduces', book: 1_422_401, param: PARAM, values: ['19%', '15'] },
  { case: 'that tells what remains', book: 1_422_701, param: PARAM, values: ['19%', '985'] },
])('fills the description of a skill $case', ({ owned, book, param, values }) => {
  useTables({
    RefSkillEffect: [
      { id: 7701, effectParam: [param] },
      { id: 7702, effectParam: [], systemEffect: [{ ...param, attribute: 2 }] },
      { id: 7704, effectParam: [param] },
    ],
    RefAttribute: [{ id: 1, isRate: 1 }],
    RefHeroAttribute: [{ id: 7, key: 'armor' }],
    RefHero: [{ id: 3, armor: 20 }],
  });
  const hero = {
    tlCmdHeroAttribute: [
      { attributeRefId: 7, value: owned },
      { attributeRefId: 8, value: 1 },
    ],
  };
  useModels({ ModelHero: { getCmdHero: () => (owned ? hero : undefined) } });
  const row = { id: book, isAutoDesc: 1, skillRefId: 77, heroRefId: 3, describe: '{0}, {1}, {2}' };
  expect(Game.RefMgr.RefGoods.getSkillDesc(row as SkillBook)).toBe([...values, '{2}'].join(', '));
});
