/*
 * Tries the two functions of texts.ts on small made-up inputs, then runs both over the real texts
 * and the code in src, so that a Chinese word that the client looks up without having English
 * fails the tests.
 */
import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { expect, it } from 'vitest';
import { root } from '../paths';
import { loadTexts } from './load';
import { readTexts, wordsInCode } from './texts';

it('joins the files of English texts and finds where they disagree', () => {
  const faults: string[] = [];
  // "{0}折" brings no fault: its English fills "{1", a numbered place of its own, instead of "{0".
  // 领取 may stand in two files because they agree.
  const table = readTexts(
    {
      'a.json': { 领取: 'Claim', '第{0}章': 'Chapter {0}', '{0}折': '{1}% off' },
      'b.json': { 领取: 'Claim', 前往: 'Go' },
      'c.json': { 前往: 'Go there', '剩余{time=00:59}': 'Time left', '{0}级': 'Level {0}' },
    },
    (file, text) => faults.push(`${file}: ${text}`),
  );
  expect(table).toMatchObject({ 领取: 'Claim', '第{0}章': 'Chapter {0}' });
  expect(faults).toEqual([
    'c.json: "前往" is "Go there" here, but "Go" in b.json',
    'c.json: The English of "剩余{time=00:59}" lacks {time',
  ]);
});

it('finds the words of code', () => {
  const code = `show(FW.G_W('没有"数据"')); G_W(\n  "第{0}章"); G_W('OK'); G_W(name); log('没有');
    G_W(a(b, '1') ? '甲' : isOpen['x'] ? "乙" : y, '丁'); G_W(NAMES[day], '戊');`;
  // "OK" holds no Chinese, log isn't the lookup, and 丁 and 戊 stand after the comma that ends a
  // first argument.
  expect(wordsInCode(code)).toEqual(['没有"数据"', '第{0}章', '甲', '乙']);
});

it('has English for all words of the client', async () => {
  const english = readTexts(await loadTexts(), () => {});
  const folder = path.join(root, 'src');
  const files = (await readdir(folder, { recursive: true })).filter((file) => /(?<!\.test)\.ts$/.test(file));
  const missing = await Promise.all(
    files.map(async (file) => {
      const words = wordsInCode(await readFile(path.join(folder, file), 'utf8'));
      return words.filter((each) => english[each] === undefined).map((each) => `src/${file}: ${each}`);
    }),
  );
  expect(missing.flat()).toEqual([]);
});
