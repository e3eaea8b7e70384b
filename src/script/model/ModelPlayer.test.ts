/*
 * Checks the player's model in an entered game: rows are put on the server's side, a little time
 * passes, and the model is asked what it makes of them. Where a result depends on the game's
 * tables, the test brings small ones of its own, so the expected numbers can be worked out from
 * the rows beside them. The subjects are amounts and costs, experience, a saved setting, the level
 * told to the platform, ornaments and the city's shield.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import type { CmdPlayer } from '../../netProto/messages';
import { Game } from '../Game';
import type { ModelPlayer } from './ModelPlayer';

let game: Player;
let model: ModelPlayer;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelPlayer;
});

/**
 * The wait lets the changed row reach the client; read at once, the model could still answer from
 * the old one.
 */
async function have(row: Partial<CmdPlayer>): Promise<void> {
  game.player.put('CmdPlayer', row);
  await advance(50);
}

it('compares large amounts digit by digit, and names the last thing that is short', async () => {
  await have({ gold: '123456789012345678', oil: '9', level: 3 });
  const isEnough = (gold: string): boolean => model.isPropertyOKByKey(gold, 'gold');
  // The first two differ only in the 18th digit, which a JavaScript number can't hold, so as
  // numbers they would be equal. "99" guards against comparing as text, where it would come after
  // "1234…".
  expect(['123456789012345678', '123456789012345679', '99'].map(isEnough)).toEqual([true, false, true]);
  const costs = [
    { refId: 14, number: 10 },
    { refId: 1, number: 4 },
    { refId: 12, number: 5 },
  ];
  // Oil is 9 of 10 and level 3 of 4, so the full list fails. The last cost alone is met, and no
  // costs at all count as met.
  expect([
    model.isPropertyOKByTlRef(costs),
    model.isPropertyOKByTlRef(costs.slice(2)),
    model.isPropertyOKByTlRef(undefined),
  ]).toEqual([false, true, true]);
  expect(game.tips).toEqual([]);
  model.isPropertyOKByTlRef(costs, true);
  model.isPropertyOKByTlRef(costs.slice(0, 1), true);
  // Oil and level are both short in the full list, but only the level, the later one, is named.
  // The oil shows up once it stands alone.
  expect(game.tips).toEqual(['玩家等级4级解锁', 'Oil不足']);
});

it.each([
  { level: 1, exp: '50', shown: { exp: 50, nextExp: 200, prgValue: 25, isMax: false } },
  // 0.29 has no exact number
  { level: 2, exp: '29', shown: { nextExp: 100, prgValue: 29 } },
  // The next era begins with level 3
  { level: 3, exp: '100', shown: { nextExp: 400, prgValue: 25 } },
  { level: 5, exp: '0', shown: { prgValue: 100, isMax: true } },
])('shows how far $exp experience leads on level $level', async ({ level, exp, shown }) => {
  await have({ level, exp });
  // A level's need stands in the row of the next: level 1 reads 200 from row 2, and 50 of 200
  // gives 25. Level 2 needs 100; 29 of them must not become 28, though 0.29 * 100 is slightly
  // below 29. Level 5 has no next row and shows a full bar.
  useTables({
    RefPlayerLevel: [0, 200, 100, 400, 900].map((step, i) => ({ level: i + 1, exp: step })),
    RefTimeChange: [{ id: 2, needLevel: 3 }],
  });
  expect(model.getPlayerExpInfo()).toMatchObject({ level, ...shown });
});

it('remembers on the server that quick dragging is off', async () => {
  expect(model.getLastIsQuickDragOpen()).toBe(true);
  model.setLastIsQuickDragOpen(false);
  expect(model.getLastIsQuickDragOpen()).toBe(false);
  await advance(500);
  await Game.GameUtil.exitGameToLogin(true);
  expect(Game.ModelMgr.ModelLocalGameCache.getLocalGameCache('lastIsQuickDragOpen')).toBe('0');
  // Asked again after the logout, when the setting must have outlived the session.
  expect(model.getLastIsQuickDragOpen()).toBe(false);
});

