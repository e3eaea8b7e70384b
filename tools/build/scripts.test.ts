import { mkdtemp, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { root } from '../paths';
import { buildScript } from './scripts';

let folder: string;
beforeAll(async () => void (folder = await mkdtemp(path.join(tmpdir(), 'scripts-'))));
afterAll(() => rm(folder, { recursive: true }));

it('builds a script again when one of its modules has changed, and only then', async () => {
  const [main, part, out] = ['main.ts', 'part.ts', 'out.js'].map((name) => path.join(folder, name)) as [string, string, string];
  const build = (): Promise<void> => buildScript({ input: path.relative(root, main), reads: { 'pixi.js': 'PIXI' } }, out);
  await writeFile(main, `import { Sprite } from 'pixi.js'; import { word } from './part'; console.log(new Sprite(), word);`);
  await writeFile(part, `export const word: string = 'first';`);
  await setTimeout(20);
  await build();
  expect(await readFile(out, 'utf8')).toMatch(/first[^]*PIXI/);

  const { mtimeMs } = await stat(out);
  await build();
  expect((await stat(out)).mtimeMs).toBe(mtimeMs);

  await writeFile(part, `export const word: string = 'second';`);
  await build();
  expect(await readFile(out, 'utf8')).toContain('second');

  await writeFile(main, `import { join } from 'node:path'; console.log(join('a'));`);
  await expect(build()).rejects.toThrow('node:path');
});
