import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { FirstDownloader } from '../boot/downloader/FirstDownloader';
import { NativeShell } from '../localserver/hosts/nativeShell';
import type { ShellOptions } from '../localserver/hosts/nativeShell';
import { Bar, Caption, clock, FrameClip, stage } from '../src/engine';
import { logSink } from '../src/framework/base/log';
import { boot } from '../src/framework/boot';
import { advance } from './kit';

const MEGABYTE = 1024 * 1024;
const CHECK = { msgType: 'checkDownload' };

let goOn: ReturnType<typeof vi.fn<() => void>>;

beforeEach(() => {
  goOn = vi.fn<() => void>();
  const write = vi.spyOn(logSink, 'write').mockReturnValue();
  // Other tests of this process use theirs again
  const before = new Set(stage.root.children);
  onTestFinished(() => {
    write.mockRestore();
    for (const key of ['nativeRuntime', '_clientMessage_']) Reflect.deleteProperty(boot, key);
    for (const layer of stage.root.children.filter((each) => !before.has(each))) layer.destroy({ children: true });
  });
});

const nobody = async (): Promise<never> => Promise.reject(new Error('Nobody is there yet'));

function startOn(options: ShellOptions): NativeShell {
  const backing = { signIn: nobody, buy: nobody, watchAd: nobody };
  return new NativeShell(backing, { later: (call, time) => clock.unscaledOnce(time, null, call), ...options }).install();
}

const shown = <T>(type: abstract new (...values: never[]) => T): T[] =>
  stage.root.children.filter((layer) => layer instanceof type) as T[];
const lines = (): string[] => shown(Caption).map(({ text }) => text);

it('lets the game start at once without a shell', () => {
  new FirstDownloader().initDownloader(goOn);
  expect(goOn).toHaveBeenCalledTimes(1);
});

it.each(['android', 'ios'] as const)('lets the game start once, when %s lacks nothing', async (os) => {
  const shell = startOn({ os });
  shell.manners.next('push checkDownload', 'twice');
  new FirstDownloader().initDownloader(goOn);
  expect(goOn).not.toHaveBeenCalled();
  await advance(500);
  expect([goOn.mock.calls.length, shell.sent, lines()]).toEqual([1, [CHECK], []]);
});

// Numbers are texts on iOS
it.each(['android', 'ios'] as const)('fetches what is missing on %s, and has the app start anew', async (os) => {
  const restart = vi.fn();
  const shell = startOn({ os, restart, download: 12 * MEGABYTE });
  shell.manners.next('push checkDownload', 'twice');
  new FirstDownloader().initDownloader(goOn);
  await advance(100);
  expect(lines()).toEqual(['Update resource (0.0M/12M)']);
  await advance(5000);
  expect(lines()).toEqual(['Update resource (12.0M/12M)']);
  expect(shown(Bar)[0]!.value).toBe(1);
  expect(shell.sent).toEqual([CHECK, { msgType: 'startDownload' }, { msgType: 'restart' }]);
  expect([restart.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 0]);
});

it.each([
  { done: 5 * MEGABYTE, total: 12 * MEGABYTE, line: 'Update resource (5.0M/12M)', share: 5 / 12 },
  { done: 13 * MEGABYTE, total: 12 * MEGABYTE, line: 'Update resource (12M/12M)', share: 1 },
  { done: 1.29 * MEGABYTE, total: 2.58 * MEGABYTE, line: 'Update resource (1.2M/2.5M)', share: 0.5 },
  { done: 0, total: 0, line: 'Update resource (0.0M/0M)', share: 0 },
])('shows $done of $total bytes', async ({ done, total, line, share }) => {
  const shell = startOn({});
  shell.replies.set('checkDownload', { result: '1' });
  new FirstDownloader().initDownloader(goOn);
  await advance(100);
  expect(lines()).toEqual(['Check update ...']);
  shell.pushDownload('downloaderStart');
  shell.pushDownload('downloaderProgress', { mOverallProgress: done, mOverallTotal: total });
  await advance(100);
  expect(lines()).toEqual([line]);
  expect(shown(Bar)[0]!.value).toBeCloseTo(share);
  expect(shown(FrameClip)[0]!.x).toBe(Math.floor(share * stage.width));
});

it.each([
  { failure: 'downloaderFail', words: ['Update failed. Please check your network and login again.'] },
  { failure: 'wifiFail', words: ['again to update.', 'Please switch to WiFi network and login the game'] },
])('stays with the words of a $failure', async ({ failure, words }) => {
  const shell = startOn({ download: 12 * MEGABYTE });
  new FirstDownloader().initDownloader(goOn);
  await advance(500);
  shell.pushDownload(failure);
  await advance(5000);
  expect(lines()).toEqual(words);
  expect([goOn.mock.calls.length, shell.sent.length]).toEqual([0, 2]);
});
