import { afterAll, beforeAll, expect, it, onTestFinished, vi } from 'vitest';
import { adaptToDevice } from '../boot/version/device';
import { host, loader, readPlatform } from '../src/engine';
import { logSink } from '../src/framework/base/log';
import { FW } from '../src/framework/FW';
import { Http } from '../src/framework/net/Http';
import { SdkConfig } from '../src/framework/sdk/SdkConfig';
import { serveSite } from './site';
import type { Site } from './site';

let site: Site;
beforeAll(async () => {
  site = await serveSite('build/site');
});
afterAll(() => site.close());

/** Reads all documents as the client does, by an address of the server and from a page. */
async function read(origin: string, page = '', path?: string): Promise<SdkConfig> {
  const former = { fetch: host.fetch, basePath: loader.basePath };
  vi.spyOn(logSink, 'write').mockReturnValue();
  for (const name of ['gVersionInfo', 'gVersionUpdateInfo', 'AppVersionInfo', 'channel_name', 'channel_check_name'])
    vi.stubGlobal(name, undefined);
  vi.stubGlobal('_mergeBackground_', 1);
  vi.stubGlobal('tmConfigUrl', { 2: [`${origin}/infocenter/static/upgrade/json/{0}.json`] });
  onTestFinished(() => {
    host.fetch = former.fetch;
    loader.basePath = former.basePath;
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
  host.fetch = (address, options) => fetch(address, { ...options, headers: { Referer: `${origin}/${page}` } });
  loader.basePath = `${origin}/`;
  FW.Http = Http.instance;
  adaptToDevice(readPlatform('Mozilla/5.0 (X11; Linux x86_64)'));
  const config = new SdkConfig();
  await config.initLocalVersionData(path);
  await config.getVersionUpdateInfo();
  expect(await config.loadGameInfo(config.getChannelName())).toBe(true);
  return config;
}

it('tells the client of a server that it can reach by the address which it came by', async () => {
  const { port } = new URL(site.address);
  const config = await read(`http://127.0.0.1:${port}`);
  expect(config.getChannelNameAndType()).toBe('desktop-01 2 en-US');
  expect(config.backgroundData?.serverList?.[0]).toMatchObject({ hosts: { host_default: '127.0.0.1' }, port: Number(port) });
  const { registerUrl, loginUrl, checkUserLoginUrl, payUrl, noticeUrl, iapProduceIdsUrl } = config.gameConfig!;
  const addresses = [registerUrl, loginUrl, checkUserLoginUrl?.replace('$jsonData', '{}'), `${payUrl}/create`];
  addresses.push(`${noticeUrl}login/local/en-US`, `${iapProduceIdsUrl}desktop_0.json`);
  const answers = await Promise.all(addresses.map((address) => fetch(address!, { method: 'POST', body: '' })));
  expect(answers.map(({ status, url }) => [url, status])).toEqual(addresses.map((address) => [address, 200]));
});

it.each([
  { page: '?lang=zh-CN', path: 'versionInfo_zh-CN.json', language: 'zh-CN', isTest: false },
  { page: '?channel=test', path: undefined, language: 'en-US', isTest: true },
  { page: '?antiAddiction=1', path: undefined, language: 'en-US', isTest: false, protects: true },
  {
    page: '?host=weiXin&antiAddiction=1',
    path: undefined,
    language: 'en-US',
    isTest: false,
    protects: true,
    channel: 'weixin-01',
  },
  { page: '', path: 'overseas/versionInfo_zh-CN.json', language: 'zh-CN', isTest: false, channel: 'overseas-01', isOneOf: true },
])(
  'has a record for the page $page',
  async ({ channel = 'desktop-01', isOneOf = false, page, path, language, isTest, protects = false }) => {
    const config = await read(new URL(site.address).origin, page, path);
    expect([config.getLanguage(), config.isTestQuDao(), config.getChannelCode()]).toEqual([language, isTest, channel]);
    expect(config.getLanguageMore()).toBe(isOneOf);
    expect(config.isNeedAntiAddiction()).toBe(protects);
  },
);
