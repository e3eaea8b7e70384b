/*
 * Drives the queue panel through a mocked connection and a fake clock. Each test puts a place in
 * the queue into the model, opens the panel through wait and moves the time on. What counts
 * afterwards is how often a connection was asked for and closed, whether the panel is still open,
 * and which of the two callbacks ran.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts } from '../../../../tests/kit';
import { open, panel, settled, sleep } from '../../../../tests/kit/game';
import { freshServers, server } from '../../../../tests/kit/servers';
import { FW } from '../../../framework/FW';
import { PanelAwaitQueue } from './PanelAwaitQueue';
import { PanelServerList } from './PanelServerList';

let world: Awaited<ReturnType<typeof freshServers>>;
const callbackEnterGame = vi.fn();
const callback = vi.fn();
beforeEach(async () => {
  world = await freshServers();
  world.model.selectServerId = 3;
  // The mocks live as long as the module, so calls from one test would count in the next.
  for (const each of [callback, callbackEnterGame]) each.mockClear();
});

/**
 * The place must be in the model before the panel opens, because init reads it from there to fill
 * the texts.
 */
async function wait(waitIndex: number, loginNumber: number) {
  world.model.cmdPlayerWait = { waitIndex, loginNumber };
  return open(PanelAwaitQueue, { callbackEnterGame, callback, callbackCaller: world });
}

const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanel(true);
/**
 * Every question begins with a connection attempt, so this counts failed ones too.
 */
const asked = (): number => world.connectServer.mock.calls.length;

// Minutes are the place divided by the logins per minute, rounded up: 120 / 50 = 2.4 gives 3, 100
// / 50 gives just 2. With no logins there is nothing to divide by, and a flat hour is shown.
it.each([
  { waitIndex: 120, loginNumber: 50, time: '3 分钟' },
  { waitIndex: 100, loginNumber: 50, time: '2 分钟' },
  { waitIndex: 120, loginNumber: 0, time: '1 小时' },
])('tells how long the queue is: $time', async ({ waitIndex, loginNumber, time }) => {
  const { com } = await wait(waitIndex, loginNumber);
  expect(texts(com)).toEqual(expect.arrayContaining([String(waitIndex), time]));
});

it('asks once a minute over a connection of its own, until the player is let in', async () => {
  const { com } = await wait(120, 50);
  // The first question is due at 60 seconds: none at 58, one at 61. The next countdown starts with
  // the answer, so the second falls at about 120 seconds, between the checks at 118 and 121.
  await advance(58_000);
  expect(asked()).toBe(0);
  world.send.mockResolvedValueOnce({ cmdPlayerWait: { waitIndex: 70, loginNumber: 50 } });
  await advance(3000);
  expect([asked(), world.closeSocketManual.mock.calls.length, texts(com).includes('70')]).toEqual([1, 1, true]);
  await advance(57_000);
  expect(asked()).toBe(1);
  world.send.mockResolvedValueOnce({ cmdPlayerWait: null });
  await advance(3000);
  expect(callbackEnterGame.mock.contexts).toEqual([world]);
  expect([isOpen(), world.model.cmdPlayerWait]).toEqual([false, undefined]);
  // The entry goes on with the connection
  expect(world.closeSocketManual).toHaveBeenCalledOnce();
});

it.each([
  { case: 'a connection that fails', connects: false, closed: 0 },
  { case: 'a question without an answer', connects: true, closed: 1 },
])('asks again 45 seconds after $case', async ({ connects, closed }) => {
  // The question at 60 seconds fails, so the next is due at about 105: still one at 104, two at
  // 107.
  await wait(120, 50);
  // connectServer resolves with a message when it fails and with nothing when it succeeds. After a
  // failure there is no connection to close.
  if (!connects) world.connectServer.mockResolvedValueOnce('连接失败!');
  await advance(61_000);
  expect([asked(), world.closeSocketManual.mock.calls.length]).toEqual([1, closed]);
  await advance(43_000);
  expect(asked()).toBe(1);
  await advance(3000);
  expect(asked()).toBe(2);
});

it('has lost its place after the app was away', async () => {
  await wait(120, 50);
  // The clock is now 6 seconds past the deadline of 60, beyond the 5 that are tolerated, so the
  // panel leaves without asking.
  sleep(66_000);
  await advance(1100);
  await settled();
  expect([isOpen(), world.model.cmdPlayerWait, asked()]).toEqual([false, undefined, 0]);
});

it('leaves no connection behind when the player closes it in the middle of a question', async () => {
  const queue = await wait(120, 50);
  let answer: ((record: object) => void) | undefined;
  // The answer is held back so that the panel closes while the connection is open.
  world.send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await advance(61_000);
  await queue.closePanel();
  // release has closed the connection already. The late answer finds the panel destroyed, so it
  // neither enters the game nor closes a second time.
  answer!({ cmdPlayerWait: null });
  await advance(100);
  expect([world.closeSocketManual.mock.calls.length, callbackEnterGame.mock.calls.length]).toEqual([1, 0]);
});

it('lets the player choose another server', async () => {
  world.servers = [server(1)];
  const { com } = await wait(120, 50);
  await tap(com, '按钮_选服');
  const list = await panel(PanelServerList);
  expect(FW.GamePanelMgr.getAllRunningGamePanel()).toEqual([list]);
  await tap(list.com.tm('列表_服务器列表').itemAt(0)!);
  // The queue hands its own callback on to the list. A server chosen without a role comes with no
  // player id.
  expect(callback).toHaveBeenCalledWith(1, undefined);
});
