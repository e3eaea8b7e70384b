import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { host, loader } from '../../engine';
import { logSink } from '../base/log';
import { FW } from '../FW';
import { neighbours } from '../neighbours';
import { SdkConfig } from '../sdk/SdkConfig';
import { LoadUtil } from './LoadUtil';

let fetches: string[];
const { fetch } = host;

beforeEach(() => {
  fetches = [];
  host.fetch = vi.fn((address) => {
    fetches.push(String(address));
    return Promise.resolve(new Response('{"a":1}'));
  });
});
afterEach(() => {
  host.fetch = fetch;
  loader.drop('x.json');
});

it('fetches an address once for all who ask, and again after its release', async () => {
  // The second call gets the promise of the first from `running`; the later third finds the file
  // loaded and returns at once.
  await Promise.all([LoadUtil.load('x.json'), LoadUtil.load('x.json')]);
  await LoadUtil.load('x.json');
  expect([fetches.length, LoadUtil.getRes('x.json'), LoadUtil.isLoading()]).toEqual([1, { a: 1 }, false]);
  loader.drop('x.json');
  expect(LoadUtil.isLoadedByUrl('x.json')).toBe(false);
  await LoadUtil.load('x.json');
  expect(fetches.length).toBe(2);
});

it('serves those who wait although the address is released meanwhile', async () => {
  const first = LoadUtil.load('x.json');
  // This removes the running entry, so `second` starts a load of its own. When `first` ends, it
  // must leave that newer entry alone.
  LoadUtil.clearRes('x.json');
  const second = LoadUtil.load('x.json');
  await Promise.all([first, second]);
  expect([LoadUtil.isLoadedByUrl('x.json'), LoadUtil.isLoading()]).toEqual([true, false]);
});

it('brings data files into the cache of a mini-game host first, and never fails those who wait', async () => {
  const downloads: string[] = [];
  const download = (address: string): Promise<undefined> => {
    downloads.push(address);
    return downloads.length > 1 ? Promise.resolve(undefined) : Promise.reject(new Error('no network'));
  };
  const write = vi.spyOn(logSink, 'write').mockImplementation(() => {});
  neighbours.fileCache = { holds: () => false, download, removeAll: async () => {} };
  FW.SdkConfig = new SdkConfig();
  await LoadUtil.load('x.json');
  // The failed download ends the load before the loader is asked, hence no fetch and no rejection.
  expect([LoadUtil.isLoadedByUrl('x.json'), fetches.length]).toEqual([false, 0]);
  await LoadUtil.load('x.json');
  await LoadUtil.load('x.json');
  expect([LoadUtil.isLoadedByUrl('x.json'), downloads.length]).toEqual([true, 2]);
  neighbours.fileCache = undefined;
  write.mockRestore();
});