it('tells the platform the highest level of the account when it rises', async () => {
  // Replaced by a stub, so the calls are only recorded.
  const told = vi.spyOn(Game.AppSdk, 'sendCloudStorge').mockReturnValue();
  const reach = async (level: number): Promise<void> => {
    await have({ level });
    model.checkLevelData();
  };
  const { ModelServer } = Game.ModelMgr;
  const logIn = (...levels: number[]): void => {
    ModelServer.tlCmdUserPlayer = levels.map((level) => ({ level })) as unknown as typeof ModelServer.tlCmdUserPlayer;
    model.setLevelCloudStorage(true);
  };
  logIn(12, 30);
  for (const level of [13, 31]) await reach(level);
  logIn(13, 31);
  // Logging in with 12 and 30 tells 30. Level 13 stays below that and is passed over, 31 is told.
  // The second login tells 31 again, although nothing has risen.
  expect(told.mock.calls).toEqual([30, 31, 31].map((level) => [{ level }]));
});

it('finds ornaments that are in use, and the next look of a family', async () => {
  useTables({
    RefOrnamentType: [
      { key: 'baseSkin', type: 1 },
      { key: 'headPhoto', type: 8 },
    ],
    RefOrnament: [
      { id: 10, type: 1, key: 'tower' },
      { id: 11, type: 1, subType: 2 },
      { id: 12, type: 1, belonesId: 12 },
      { id: 80, type: 8 },
    ],
    RefOrnament2: [
      { id: 21, belonesId: 12, defaultType: 1 },
      { id: 22, belonesId: 12 },
    ],
    RefOrnament_hero: [{ id: 90 }],
  });
  // What he has worn from the start
  game.player.put('CmdOrnament', { isUsed: false }, 1_030_001);
  const owned = { type: 1, isUsed: true, Priority: 2 };
  game.player.put('CmdOrnament', { ...owned, refId: 10 }, 10);
  game.player.put('CmdOrnament', { ...owned, refId: 12, Priority: 1, isUsed: false }, 12);
  await advance(50);
  // 12 has the smaller Priority but isn't in use, so 10 is answered.
  expect([model.getCmdOrnamentUseByTypeKey('baseSkin')?.refId, model.getIsUsingOrnamentCityCard()]).toEqual([10, false]);
  game.player.put('CmdOrnament', { ...owned, refId: 11, Priority: 1 }, 11);
  await advance(50);
  // Now 10 and 11 are both in use, and 11 with Priority 1 goes before 10 with 2. The next check
  // shows that 10 still counts as used.
  expect([model.getCmdOrnamentUseByTypeKey('baseSkin')?.refId, model.getIsUsingOrnamentCityCard()]).toEqual([11, true]);
  expect(model.isUsingOrnamentByKey('tower')).toBe(true);
  // 12 stands for its family's default look, 21, so both lead on to 22. From 22 it goes back to
  // 21, not to 12. 10 has no family.
  expect([12, 21, 22, 10].map((id) => model.getRefOrnamentCityLookSwitchNext(id)?.id)).toEqual([22, 22, 21, undefined]);
  // What a look lacks it has from its family
  expect(model.getRefOrnamentCityLookSwitchNext(21)).toMatchObject({ id: 22, type: 1 });
  const listed = ['baseSkin', 'headPhoto'].map((key) => model.refOrnamentMap.get(key)!.map(({ id }) => id));
  // 11 is of type 1 as well but has a `subType`, and is left out. 90 comes from the heroes' table
  // and is listed under `headPhoto` without a type of its own.
  expect(listed).toEqual([
    [10, 12],
    [80, 90],
  ]);
});

it('knows whether the shield of the city is still up', async () => {
  useTables({ RefBuffSubType: [{ key: 'base_barrier', type: 3, subType: 7 }] });
  const now = Game.ModelMgr.ModelTime.serverTime!;
  const barrier = async (seconds: number): Promise<boolean> => {
    // The key joins `type` and `subType` of the table's row, 3 and 7.
    game.player.put('CmdBuff', { buffKey: '3_7', endTime: now + seconds }, '3_7');
    await advance(50);
    return model.checkMyHaveBarrier();
  };
  // The elements are evaluated in turn, so the first check runs before there is any buff. An end
  // at `now` has been reached when the model is asked.
  expect([model.checkMyHaveBarrier(), await barrier(60), await barrier(0)]).toEqual([false, true, false]);
});
