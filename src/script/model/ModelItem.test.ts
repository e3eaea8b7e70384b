import { beforeEach, expect, it } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { addBuilding, buildingOf, setInfo } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { UNREFINED } from '../../../localserver/game/heroes';
import type { CmdEquip } from '../../netProto/messages';
import { ITEM_TYPE } from '../controller/CtrlUtil';
import { Game } from '../Game';
import type { ModelItem } from './ModelItem';

let player: Player['player'];
let model: ModelItem;

beforeEach(async () => {
  ({ player } = await enterGame());
  model = Game.ModelMgr.ModelItem;
});

it('lists what each tab of the bag shows', async () => {
  useTables({
    RefItemDaoJu: [
      { id: 500_001, order: 2, quality: 1 },
      { id: 500_002, type: 'ziyuan', order: 1, quality: 3 },
      { id: 500_003, type: 'ziyuan', order: 1, quality: 5 },
      { id: 500_004, type: 'ziyuan', order: 1, quality: 5 },
      { id: 500_005, type: 'ziyuan', order: 0, quality: 5 },
    ],
    RefItemSoldier: [
      { id: 510_001, type: 'shibing_kongjun', level: 3, order: 1, effect: [{ refId: 202_001, number: 1 }] },
      { id: 510_002, type: 'shibing_lujun', level: 3, order: 2, effect: [{ refId: 200_001, number: 1 }] },
      { id: 510_003, type: 'shibing_lujun', level: 5, order: 3, effect: [{ refId: 200_001, number: 1 }] },
    ],
    RefSoldier: [
      { id: 200_001, type: 1 },
      { id: 202_001, type: 3 },
    ],
    RefItemBuilding: [{ id: 520_001, type: 'baozang', effect: [{ refId: 150_001, number: 1 }] }],
  });
  // The tables of this client are older than item 599999
  for (const refId of [500_001, 500_004, 500_003, 500_002, 510_001, 510_002, 510_003, 520_001, 599_999])
    player.put('CmdItem', { refId, number: 1 }, refId);
  player.put('CmdItem', { refId: 500_005, number: 0 }, 500_005);
  await advance(50);
  const shown = (rows: readonly { refId: number }[]): number[] => rows.map(({ refId }) => refId);
  expect(shown(model.getTlCmdItemByItemType(ITEM_TYPE.SPECIAL_ITEM))).toEqual([500_003, 500_004, 500_002, 500_001]);
  expect(shown(model.getSortSoldierTlCmdItem())).toEqual([510_003, 510_002, 510_001]);
  expect(shown(model.getTlCmdItemByItemType(ITEM_TYPE.BUILD_BAOZANG))).toEqual([520_001]);
  expect([150_001, 150_002].map((relic) => model.checkHasBaozangItem(relic))).toEqual([true, false]);
});

const suites = [2, 2, 5, 2, 2, 3].map((suite, i) => ({ id: i + 1, suite, sameType: i % 2, baseRefId: 1, order: 0 }));

it.each([
  { worn: [1, 2, 4, 5], expected: { suite: 2, actCount: 2 } },
  { worn: [1, 2, 3, 4, 5], expected: { suite: 2, actCount: 2 } },
  { worn: [1, 2, 6, 4, 5], expected: undefined },
  { worn: [1, 2, 3, 4], expected: undefined },
])('knows what wearing $worn brings', ({ worn, expected }) => {
  useTables({ RefHeroEquip: suites });
  expect(model.getDataActHeroEquipExSkill(worn.map((refId) => ({ refId }) as CmdEquip))).toEqual(expected);
});

it('sorts equipment by its make first, and keeps what the tables lack at the end', async () => {
  useTables({
    RefHeroEquip: [
      { id: 11, baseRefId: 11, order: 1, type: 1 },
      { id: 12, baseRefId: 11, order: 2, type: 1 },
      { id: 21, baseRefId: 21, order: 1, type: 2 },
    ],
  });
  const pieces = [
    [12, 9, 9],
    [99, 9, 9],
    [11, 1, 5],
    [11, 1, 7],
    [11, 3, 1],
    [21, 1, 1],
  ];
  for (const [i, [refId, level, fightPower]] of pieces.entries())
    player.put('CmdEquip', { id: i + 1, refId, level, fightPower, heroId: i === 4 ? 7 : 0, cmdEquipRefine: UNREFINED }, i + 1);
  await advance(50);
  expect(model.getTlCmdEquip().map(({ id }) => id)).toEqual([6, 5, 4, 3, 1, 2]);
  expectReport('没有这个装备的配置:99');
  expect(model.getHeroEquipItemNoUseByType(1).map(({ id }) => id)).toEqual([4, 3, 1]);
  expectReport('没有这个装备的配置:99');
});

it.each([
  { work: { endTime: 0, id: 1 }, refId: undefined },
  { work: { endTime: 9, id: 0, refId: 5 }, refId: 5 },
  { work: { endTime: 9, id: 1 }, refId: 77 },
  { work: { endTime: 9, id: 2 }, refId: undefined },
])('knows which piece the forge works on: $work', async ({ work, refId }) => {
  player.put('CmdEquip', { id: 1, refId: 77, cmdEquipRefine: UNREFINED }, 1);
  player.change(() => {
    const forge = addBuilding(player.store, 110_006, 1, freeCell(player.store, 110_006));
    setInfo(player.store, buildingOf(player.store, forge), 'duanzaochang', work);
  });
  await advance(50);
  expect(model.getHeroEquipIng()?.refId).toBe(refId);
});

it('counts down to the certain reward of the palace box', () => {
  const left = [3, 6, 1, 21].map((opened) => {
    model.changeNumberBox3TimesGet(opened);
    return model.getNumberBox3TimesGet();
  });
  // Of ten, which the server has told
  expect(left).toEqual([7, 1, 10, 9]);
});
