/*
 * Builds the packages of all editions, points them at the local site and plays them in a worker
 * that the phone page starts. Such a worker has no document, so things are found by running `look`
 * inside it, while clicks and typing go through the page around it. `takeUp` joins the two sides
 * and gathers console errors, which each test expects to be none.
 */
import { readFile, writeFile } from 'node:fs/promises';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { EDITIONS } from '../../boot/editions';
import { CHANNEL_PATH, versionRecord } from '../../localserver/documents';
import { servePhone } from '../../localserver/hosts/servePhone';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { buildEditions } from '../../tools/build/editions';
import { readLanguageFiles } from '../../tools/build/fileMaps';
import { buildScript } from '../../tools/build/scripts';
import { launch } from './browser';
import './engine';
import { look } from './visitor';

const FOLDER = 'build/tests/editions';
const PHONE = 'build/tests/phone.js';
const LANGUAGE = 'zh-CN';

let browser: Browser;
let site: Site;

beforeAll(async () => {
  const names = (await readLanguageFiles())[LANGUAGE]!;
  // The server may start before the builds are done, because no page asks for their files until
  // all four have ended.
  [browser, site] = await Promise.all([
    launch(),
    serveSite('build/site', { routes: newOperator(), first: servePhone(FOLDER, PHONE) }),
    buildScript({ input: 'localserver/hosts/phone.ts', reads: {} }, PHONE),
    buildEditions('build/site', FOLDER, { [LANGUAGE]: { names, record: versionRecord(LANGUAGE) } }),
  ]);
  // What operators fill in
  const own = { urlBasePath: site.address, bgDataUrl: new URL(CHANNEL_PATH, site.address).href };
  // The address of the site is known only once it is served, so the files are changed after the
  // build. `own` is spread last and replaces fields of the same name.
  for (const folder of Object.keys(EDITIONS)) {
    const file = `${FOLDER}/${folder}/versionInfo.json`;
    await writeFile(file, JSON.stringify({ ...(JSON.parse(await readFile(file, 'utf8')) as object), ...own }));
  }
});
afterAll(() => Promise.all([browser.close(), site.close()]));

/** Runs the package for a host where there is no page, as on phones. */
async function takeUp(host: string) {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  onTestFinished(() => page.close());
  const errors: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  // The wait is set up before the page opens, or the worker could start unnoticed.
  const coming = page.waitForEvent('worker');
  await page.goto(`${site.address}phone.html?${host}`);
  const phone = await coming;
  // Asks the worker again and again for up to a minute. The poll gives back no value, so one more
  // look fetches the place.
  const find = async (words: string, sought = {}): Promise<{ x: number; y: number }> => {
    const seek = () => phone.evaluate(look, { words, ...sought });
    await expect.poll(seek, { timeout: 60_000, message: `${words}\n${errors.join('\n')}` }).toBeTruthy();
    return (await seek()) as { x: number; y: number };
  };
  return {
    errors,
    find,
    async tap(words: string): Promise<void> {
      await find(words, { free: true });
      // What has just come still moves
      await phone.evaluate(() => new Promise<void>((done) => ENGINE.clock.once(500, null, () => done())));
      // The place from before the wait of 500 may be out of date, so it is sought anew.
      const { x, y } = await find(words, { free: true });
      await page.mouse.click(x, y, { delay: 50 });
    },
    // The string is run as code in the page, and JSON.stringify quotes the words so that they stay
    // one argument.
    type: (words: string) => page.evaluate(`type(${JSON.stringify(words)})`),
  };
}

it('plays from the package for WeiXin: city, chat, and a purchase in the shop, which is a subpackage', async () => {
  const { errors, find, tap, type } = await takeUp('weiXin');
  await tap('按钮_进入');
  await find('UIMainUp');
  await find('PanelMainWorldChange', { gone: true });
  await tap('按钮_点击');
  await tap('文本_输入');
  await type('你好');
  await tap('发送');
  await find('你好');
  await tap('按钮_返回');
  await tap('钻石');
  await tap('￥6');
  await find('120');
  expect(errors).toEqual([]);
});

// This list comes from EDITIONS, so a new edition gets its test by itself; weiXin is left out
// because the test above goes further with it.
it.each(Object.keys(EDITIONS).filter((host) => host !== 'weiXin'))('comes to the login from the package for %s', async (host) => {
  const { errors, find } = await takeUp(host);
  await find('按钮_进入');
  expect(errors).toEqual([]);
});
