import { expect, it, vi } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame, sleep } from '../../../../tests/kit/game';
import { CmdMailTable } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import { fightsWithBoss, isBossThere } from '../../contests/boss';
import { beat } from '../../life';
import { mailsOf } from '../../people/mails';
import { idleOf } from '../../world/strength';
import { BOSS } from '../../world/things';
import { worldOf } from '../../world/World';

const HOUR = 3_600_000;

it('counts attacks on the boss, ranks the best one, and allows no more than a day has', async () => {
  const { player, server, tips } = await enterGame('veteran');
  const { store } = player;
  const world = worldOf(server);
  void world.run();
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  const boss = world.nearest(world.homeOf(player.role!)!, ({ worldType }) => worldType === BOSS)!;
  const attacks = async (): Promise<number> => (await Game.AppNetwork.send('CmdWorldbossInfoReqMsg', {}))!.playerAttackTimes;
  const attack = async (): Promise<boolean> => {
    const levelOf = (id: number): number => store.get('CmdSoldier', String(id))!.level;
    const strongest = idleOf(store).toSorted((a, b) => levelOf(b) - levelOf(a));
    const tlCmdFormationSite = strongest.slice(0, 3).map((id, i) => ({ site: i + 1, tlSoldierId: [id] }));
    const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite }] };
    const target = { toX: boss.x, toY: boss.y, worldType: BOSS };
    return !!(await Game.AppNetwork.send('CmdMarchReqMsg', {
      cmdFormation,
      isLeagueMass: false,
      waitTime: 0,
      ...target,
    } as never));
  };
  player.put('CmdMarchQueue', { maxQueue: 9 });
  while (isBossThere()) sleep(HOUR);
  expect(await attack()).toBe(false);
  while (!isBossThere()) sleep(HOUR);
  Object.assign(fightsWithBoss(store), { attacks: 2, damage: 0 });
  const before = await attacks();
  const sent: boolean[] = [];
  for (let i = before; i <= 5; i++) {
    player.put('CmdPlayer', { level: 12, stamina: 100 });
    sent.push(await attack());
  }
  expect([before, sent, tips.length]).toEqual([2, [true, true, true, false], 2]);
  // They have a long way
  sleep(900_000);
  await until(() => fightsWithBoss(store).attacks === 5);
  const { damageHP } = (await Game.AppNetwork.send('CmdRankPlayerWBAttackListReqMsg', { num: 100 }))!;
  expect(Number(damageHP)).toBeGreaterThan(0);

  // Far behind the hundred best
  Object.assign(fightsWithBoss(store), { damage: 1 });
  const ranks = (await Game.AppNetwork.send('CmdRankPlayerWBAttackListReqMsg', { num: 100 }))!;
  const own = ranks.tlCmdRankPlayerWorldBossAttackInfo.find(({ id }) => id === player.role!.id);
  expect(own?.ranking).toBeGreaterThan(100);
  beat(server);
  const diamonds = store.get('CmdPlayer')!.diamond;
  sleep(4 * HOUR);
  beat(server);
  beat(server);
  // By his best attack, by his league's place and for five attacks, once
  const presents = mailsOf(store).filter(({ content }) => content.includes('mail_boss'));
  await Game.AppNetwork.send('CmdMailSignReadReqMsg', { cmdMailTable: CmdMailTable.CmdMailTable_system });
  expect([presents.length, store.get('CmdPlayer')!.diamond > diamonds]).toEqual([3, true]);
});
