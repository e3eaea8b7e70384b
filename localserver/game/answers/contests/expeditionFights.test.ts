import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { Game } from '../../../../src/script/Game';
import { checkpoints, expeditionOf } from '../../contests/expedition';
import { enemiesAt } from '../../contests/expeditionFights';
import { powerOf } from '../../fights/troops';

it('tells players how strong the enemies are', () => {
  for (const checkpoint of checkpoints) {
    const power = powerOf(enemiesAt(checkpoint));
    expect(Math.abs(checkpoint.enemyPower! / power - 1), `${checkpoint.id}`).toBeLessThan(0.06);
  }
});

it('fights with lent soldiers alone, and for one checkpoint after the other', async () => {
  const { player } = await enterGame('veteran');
  const { store } = player;
  const { attackSoldier } = checkpoints[7]!;
  const fight = (number: number, soldierRefId = attackSoldier[0]!.refId) => {
    const tlCmdFormationSite = [{ site: 1, soldierRefId, number, tlSoldierId: [] }];
    const cmdHeroFormation = { index: 1, tlHeroRefId: [1_200_001, 1_200_002] };
    const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite, cmdHeroFormation }] };
    return Game.AppNetwork.send('CmdExpeditionBattleReqMsg', { cmdFormation } as never);
  };
  expect([await fight(99), await fight(1, 200_015), expeditionOf(store).passed]).toEqual([undefined, undefined, 7]);
  // A single one has no chance
  expect((await fight(1))!.checkpointId).toBeFalsy();
  expect(expeditionOf(store).passed).toBe(7);
});

it('brings the loot of some hours a few times a day, and takes diamonds from the second time on', async () => {
  const { player } = await enterGame('veteran');
  const diamonds = (): number => player.store.get('CmdPlayer')!.diamond;
  const before = diamonds();
  const rush = async (useDiamond: boolean) =>
    (await Game.AppNetwork.send('CmdExpeditionCelebrityFastBattleReqMsg', { useDiamond }))?.fastBattleTimes;
  expect([await rush(false), await rush(false), await rush(true), await rush(true), await rush(true)]).toEqual([
    1,
    undefined,
    2,
    3,
    undefined,
  ]);
  expect(before - diamonds()).toBe(70);
});
