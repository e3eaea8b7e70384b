import { beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { now } from '../../../localserver/protocol';
import { Game } from '../Game';
import type { ModelTech } from './ModelTech';

let game: Player;
let model: ModelTech;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelTech;
});

it.each([
  { case: 'all is there', allows: true },
  { case: 'the player is too young', level: 4, allows: false },
  { case: 'another technology is too low', other: 1, allows: false },
  { case: 'gold is short by one', gold: '799', allows: false },
  { case: 'an item is needed and none is there', item: 0, allows: false },
  { case: 'it has reached its top', own: 3, allows: false },
])('tells whether research can begin when $case', async ({ level = 5, other = 2, gold = '800', item = 1, own = 2, allows }) => {
  useTables({
    RefTech: [
      { id: 300_001, initLevel: 2 },
      { id: 300_002, initLevel: 1 },
    ],
    RefTechLevel: [
      {
        id: 300_001,
        level: 3,
        needPlayerLevel: 5,
        needPlayerTechLevel: [{ refId: 300_002, level: 2 }],
        consume: [
          { refId: 12, number: 1000 },
          { refId: 500_001, number: 0 },
        ],
      },
    ],
    RefPlayerProperty: [{ id: 12, key: 'gold' }],
  });
  game.player.put('CmdPlayer', { level, gold });
  game.player.put('CmdItem', { refId: 500_001, number: item }, 500_001);
  game.player.put('CmdTechConsume', { techConsumeadd: 200 });
  if (own > 2) game.player.put('CmdTech', { refId: 300_001, level: own }, 300_001);
  game.player.put('CmdTech', { refId: 300_002, level: other }, 300_002);
  await advance(50);
  expect(model.isTechCanLevelUp(300_001)).toBe(allows);
});

it('tells the server once when research must be over, and the server raises the technology', async () => {
  const { player, server } = game;
  player.put('CmdTech', { refId: 300_007, level: 4, levelUpTime: now() + 10 }, 300_007);
  await advance(50);
  const asked = (): number => server.received.filter((name) => name === 'CmdTechLevelUpIsFinishReqMsg').length;
  model.checkTechLevelUpIsFinishAutoUpdate();
  await advance(5000);
  model.checkTechLevelUpIsFinishAutoUpdate();
  await advance(5000);
  expect(asked()).toBe(0);
  await advance(2000);
  expect([asked(), model.getCmdTech(300_007)]).toEqual([1, { refId: 300_007, level: 5, levelUpTime: 0 }]);
  model.checkTechLevelUpIsFinishAutoUpdate();
  await advance(2000);
  expect(asked()).toBe(1);
});

it('knows what components can do', async () => {
  useTables({
    RefSoldierCompoment: [
      { id: 801, type: 1, soldierType: 1, level: 1, sort: 1 },
      { id: 802, type: 1, soldierType: 1, level: 2, sort: 1, need: [{ number: 3 }] },
      { id: 810, type: 2, soldierType: -1, level: 1, sort: 5 },
      { id: 820, type: 1, soldierType: 2, level: 1, sort: 9 },
    ],
    RefItemCompose: [{ id: 801, composeRefId: 802 }],
    RefSoldierCompomentSite: [
      { site: 11, type: 1 },
      { site: 12, type: 1 },
      { site: 21, type: 2 },
    ],
  });
  const have = async (counts: Record<number, number>): Promise<void> => {
    for (const [refId, number] of Object.entries(counts))
      game.player.put('CmdSoldierCompoment', { refId: Number(refId), number }, refId);
    await advance(50);
  };
  await have({ 801: 1, 810: 1, 820: 1 });
  expect(model.getCmdSoldierCompomentList(1).map(({ refId }) => refId)).toEqual([810, 801]);
  // One more is mounted
  expect(model.checkCanLvup(801)).toBe(false);
  await have({ 801: 2 });
  expect([801, 802].map((id) => model.checkCanLvup(id))).toEqual([true, false]);

  for (const [id, refId] of [
    [11, 801],
    [12, 0],
    [21, 0],
  ] as const)
    game.player.put('CmdSoldierCompomentSite', { id, refId }, id);
  await advance(50);
  const sites = [11, 12, 21];
  expect(sites.map((site) => model.checkCanSet(site, 1))).toEqual([false, false, true]);
  expect(model.checkCanChange(801)).toBe(false);
  await have({ 802: 1 });
  expect(model.checkCanChange(801)).toBe(true);
});
