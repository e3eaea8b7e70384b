import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { worldPoint } from '../../../tests/kit/world';
import { WorldItem } from '../controller/worldCommon/WorldItem';
import { Game } from '../Game';
import { ModelJungleAttackLevel } from './ModelJungleAttackLevel';

it('follows the siege of the capital, which there is none of during a war between servers', async () => {
  const { server, player } = await enterGame();
  const { ModelCapital: model, ModelFunctionLimit } = Game.ModelMgr;
  vi.spyOn(ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  server.answers.CmdActivityCapitalInfoReqMsg = () => ({ startTime: 0 });
  expect(model.getActivityOpenHaveTime()).toBe(0);
  await advance(1200);
  expect(model.getActivityOpenHaveTime()).toBe(-1);
  const tell = async (status: number): Promise<number> => {
    player.push('CmdCapitalStatusBroMsg', { status });
    await advance(50);
    return model.getActivityOpenHaveTime();
  };
  expect([await tell(2), await tell(1)]).toEqual([0, -1]);
  const war = vi.spyOn(Game.ModelMgr.ModelCrossService, 'checkIsOpen').mockReturnValue(true);
  expect(await tell(2)).toBe(-1);
  await model.checkActivityOpenShowNoticeDelay();
  expect([await tell(1), server.received.filter((name) => name === 'CmdActivityCapitalInfoReqMsg').length]).toEqual([0, 1]);
  war.mockRestore();
});

it("knows what the player's office allows, and when the next one can be given", async () => {
  const { player } = await enterGame();
  const { ModelCapital: model, ModelTime } = Game.ModelMgr;
  const now = ModelTime.serverTime!;
  expect([model.isOfficerCanDo_buff(), model.isOfficerIsCapital()]).toEqual([false, false]);
  player.put('CmdCapitalOfficerPlayer', { type: 3 });
  await advance(50);
  expect([model.isOfficerCanDo_buff(), model.isOfficerCanDo_giftBag(), model.isOfficerIsCapital()]).toEqual([true, false, false]);
  expect([0, now - 600, now - 4000, now + 60].map((last) => model.getOfficerCdTime(last))).toEqual([0, 3000, 0, 3600]);
});

it('opens the launch towns at their hours, and for as long as the server has said', async () => {
  await enterGame();
  const { ModelFunctionLimit, ModelLaunchTown: model, ModelTime } = Game.ModelMgr;
  vi.spyOn(ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  /** Midnight of a Saturday by the clock of the servers. */
  const saturday = Date.UTC(2030, 4, 17, 16) / 1000;
  const isOpenAt = (hours: number): boolean => {
    ModelTime.serverTime = saturday + hours * 3600;
    return model.checkIsOpen();
  };
  expect([20.5, 21, 44.5].map(isOpenAt)).toEqual([true, false, false]);
  model.setEndTime(saturday + 22 * 3600);
  expect([21, 22].map(isOpenAt)).toEqual([true, false]);
});

it.each([
  { own: 3, range: [1, 3, 7], shown: { 7: 7, 8: 1, 15: 1 } },
  { own: 10, range: [5, 10, 14], shown: { 4: 14, 3: 13, 9: 9, 15: 5, 16: 6, 25: 5 } },
  // Stronger than all of them
  { own: 60, range: [50, 60, 50], shown: { 1: 50, 50: 50 } },
])('shows monsters to a player of level $own as he can fight them', async ({ own, range, shown }) => {
  await enterGame();
  const model = ModelJungleAttackLevel.instance;
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdPlayer').mockReturnValue({ level: own } as never);
  useTables({
    RefJungleConfig: [
      { key: 'attackNpcSubLevel', value: 5 },
      { key: 'attackNpcAddLevel', value: 4 },
    ],
    RefJungleNpc: [{ type: 201, level: 50 }],
  });
  expect(model.getPlayerRange()).toEqual(range);
  const monster = new WorldItem();
  for (const [level, seen] of Object.entries(shown)) {
    monster.setCmdWorldPoint(worldPoint(201, 1, 1, { level: Number(level) }));
    expect(model.getCurJungleLevel(monster)).toBe(seen);
  }
});
