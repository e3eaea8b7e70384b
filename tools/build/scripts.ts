import { readdir } from 'node:fs/promises';
import path from 'node:path';
import { rolldown } from 'rolldown';
import { root } from '../paths';
import { older, TARGETS } from './browsers';
import { together } from './faults';
import { LIBRARIES } from './libraries';
import { isFresh } from './made';
import type { Made } from './made';
import { PAGES } from './pages';

/** A classic script. It reads what others set from their globals, so that all of it is there once. */
export interface Script {
  /** From the root of the repository. */
  input: string;
  /** Set by the script to what its input exports. */
  global?: string;
  /** Modules of other scripts and their globals. */
  reads: Readonly<Record<string, string>>;
}

const BOOT = 'boot/scripts';

const ENGINE = { 'pixi.js': 'PIXI', 'src/engine/index.ts': 'ENGINE' };

/** What a script reads that is loaded after engine and kit. */
export const BELOW_PAGES = { ...ENGINE, 'src/uikit/index.ts': 'UIKIT' };

/** The module loader lies with the libraries. */
const PLACES: Readonly<Record<string, string>> = { myrequire: 'libs/other/myrequire' };

/** By their places in the site. */
async function scripts(): Promise<Record<string, Script>> {
  const boot = (await readdir(path.join(root, BOOT), { recursive: true }))
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file): [string, Script] => {
      const name = file.slice(0, -'.ts'.length);
      return [PLACES[name] ?? name, { input: `${BOOT}/${file}`, reads: ENGINE }];
    });
  const libraries = Object.entries(LIBRARIES).map(([name, { global }]): [string, Script] => [
    `libs/other/${name}`,
    { input: `boot/libraries/${name}.ts`, global, reads: {} },
  ]);
  const pages = PAGES.map(({ name }): [string, Script] => [name, { input: `boot/${name}.ts`, reads: BELOW_PAGES }]);
  return {
    'libs/engine': { input: 'boot/engine.ts', global: 'ENGINE', reads: {} },
    'libs/uikit': { input: 'src/uikit/index.ts', global: 'UIKIT', reads: ENGINE },
    ...Object.fromEntries([...libraries, ...boot, ...pages]),
  };
}

export async function buildScripts(site: string, minify: boolean): Promise<void> {
  await together(
    Object.entries(await scripts()).map(([name, script]) => buildScript(script, path.join(site, `${name}.js`), minify)),
  );
}

/** By the script's file. */
const built = new Map<string, Made>();

/** Writes a script, unless it has not changed since it was written last. */
export async function buildScript({ input, global, reads }: Script, file: string, minify = false): Promise<void> {
  if (await isFresh(built.get(file))) return;
  const at = Date.now();
  // Modules are known by their files, packages by their names
  const globals = new Map(Object.entries(reads).map(([id, name]) => [id.endsWith('.ts') ? path.join(root, id) : id, name]));
  const bundle = await rolldown({
    input: path.join(root, input),
    external: [...globals.keys()],
    plugins: [older],
    logLevel: 'warn',
    // On a busy machine it would tell how long each script has taken
    checks: { bundlerTimings: false },
  });
  await bundle.write({
    file,
    format: 'iife',
    name: global,
    // On a slow line the boot asks twice, and a second run would bring a second stage
    banner: global && `if (!globalThis.${global}) {`,
    footer: global && '}',
    globals(id) {
      const name = globals.get(id);
      if (!name) throw new Error(`${input} or what it imports asks for "${id}", which no page has`);
      return name;
    },
    codeSplitting: false,
    sourcemap: true,
    minify: minify && { compress: { target: TARGETS }, mangle: true, codegen: true },
  });
  built.set(file, { sources: await bundle.watchFiles, at });
  await bundle.close();
}
