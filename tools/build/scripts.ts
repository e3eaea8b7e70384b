import path from 'node:path';
import { rolldown } from 'rolldown';
import { listSamples } from '../gallery/samples';
import { root } from '../paths';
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

const ENGINE = { 'pixi.js': 'PIXI', 'src/engine/index.ts': 'ENGINE' };

/** What a script reads that is loaded after engine and kit. */
export const BELOW_PAGES = { ...ENGINE, 'src/uikit/index.ts': 'UIKIT' };

const scripts = (): Record<string, Script> => ({
  engine: { input: 'boot/engine.ts', global: 'ENGINE', reads: {} },
  uikit: { input: 'src/uikit/index.ts', global: 'UIKIT', reads: ENGINE },
  ...Object.fromEntries(PAGES.map(({ name }) => [name, { input: `boot/${name}.ts`, reads: BELOW_PAGES }])),
});

export async function buildScripts(site: string, minify: boolean): Promise<void> {
  await listSamples();
  await Promise.all(
    Object.entries(scripts()).map(([name, script]) => buildScript(script, path.join(site, `${name}.js`), minify)),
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
  const bundle = await rolldown({ input: path.join(root, input), external: [...globals.keys()], logLevel: 'warn' });
  await bundle.write({
    file,
    format: 'iife',
    name: global,
    globals(id) {
      const name = globals.get(id);
      if (!name) throw new Error(`${input} or what it imports asks for "${id}", which no page has`);
      return name;
    },
    codeSplitting: false,
    sourcemap: true,
    minify,
  });
  built.set(file, { sources: await bundle.watchFiles, at });
  await bundle.close();
}
