import { readFile, writeFile } from 'node:fs/promises';
import { expect, it, onTestFinished } from 'vitest';
import { servePhone } from '../../localserver/hosts/servePhone';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { versionRecord } from '../../localserver/documents';
import { buildEditions } from '../../tools/build/editions';
import { readLanguageFiles } from '../../tools/build/fileMaps';
import { buildScript } from '../../tools/build/scripts';
import { launch } from './browser';
import './engine';
import { look } from './visitor';

interface Spot {
  readonly x: number;
  readonly y: number;
}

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
  const errors: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  const coming = page.waitForEvent('worker');
  await page.goto(`${site.address}phone.html`);
  const phone = await coming;
  const find = async (words: string, free = false): Promise<Spot> => {
    await expect.poll(() => phone.evaluate(look, { words, free }), { timeout: 60_000, message: words }).toBeTruthy();
    return (await phone.evaluate(look, { words, free })) as Spot;
  };
  const tap = async (words: string): Promise<void> => {
    await find(words, true);
    // What has just come still moves
    await phone.evaluate(() => new Promise((done) => ENGINE.clock.once(500, null, done)));
    const { x, y } = await find(words, true);
    await page.mouse.click(x, y, { delay: 50 });
  };
  await tap('按钮_进入');
  await find('UIMainUp');
  await expect.poll(() => phone.evaluate(look, { words: 'PanelMainWorldChange', gone: true })).toBe(true);
  await page.screenshot({ path: '/tmp/mini1.png' });
  await tap('按钮_点击');
  await new Promise((done) => setTimeout(done, 4000));
  await page.screenshot({ path: '/tmp/mini2.png' });
  await tap('文本_输入');
  await page.evaluate("type('你好')");
  await tap('发送');
  await find('你好');
  await new Promise((done) => setTimeout(done, 1000));
  await page.screenshot({ path: '/tmp/mini3.png' });
  await tap('按钮_返回');
  await tap('钻石');
  await new Promise((done) => setTimeout(done, 5000));
  await page.screenshot({ path: '/tmp/mini4.png' });
  expect(errors).toEqual([]);
});
