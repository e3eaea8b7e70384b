/*
 * Runs WxUtil, QQUtil and HostFileCache against a simulated phone. A test sets what the phone is
 * like and, through manners, how the next answers to a call go wrong; what the phone puts into
 * words ends up in seen, in order. Both utils get the same host API, so differences between their
 * results come from their own code. The engine clock is driven by a timer here, because the limits
 * on waiting count its time.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Manners } from '../../../localserver/hosts/Manners';
import { Phone } from '../../../localserver/hosts/miniGame';
import type { MiniGameCall } from '../../../localserver/hosts/miniGame';
import { qqHost } from '../../../localserver/hosts/qq';
import { clock, host } from '../../engine';
import { logSink } from '../base/log';
import { forgetAll } from '../base/only';
import { boot } from '../boot';
import { EngineUtil } from '../EngineUtil';
import { neighbours } from '../neighbours';
import { FW } from '../FW';
import { QQUtil } from '../utils/QQUtil';
import { WxUtil } from '../utils/WxUtil';
import { HostFileCache } from './HostFileCache';

let phone: Phone;
let manners: Manners<MiniGameCall>;
let seen: string[];

beforeEach(() => {
  forgetAll();
  seen = [];
  manners = new Manners();
  phone = new Phone((words) => seen.push(words));
  // The calls of this file are the same on both
  boot.wx = boot.qq = qqHost(phone, manners).api;
  vi.spyOn(logSink, 'write').mockReturnValue();
  // Each tick moves the clock on by 100, so the 10 000 that awaitUpdate grants a search are over
  // after 100 ticks.
  const frames = setInterval(() => clock.advance(100), 1);
  const { statusBarHeight } = EngineUtil;
  onTestFinished(() => {
    clearInterval(frames);
    EngineUtil.statusBarHeight = statusBarHeight;
    delete boot.wx;
    delete boot.qq;
    vi.restoreAllMocks();
  });
});

// A height of 35 is a notch on QQ but not on WeiXin, and 20 is one on neither. With 0 the answer
// stays undefined rather than false.
it.each([
  { height: 44, onWeiXin: true, onQQ: true },
  { height: 35, onWeiXin: false, onQQ: true },
  { height: 20, onWeiXin: false, onQQ: false },
  { height: 0, onWeiXin: undefined, onQQ: undefined },
])('takes a status bar of $height pixels for a notch: $onWeiXin, on QQ $onQQ', async ({ height, onWeiXin, onQQ }) => {
  phone.system = { statusBarHeight: height };
  await Promise.all([WxUtil.instance.init(), QQUtil.instance.init()]);
  expect([WxUtil.instance.hasNotch, QQUtil.instance.hasNotch]).toEqual([onWeiXin, onQQ]);
});

it('wants to be asked again after a start of which it has told half only', async () => {
  phone.launch = { scene: 3, query: { pt: 'poster' } };
  // Three empty answers make the first init fail. The failure must not be remembered, or the
  // second init couldn't succeed.
  manners.next('getNetworkType', 'empty', 'empty', 'empty');
  expect(await WxUtil.instance.init()).toBe('fail getNetworkType ');
  expect(await WxUtil.instance.init()).toBeUndefined();
  expect(WxUtil.instance.facts).toMatchObject({ scene: 3, pt: 'poster', networkType: 'wifi', nSDKVersion: 2104 });
});

it.each(['getSystemInfo', 'getNetworkType'] as const)('starts although the host has lost a question: %s', async (call) => {
  // Silence is treated otherwise than an empty answer: init ends without a failure text.
  manners.next(call, 'never');
  expect(await WxUtil.instance.init()).toBeUndefined();
});

it('starts without a host that never tells of new versions, and spares players one that comes late', async () => {
  manners.next('checkForUpdate', 'never');
  expect(await WxUtil.instance.checkForUpdate()).toBeUndefined();
  const { isPlaying } = neighbours;
  // Put back by hand, since restoreAllMocks doesn't undo a plain assignment.
  onTestFinished(() => void (neighbours.isPlaying = isPlaying));
  neighbours.isPlaying = () => true;
  phone.update = 'ready';
  await QQUtil.instance.checkForUpdate();
  // QQ's check doesn't wait for the update, so the late news needs some real time to arrive before
  // an empty list proves anything.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(seen).toEqual([]);
});

it.each([
  { update: 'none', stops: undefined, ends: [] },
  { update: 'ready', stops: 'fail, need update', ends: [expect.stringContaining('新版本已经准备好'), 'update'] },
  { update: 'failed', stops: 'fail, onUpdateFailed', ends: [expect.stringContaining('新版本已经上线'), 'exit'] },
] as const)('starts with an update that is $update: $stops', async ({ update, stops, ends }) => {
  phone.update = update;
  expect(await WxUtil.instance.checkForUpdate()).toBe(stops);
  // The outcome is there before the player has dealt with the dialog, so the words have to be
  // waited for.
  await vi.waitFor(() => expect(seen).toEqual(ends));
  seen.length = 0;
  // Here the start goes on meanwhile
  expect(await QQUtil.instance.checkForUpdate()).toBeUndefined();
  await vi.waitFor(() => expect(seen).toEqual(ends));
});

it('tells of a new version also in words that are too long for the buttons of the host', async () => {
  // "Cancel" has six letters, and WeiXin allows four on a button of showModal. Other texts pass
  // unchanged, so the dialog can still be recognised.
  vi.spyOn(FW, 'G_W').mockImplementation((text) => (text === '取消' ? 'Cancel' : text));
  phone.update = 'ready';
  await WxUtil.instance.checkForUpdate();
  await vi.waitFor(() => expect(seen).toEqual([expect.stringContaining('新版本已经准备好'), 'update']));
});

it('keeps files apart that it downloads at once', async () => {
  const names = ['a', 'b', 'c'].map((name) => `https://files.test/${name}`);
  // Each file contains its own address, so two downloads that shared a place on the device would
  // show up as a wrong text.
  Object.assign(phone, { download: async (address: string) => new Response(address) });
  const cache = new HostFileCache(boot.wx!);
  const { fetch } = host;
  onTestFinished(() => void (host.fetch = fetch));
  cache.install();
  await Promise.all(names.map((name) => cache.download(name)));
  expect(await Promise.all(names.map(async (name) => (await host.fetch(name)).text()))).toEqual(names);
});

it('reads downloads from the device, and keeps no page of a proxy', async () => {
  const { fetch } = host;
  onTestFinished(() => void (host.fetch = fetch));
  // Set before the cache is installed, so that addresses it doesn't hold are answered from here.
  host.fetch = async () => new Response('from the network');
  const address = 'https://files.test/a/城.json';
  const read = async (): Promise<string> => (await host.fetch(address)).text();
  let status = 502;
  // The body is the same both times and status is read at each download, so the status alone
  // decides whether the file is kept.
  Object.assign(phone, { download: async () => new Response('{"城":1}', { status }) });
  const cache = new HostFileCache(boot.wx!);
  cache.install();
  expect([await cache.download(address), cache.holds(address), await read()]).toEqual([502, false, 'from the network']);
  status = 200;
  expect([await cache.download(address), cache.holds(address), await read()]).toEqual([undefined, true, '{"城":1}']);
  await cache.removeAll();
  expect([cache.holds(address), await read()]).toEqual([false, 'from the network']);
});
