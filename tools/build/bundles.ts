import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { encodedMap, FlattenMap } from '@jridgewell/trace-mapping';
import type { SectionXInput } from '@jridgewell/trace-mapping';
import { minify, transform } from '@swc/core';
import { BUNDLES } from '../../src/script/controller/bundles';
import { READABLE } from './browsers';
import { together } from './faults';
import { withFolders } from './folders';
import { GLOBALS, LIBRARY_MODULES } from './libraries';
import { isFresh, write } from './made';
import type { Made } from './made';

/** A module as `define(id, needs, factory)`, its needs still named as in the source. */
interface Module extends Made {
  id: string;
  code: string;
  map: string;
}

/** Where the modules lie, by their ids: paths within `src`. */
type Places = ReadonlyMap<string, string>;

/** Layers that are scripts of their own. */
const BELOW = /^(engine|uikit)\//;

const isFeature = (bundle: string): boolean => bundle.startsWith('module');

/** Nobody needs these before he has logged in: they come while the player does so. */
const CITY =
  /^script\/(base\/ecs\/|controller\/(guide\/(clicks\/|commands\/|steps$)|mainCity\/(?!(CtrlMainCity|CityGuide|MergeHint|SoldierRepair)$)))/;

/** Modules that only the tour of all screens loads. */
const TOUR = /\.tour$/;

/**
 * Writes all modules of a folder to `libs/app`, as a script for the framework, one for each feature, one for the city, one
 * for the tour and one for all else.
 */
export async function buildBundles(sources: string, site: string, minified = false): Promise<void> {
  const files = (await readdir(sources, { recursive: true })).map((file) => file.replaceAll(path.sep, '/')).sort();
  const modules = files.filter((file) => /(?<!\.test|\.d)\.ts$/.test(file) && !BELOW.test(file));
  const places = new Map(modules.map((file) => [file.slice(0, -'.ts'.length), path.join(sources, file)]));
  const bundles = new Map<string, string[]>([
    ['framework', []],
    ['main', []],
  ]);
  for (const id of places.keys()) {
    const name = bundleOf(id);
    bundles.set(name, [...(bundles.get(name) ?? []), id]);
  }
  const features = JSON.stringify([...bundles.keys()].filter(isFeature));
  const city = JSON.stringify(bundles.get('city') ?? []);
  const tails: Record<string, string> = {
    main: `globalThis.featureBundles = ${features};\nmyrequireObj.expect(${city});\n`,
    // The main code holds them already
    city: `define("city", ${city}, () => {});\nmyrequire(["city"]);\n`,
  };
  await together(
    [...bundles].map(async ([name, ids]) => {
      const parts = await together(ids.map((id) => transformed(id, places)));
      if (isFeature(name)) checkMain(name, parts);
      const head = name === 'framework' ? LIBRARY_MODULES : '';
      const file = path.join(site, `libs/app/bundle${name === 'main' ? '' : name}.js`);
      const tail = tails[name] ?? '';
      await writeBundle(file, head, parts, `${tail}globalThis.${name}_LibReadyFlag = 1;\n`, minified);
    }),
  );
}

function bundleOf(id: string): string {
  if (TOUR.test(id)) return 'tour';
  return CITY.test(id) ? 'city' : (/^(framework|module[A-Z]\w*)\//.exec(id)?.[1] ?? 'main');
}

/** The game runs the main module of a feature and waits for its flag, however long that takes. */
function checkMain(bundle: string, modules: readonly Module[]): void {
  const main = `${bundle}/${bundle}Main`;
  const code = modules.find(({ id }) => id === main)?.code ?? '';
  const built = (BUNDLES as Record<string, readonly string[]>)[bundle]?.filter((name) =>
    modules.some(({ id }) => id.endsWith(`/${name}`)),
  );
  const lost = built?.filter((name) => !code.includes(`/${name}"`)) ?? [];
  const flag = `${bundle}Main_LibReadyFlag`;
  if (lost.length) throw new Error(`src/${main}.ts must register ${lost.join(', ')}`);
  if (!code.includes(flag)) throw new Error(`src/${main}.ts must set ${flag} once its controllers are registered`);
}

/** By file. */
const known = new Map<string, Module>();

/** Only what has changed is transformed again. */
async function transformed(id: string, places: Places): Promise<Module> {
  const file = places.get(id)!;
  let module = known.get(file);
  if (!module || !(await isFresh(module))) {
    const begun = Date.now();
    const text = await readFile(file, 'utf8');
    // What takes in whole folders changes with them
    const at = text.includes('import.meta.glob') ? 0 : begun;
    const { code, map } = await transform(withFolders(text, id, places.keys()), {
      ...READABLE,
      sourceFileName: `/src/${id}.ts`,
      module: { type: 'amd', moduleId: id, noInterop: true },
    });
    module = { id, code, map: map!, sources: [file], at };
    known.set(file, module);
  }
  return { ...module, code: withFullNeeds(module, places) };
}

/** Names all that a module needs by full ids. Its lines stay where they are, since the map counts them. */
function withFullNeeds({ id, code }: Module, places: Places): string {
  const full = (need: string): string => {
    if (need === 'require' || need === 'exports' || Object.hasOwn(GLOBALS, need)) return need;
    const place = path.posix.join(path.posix.dirname(id), need);
    const found =
      need.startsWith('.') && [place, `${place}/index`].find((each) => places.has(each) || Object.hasOwn(GLOBALS, each));
    if (found) return found;
    throw new Error(`src/${id}.ts imports "${need}", which is neither a module below src nor a library`);
  };
  return code.replace(/(?<=\bdefine\("[^"]+", \[)[^\]]*/, (needs) =>
    needs.replace(/"([^"]+)"/g, (_, need: string) => JSON.stringify(full(need))),
  );
}

/** What the scripts were made of that have been written. */
const written = new Map<string, string>();

async function writeBundle(
  file: string,
  head: string,
  modules: readonly Module[],
  tail: string,
  minified: boolean,
): Promise<void> {
  const state = [minified, tail, ...modules.flatMap(({ code, map }) => [code, map])].join('\n');
  if (written.get(file) === state) return;
  const code = [head, ...modules.map((module) => module.code), tail].join('');
  const map = joinedMap(lines(head), modules);
  // It takes the map of what it gets, which its types don't tell
  const sourceMap = { content: map } as unknown as true;
  const script = minified ? await minify(code, { sourceMap, compress: true, mangle: true }) : { code, map };
  const comment = `\n//# sourceMappingURL=${path.basename(file)}.map\n`;
  await Promise.all([write(file, script.code + comment), write(`${file}.map`, script.map!)]);
  written.set(file, state);
}

function joinedMap(line: number, modules: readonly Module[]): string {
  const sections: SectionXInput[] = [];
  for (const { code, map } of modules) {
    sections.push({ offset: { line, column: 0 }, map });
    line += lines(code);
  }
  return JSON.stringify(encodedMap(new FlattenMap({ version: 3, sections })));
}

const lines = (code: string): number => code.split('\n').length - 1;
