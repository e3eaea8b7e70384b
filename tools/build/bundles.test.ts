/*
 * Runs the bundler on a small tree of sources in a temporary folder and checks what it writes. The
 * first test loads the bundles, plain and minified, into a `node:vm` context that plays the page,
 * and watches when modules run. The second changes the sources between builds, expects an error
 * for each broken state, and ends with a good build that leaves the framework bundle untouched.
 * `put` lays down sources and `build` bundles them, both below the folder that the hooks make and
 * remove for each test.
 */
import { mkdir, mkdtemp, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { buildBundles } from './bundles';
import { buildScript } from './scripts';

let folder: string;
beforeEach(async () => void (folder = await mkdtemp(path.join(tmpdir(), 'bundles-'))));
afterEach(() => rm(folder, { recursive: true }));

/**
 * Keys are paths within `src`. Each file stands for a case: `./words` is found only as
 * `words/index`, the `.test.ts` files import something that would fail the build if they were
 * bundled, and `second.ts` lacks the export that the glob asks for.
 */
const sources: Record<string, string> = {
  'framework/Shape.ts': `
    import { Decimal } from 'decimal.js';
    import { name } from './words';
    export abstract class Shape {
      abstract readonly sides: number;
      describe(): string { return name + new Decimal(this.sides).toString(); }
    }`,
  'framework/words/index.ts': `export const name: string = 'sides: ';`,
  // Before its base class by name, and in another bundle
  'script/Hexagon.ts': `/* A comment of its own */
    import { stage } from '../engine';
    import { Shape } from '../framework/Shape';
    const corners = import.meta.glob<string>(['./corners/**/*.ts', '!./corners/**/*.test.ts'], { eager: true, import: 'corner' });
    const sides = import.meta.glob<string>('./*/side.ts', { eager: true, import: 'side' });
    export class Hexagon extends Shape { readonly sides = 6; readonly width = stage.width; readonly corners = corners; readonly edges = sides; }`,
  'script/corners/first.ts': `export const corner: string = 'north';`,
  'script/edges/side.ts': `export const side = 'left';`,
  'script/edges/more/side.ts': `export const side = 'too deep';`,
  'script/corners/first.test.ts': `import 'vitest';`,
  'script/corners/more/second.ts': `export const other = 2;`,
  'script/Hexagon.test.ts': `import 'vitest';`,
  'script/Hexagon.tour.ts': `import { Hexagon } from './Hexagon'; export const screens = { hexagon: () => new Hexagon() };`,
  'Main.ts': `
    import { Hexagon } from './script/Hexagon';
    Object.assign(globalThis, { hexagon: new Hexagon() });`,
  'moduleWorld/moduleWorldMain.ts': `Object.assign(globalThis, { moduleWorldMain_LibReadyFlag: 1 });`,
  'engine/index.ts': `export const stage = { width: 1 };`,
};

/**
 * Overwrites files of the same name but leaves all others, so each call adds to the tree that
 * earlier calls have built up.
 */
async function put(files: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(files)) {
    await mkdir(path.dirname(path.join(folder, 'src', name)), { recursive: true });
    await writeFile(path.join(folder, 'src', name), text);
  }
}

const build = (minify = false): Promise<void> => buildBundles(path.join(folder, 'src'), folder, minify);
/**
 * The main bundle has no name in its file: `bundle('')` gives `bundle.js`.
 */
const bundle = (name: string): string => path.join(folder, `libs/app/bundle${name}.js`);

