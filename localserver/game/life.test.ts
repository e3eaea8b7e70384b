import { expect, it } from 'vitest';
import { until } from '../../tests/kit';
import { enterGame, settled, sleep } from '../../tests/kit/game';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { FW } from '../../src/framework/FW';
import { NetSocket } from '../../src/framework/net/NetSocket';
import { beat } from './life';

it('has neighbours who talk and make friends, and gives armies their rest', async () => {
  const { server, player } = await enterGame();
  const caches = GameCacheMgr.instance;
  const stamina = (): number => caches.get('CmdPlayer')!.stamina;
  const lines = caches.getValues('CmdChatPublic')!.length;
  beat(server);
  player.put('CmdPlayer', { stamina: 90 });
  sleep(11 * 60_000);
  beat(server);
  await until(() => stamina() === 92);
  sleep(24 * 3600_000);
  beat(server);
  await until(() => stamina() === 100);
  expect(caches.getValues('CmdChatPublic')).toHaveLength(lines + 3);
  expect(caches.getValues('CmdFriendApply')).toMatchObject([{ basePlayer: { name: 'Tomko' } }]);
});

it('tells when the boss of the world comes and goes', async () => {
  const { server } = await enterGame();
  const told: boolean[] = [];
  NetSocket.msgEventProxy.addListener('CmdWorldBossOpenBroMsg', told, ({ isOpen }) => void told.push(isOpen));
  for (let hour = 0; hour < 24; hour++) {
    beat(server);
    await settled();
    sleep(3600_000);
  }
  expect(told.length).toBeGreaterThanOrEqual(4);
  expect(told.every((isOpen, i) => isOpen !== told[i - 1])).toBe(true);
});

it('leads players to their first league once they have its level', async () => {
  const { player, server } = await enterGame();
  const isLed = (): boolean => !!FW.GameUIMgr.getGameUIByClassName('PanelLeagueGuide');
  beat(server);
  await settled();
  expect(isLed()).toBe(false);
  player.put('CmdPlayer', { level: 7 });
  beat(server);
  await until(isLed);
});
