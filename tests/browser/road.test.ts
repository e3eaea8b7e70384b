import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { CHANNEL_PATH } from '../../localserver/documents';
import { newOperator } from '../../localserver/routes';
import type { Operator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { launch } from './browser';
import { newVisitor, SELDOM } from './visitor';
import type { Visitor } from './visitor';

let browser: Browser;
let operator: Operator;
let site: Site;
let visitor: Visitor;
/** The game server takes no connections. */
let isAway: boolean;
/** Errors that belong to what a test does. */
let expected: RegExp | undefined;

beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

beforeEach(async () => {
  operator = newOperator();
  isAway = false;
  expected = undefined;
  const { sockets } = operator;
  const connect = sockets['/server']!;
  sockets['/server'] = (socket) => (isAway ? socket.terminate() : connect(socket));
  site = await serveSite('build/site', { routes: operator });
  visitor = await newVisitor(browser, SELDOM);
});

afterEach(async () => {
  const reports = await (await fetch(`${site.address}reports`)).json();
  const faults = await visitor.allFaults();
  await visitor.page.context().close();
  for (const door of (await operator.servers()).doors.values()) door.close();
  await site.close();
  expect([faults.filter((fault) => !expected?.test(fault)), reports.errors]).toEqual([[], []]);
});

async function register(name: string, success = 'Your account is ready'): Promise<void> {
  await visitor.fillIn(name);
  await visitor.tap('按钮_注册');
  await visitor.see(success);
  // Else somebody would talk to him wherever he goes
  operator.accounts.byName(name)!.playsTutorial = false;
  await visitor.logIn();
}

it.each([
  ['en-US', 'Your account is ready', 'S1 Meadow'],
  ['zh-CN', '注册成功', 'S1 草甸'],
])('takes a new player into the game and out again in %s', async (language, success, server) => {
  await visitor.page.goto(`${site.address}?lang=${language}`);
  await visitor.see('按钮_注册');
  await visitor.picture(`account ${language}`);
  await register('Mira', success);
  await visitor.see(server);
  await visitor.picture(`login ${language}`);
  await visitor.enter();
  await visitor.picture(`game ${language}`);
  await visitor.leave();
  await visitor.logIn();
  await visitor.enter();
  await visitor.tap('头像');
  await visitor.see('Mira');
  expect(operator.accounts.byName('Mira')!.roles).toHaveLength(1);
  const { steps } = await (await fetch(`${site.address}reports`)).json();
  expect(steps.map(({ kingdom }: { kingdom: string }) => kingdom)).toContain('enter_main_scene');
});

it('knows a player who comes again, and asks one who is mistaken for his password', async () => {
  await visitor.page.goto(site.address);
  await register('Mira');
  await visitor.enter();
  await visitor.page.reload();
  await visitor.see('Mira');
  await visitor.write('文本输入_密码', 'silver');
  await visitor.tap('按钮_登录');
  await visitor.see('Wrong name or password');
  await visitor.write('文本输入_密码', 'golden');
  await visitor.logIn();
  await visitor.enter();
  expect(operator.accounts.byName('Mira')!.roles).toHaveLength(1);
});

it('brings a player back whose server was away', async () => {
  await visitor.page.goto(site.address);
  await register('Mira');
  await visitor.enter();
  const [game] = (await operator.servers()).games;
  expected = /重连失败/;
  isAway = true;
  for (const { socket } of game!.sessions) socket.terminate();
  await visitor.see('按钮_确定');
  await visitor.picture('connection lost');
  game!.store.put('CmdPlayer', { gold: '777' });
  isAway = false;
  await visitor.tap('按钮_确定');
  await visitor.gone('按钮_确定');
  await visitor.see('777');
});

it('tells a player once that the server doesn’t answer, and waits for his next tap', async () => {
  await visitor.page.goto(site.address);
  await register('Mira');
  const { misbehaviour, received } = (await operator.servers()).games[0]!;
  misbehaviour.silent = 'CmdPlayerLoginReqMsg';
  await visitor.tap('按钮_进入');
  await visitor.see('No connection. Please check your network and log in again!');
  await visitor.see('按钮_进入');
  await visitor.picture('no answer');
  misbehaviour.silent = undefined;
  await visitor.enter();
  expect(received.filter((name) => name === 'CmdPlayerLoginReqMsg')).toHaveLength(2);
});

it('makes a second role on another server and goes back to the first', async () => {
  await visitor.page.goto(site.address);
  await register('Mira');
  await visitor.enter();
  await visitor.openRoles();
  await visitor.see('New character');
  await visitor.picture('roles');
  await visitor.tap('New character');
  await visitor.see('S1 Meadow');
  await visitor.tap('Area 1-10');
  await visitor.see('S2 Harbour');
  await visitor.picture('servers');
  await visitor.tap('S2 Harbour');
  const { games } = await operator.servers();
  const players = (): number[] => games.slice(0, 2).map(({ sessions }) => sessions.size);
  await expect.poll(players).toEqual([0, 1]);
  await visitor.arrive();
  await visitor.openRoles();
  await visitor.see('S2 Harbour');
  await visitor.tap('S1 Meadow');
  await expect.poll(players).toEqual([1, 0]);
  await visitor.arrive();
  expect(operator.accounts.byName('Mira')!.roles.map(({ serverId }) => serverId)).toEqual([1, 2]);
});

it('waits for documents that are missing at first', async () => {
  expected = /503|parseMergeData data null/;
  const missing = new Map([CHANNEL_PATH, '/versionInfo.json', '/loading/ui/uifileinfoloading.json'].map((path) => [path, 2]));
  await visitor.page.route(
    ({ pathname }) => (missing.get(pathname) ?? 0) > 0,
    (route) => {
      const { pathname } = new URL(route.request().url());
      missing.set(pathname, missing.get(pathname)! - 1);
      return route.fulfill({ status: 503 });
    },
  );
  await visitor.page.goto(site.address);
  await register('Mira');
  await visitor.enter();
  expect([...missing.values()]).toEqual([0, 0, 0]);
});

it('goes on when a file never comes: browsers would have a second request wait for the first', async () => {
  const { misbehaviour } = operator;
  misbehaviour.silent = /\/common\.txt/;
  await visitor.page.goto(site.address);
  await register('Mira');
  expect(misbehaviour.silent).toBeUndefined();
  await visitor.enter();
});

it('offers to load the game anew to a player who needs what a new release has taken away, as often as he declines', async () => {
  expected = /410/;
  await visitor.page.goto(site.address);
  await register('Mira');
  await visitor.enter();
  const bundle = /bundlemodulePrevious/;
  await visitor.page.route(bundle, (route) => route.fulfill({ status: 410 }));
  await visitor.tap('btn_youjian');
  await visitor.see('Load anew');
  await visitor.picture('new release');
  await visitor.tap('按钮_关闭');
  await visitor.gone('Load anew');
  await visitor.see('Load anew');
  await visitor.page.unroute(bundle);
  await visitor.tap('Load anew');
  await visitor.see('按钮_登录');
});