it.each([false, true])('makes bundles whose modules run when they are needed (minified: %s)', async (minify) => {
  await put(sources);
  const loader = path.join(folder, 'myrequire.js');
  await Promise.all([build(minify), buildScript({ input: 'boot/scripts/myrequire.ts', reads: {} }, loader)]);

  // The engine is a script of its own, so the page has to bring `ENGINE`. Its width of 640 differs
  // from the 1 in `engine/index.ts`, which shows below where the value came from.
  const page = createContext({ ENGINE: { stage: { width: 640 } }, console }) as Record<string, unknown> & {
    hexagon: { width: number; corners: object; edges: object; describe(): string };
    myrequire(ids: string[]): void;
    myrequireObj: { modules: object };
  };
  // The loader goes first, since the bundles call its `define` as soon as they run.
  for (const file of [loader, bundle('framework'), bundle(''), bundle('moduleWorld')])
    runInContext(await readFile(file, 'utf8'), page);
  expect([page.framework_LibReadyFlag, page.main_LibReadyFlag, page.moduleWorld_LibReadyFlag]).toEqual([1, 1, 1]);
  expect(page).not.toHaveProperty('hexagon');
  expect([...(page.featureBundles as string[])]).toEqual(['moduleWorld']);

  // The array makes the id a single key; as a plain string, its dot would be read as a path.
  expect(page.myrequireObj.modules).not.toHaveProperty(['script/Hexagon.tour']);
  runInContext(await readFile(bundle('tour'), 'utf8'), page);
  expect(page.myrequireObj.modules).toHaveProperty(['script/Hexagon.tour']);

  page.myrequire(['Main']);
  expect(page.hexagon.width).toBe(640);
  expect({ ...page.hexagon.corners }).toEqual({ './corners/first.ts': 'north', './corners/more/second.ts': undefined });
  // `*` stands for exactly one folder, so `edges/more/side.ts` is left out.
  expect({ ...page.hexagon.edges }).toEqual({ './edges/side.ts': 'left' });
  expect(page).not.toHaveProperty('moduleWorldMain_LibReadyFlag');
  page.myrequire(['moduleWorld/moduleWorldMain']);
  expect(page).toHaveProperty('moduleWorldMain_LibReadyFlag', 1);

  // The library arrives after everything that imports it has run
  runInContext('var Decimal = { Decimal: class { constructor(n) { this.n = n; } toString() { return "~" + this.n; } } };', page);
  // "sides: " comes from the words module and "~6" from the class that has just arrived, so the
  // library was looked up on first use and not when `Shape` was defined.
  expect(page.hexagon.describe()).toBe('sides: ~6');
});

it('writes only bundles that have changed, and names what the page would wait for in vain', async () => {
  await put(sources);
  await build();
  const { mtimeMs } = await stat(bundle('framework'));
  // Lets the clock move on, so that a rewritten bundle would show another time.
  await setTimeout(20);
  await put({ 'Main.ts': `import 'node:fs'; import './script/Square'; import './engine/stage';` });
  await expect(build()).rejects.toThrow('src/Main.ts imports "node:fs"');

  // The two faults lie in different bundles, and one build has to report both. `[^]*` also matches
  // the line breaks between them.
  await put({ 'Main.ts': `import './script/Square';`, 'moduleWorld/moduleWorldMain.ts': `import 'ws';` });
  await expect(build()).rejects.toThrow(/"\.\/script\/Square"[^]*"ws"/);
  await put({ 'script/Square.ts': `export const sides = 4;`, 'moduleWorld/moduleWorldMain.ts': '' });
  await expect(build()).rejects.toThrow('src/moduleWorld/moduleWorldMain.ts must set moduleWorldMain_LibReadyFlag');
  // The main module is still empty and sets no flag either, but missing controllers are reported
  // first.
  await put({ 'moduleWorld/controller/CtrlWorld.ts': 'export class CtrlWorld {}' });
  await expect(build()).rejects.toThrow('src/moduleWorld/moduleWorldMain.ts must register CtrlWorld');
  await rm(path.join(folder, 'src/moduleWorld/controller'), { recursive: true });
  // `Hexagon.ts` itself stays as it is. Its glob must still pick up the new file, so modules with
  // a glob can't be kept from an earlier build.
  await put({ 'moduleWorld/moduleWorldMain.ts': sources['moduleWorld/moduleWorldMain.ts']!, 'script/corners/third.ts': '' });
  await build();
  const main = await readFile(bundle(''), 'utf8');
  expect(main).toContain('sides = 4');
  expect(main).toContain('./corners/third.ts');
  expect((await stat(bundle('framework'))).mtimeMs).toBe(mtimeMs);
});
