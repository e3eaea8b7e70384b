/*
 * Checks the test kit itself: `enterGame` must yield a client in the city joined to its server,
 * begin each test equally clean, and bring a prepared role with its level. Tests change rows on
 * the server's side and read the city's texts, or send requests and look at what the server
 * received.
 */
import { expect, it } from 'vitest';
import { storage } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { PanelPlayerServerList } from '../../src/script/controller/server/PanelPlayerServerList';
import { Game } from '../../src/script/Game';
import type { Component } from '../../src/uikit';
import { enterGame, panel } from './game';
import { tap, texts, until } from '.';

const city = (): string[] => texts(FW.GameUIMgr.gcomponent);

it('has client and server of a role at hand', async () => {
  const { player, server, sounds, tips } = await enterGame();
  expect(city()).toEqual(expect.arrayContaining(['Lv. 1', 'VIP 0']));
  player.put('CmdPlayer', { diamond: 7 });
  // The diamonds change on the server's side, so the text follows only once the client has been
  // told.
  await until(() => city().includes('7'));

  void Game.CtrlMgr.CtrlServer.showPanelPlayerServerList();
  const { com } = await panel(PanelPlayerServerList);
  await tap(com.tm('列表_服务器列表').itemAt(0) as Component, '按钮_点击');
  expect([sounds, tips]).toEqual([['fuwuqiliebiaoxuanze'], ['这是你当前的账号']]);

  server.misbehaviour.refuse = { name: 'CmdItemUseReqMsg', content: 'Used up' };
  await Game.AppNetwork.send('CmdItemUseReqMsg', { refId: 5, num: 2 });
  expect(server.lastRequest('CmdItemUseReqMsg')).toMatchObject({ refId: 5, num: 2 });
  expect(tips.at(-1)).toBe('Used up');
});

/**
 * Shared by both runs of the next test: a size of 1 after the second means that they began at the
 * same time.
 */
const times = new Set<number>();

it.each(['one', 'another'])('begins %s test like any other, whatever is left open', async () => {
  const { player } = await enterGame();
  times.add(Date.now());
  expect([times.size, storage.get('hint'), player.store.get('CmdPlayer')?.diamond]).toEqual([1, undefined, undefined]);
  // From here on the run leaves things for the next one to stumble over: a setting, diamonds, an
  // open panel, a toast and a request that nobody waits for.
  storage.set('hint', 'seen');
  player.put('CmdPlayer', { diamond: 7 });
  await Game.CtrlMgr.CtrlServer.showPanelPlayerServerList();
  Game.showTip('Goodbye');
  void Game.AppNetwork.send('CmdSystemSyncTimeReqMsg');
});

it('brings the veteran with what he has', async () => {
  const { server } = await enterGame('veteran');
  expect(city()).toContain('Lv. 39');
  // The role exists already, so no registration comes between login and entering.
  expect(server.received.slice(0, 2)).toEqual(['CmdPlayerLoginReqMsg', 'CmdPlayerEnterReqMsg']);
});
