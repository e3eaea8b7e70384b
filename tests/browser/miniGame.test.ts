import { readFile, writeFile } from 'node:fs/promises';
import type { Worker } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { servePhone } from '../../localserver/hosts/servePhone';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { versionRecord } from '../../localserver/documents';
import { buildEditions } from '../../tools/build/editions';
import { readLanguageFiles } from '../../tools/build/fileMaps';
import { buildScript } from '../../tools/build/scripts';
import { launch } from './browser';
import { look } from './visitor';

const FOLDER = 'build/tests/editions';
const PHONE = 'build/tests/phone.js';

it('starts from the package for WeiXin, where there is no page', async () => {
  const [browser] = await Promise.all([
    launch(),
    buildScript({ input: 'localserver/hosts/phone.ts', reads: {} }, PHONE),
    readLanguageFiles().then((files) =>
      buildEditions('build/site', FOLDER, { 'zh-CN': { names: files['zh-CN']!, record: versionRecord('zh-CN') } }),
    ),
  ]);
  const site = await serveSite('build/site', { routes: newOperator(), first: servePhone(`${FOLDER}/weiXin`, PHONE) });
  onTestFinished(async () => {
    await browser.close();
    await site.close();
  });
  // As an operator does
  const record = JSON.parse(await readFile(`${FOLDER}/weiXin/versionInfo.json`, 'utf8')) as object;
  const own = { urlBasePath: site.address, bgDataUrl: `${site.address}infocenter/static/upgrade/json/desktop-01.json` };
  await writeFile(`${FOLDER}/weiXin/versionInfo.json`, JSON.stringify({ ...record, ...own }));

  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  page.on('console', (message) => console.log(message.text().slice(0, 300)));
  page.on('pageerror', (error) => console.log(error.stack));
  const coming = page.waitForEvent('worker');
  await page.goto(`${site.address}phone.html`);
  const phone: Worker = await coming;
  const see = (words: string): Promise<{ x: number; y: number }> =>
    expect.poll(() => phone.evaluate(look, { words }), { timeout: 20_000 }).toBeTruthy().then(() => phone.evaluate(look, { words }) as never);
  await new Promise((r) => setTimeout(r, 10000));
  await page.screenshot({ path: '/tmp/mini1.png' });
  const spot = await see('按钮_进入');
  await page.mouse.click(spot.x, spot.y, { delay: 50 });
  await new Promise((r) => setTimeout(r, 20000));
  await page.screenshot({ path: '/tmp/mini2.png' });
  await see('UIMainUp');
});
