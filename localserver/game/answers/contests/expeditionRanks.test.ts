import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { Game } from '../../../../src/script/Game';

it('puts the furthest expeditions first, and rewards everybody for each milestone once', async () => {
  const { player } = await enterGame('veteran');
  const ask = Game.AppNetwork.send.bind(Game.AppNetwork);
  const { ownCmdRankExpedition: own, tlCmdRankExpedition: rows } = (await ask('CmdRankExpeditionReqMsg', {}))!;
  expect(own).toMatchObject({ name: player.store.get('CmdPlayer')!.name, checkPointId: 7 });
  expect(rows.map(({ checkPointId }) => checkPointId)).toEqual(
    rows.map(({ checkPointId }) => checkPointId).toSorted((a, b) => b - a),
  );
  const [best] = rows;
  const team = (await ask('CmdExpeditionRankPlayerReqMsg', { checkPlayerId: best!.id }))!.cmdExpeditionBattlePlayer;
  expect(team.tlCmdSimpleHeroInfo.length * team.tlCmdExpeditionBattlePlayerFormation.length).toBeGreaterThan(0);

  const { tlCmdExpeditionCelebrity: first } = (await ask('CmdExpeditionCelebrityInfoReqMsg', {}))!;
  const before = player.store.get('CmdPlayer')!.diamond;
  const claim = () => ask('CmdExpeditionCelebrityRewardReqMsg', { checkpointId: 5 });
  expect(first[0]).toMatchObject({ checkpointId: 5, reward: false });
  expect(await claim()).toBeDefined();
  expect(await claim()).toBeUndefined();
  expect(player.store.get('CmdPlayer')!.diamond).toBe(before + 50);
});
