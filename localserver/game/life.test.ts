import { expect, it, onTestFinished, vi } from 'vitest';
import { advance, until } from '../../tests/kit';
import { enterGame, panel, reconnect, settled, sleep } from '../../tests/kit/game';
import { CmdChatSubType, CmdEnumChatRoom, CmdRemindType } from '../../src/netProto/CmdInterface';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { FW } from '../../src/framework/FW';
import { NetSocket } from '../../src/framework/net/NetSocket';
import { PanelActivity } from '../../src/moduleActivity/activity/PanelActivity';
import { EventCenterEventType } from '../../src/script/controller/EventCenter';
import { Game } from '../../src/script/Game';
import { GOLD } from './goods';
import { beat } from './life';
import { sendGoods } from './people/mails';
import { countVideo } from './trade/videos';
import { worldOf } from './world/World';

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
  expect(caches.getValues('CmdChatPublic')).toHaveLength(lines + 1);
  expect(caches.getValues('CmdFriendApply')).toMatchObject([{ basePlayer: { name: 'Tomko' } }]);
});

it('has a badge at once for mail that comes to light when the player returns', async () => {
  const client = await enterGame();
  const { player, server } = client;
  const badge = () => GameCacheMgr.instance.get('CmdRemind', CmdRemindType.mail_system)?.number ?? 0;
  const before = badge();
  vi.spyOn(worldOf(server), 'run').mockImplementation(async () => {
    if (server.received.at(-1) === 'CmdPlayerEnterReqMsg') sendGoods(player.store, [{ refId: GOLD, number: 1 }], '');
  });
  await reconnect(client);
  expect(badge()).toBe(before + 1);
});

it('has nobody say the same twice within an hour, in the world, in a league and to whoever asks', async () => {
  const { server } = await enterGame('veteran');
  const { ChatRoom_UNION: LEAGUE } = CmdEnumChatRoom;
  for (let i = 0; i < 70; i++) {
    if (i % 10 === 0) {
      await Game.AppNetwork.send('CmdChatSendContentReqMsg', {
        cmdEnumChatRoom: LEAGUE,
        cmdChatContent: { content: `Is it ${i} already?`, cmdChatSubType: CmdChatSubType.chatroom_player },
      });
      await advance(3000);
    }
    beat(server);
    await settled();
    sleep(45_000);
  }
  const lines = GameCacheMgr.instance.getValues('CmdChatPublic')!.filter(({ cmdChatItem }) => cmdChatItem.playerId > 0n);
  const words = lines.map(({ cmdChatItem, cmdEnumChatRoom }) => `${cmdEnumChatRoom} ${cmdChatItem.cmdChatContent?.content}`);
  expect([words.length > 60, words.filter((each, i) => words.indexOf(each) !== i)]).toEqual([true, []]);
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

it('tells open screens once that a day begins, and offers anew what it brings', async () => {
  const { player, server } = await enterGame();
  const days = vi.fn();
  Game.addListener(EventCenterEventType.theNextDay, days, days);
  onTestFinished(() => Game.removeCallerListener(days));
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabZhaoMu');
  const hub = await panel(PanelActivity);
  await until(() => hub.getRunningGameTab()?.className === 'TabZhaoMu');
  player.change(() => countVideo(player.store, 'reward_diamond'));
  beat(server);
  await settled();
  expect([days.mock.calls.length, hub.has('TabZhaoMu')]).toEqual([0, true]);
  sleep(12 * 3600_000);
  beat(server);
  await until(() => !hub.has('TabZhaoMu'));
  // The clock comes to it, too
  await advance(15_000);
  expect([days.mock.calls.length, GameCacheMgr.instance.get('CmdAdvert')!.useRewardDiamond]).toEqual([1, 0]);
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
