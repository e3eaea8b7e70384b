import { readdir, readFile } from 'node:fs/promises';
import { SourceMap } from 'node:module';
import path from 'node:path';
import vm from 'node:vm';
import { rolldown } from 'rolldown';
import type { OutputChunk } from 'rolldown';
import type { Package } from '../../ui/language';
import { root } from '../paths';

/** What a file of views exports. */
export interface ViewFile {
  default?: Package;
  /** More packages by their names, where many are made alike. */
  packages?: Record<string, Package>;
  /** Where code knows the package by its id. */
  id?: string;
}

const ENTRY = 'all-views.js';
/** Modules that serve the views and are none. */
const SERVING = /^(language|blocks|samples)\//;

/** Runs all files of views, by their paths. One script of them all starts in a tenth of the time of single modules. */
export async function loadViews(): Promise<Record<string, ViewFile>> {
  const files = (await readdir(path.join(root, 'ui'), { recursive: true }))
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts') && !SERVING.test(file))
    .sort();
  const entry = [
    ...files.map((file, i) => `import * as file${i} from './ui/${file}';`),
    `export default { ${files.map((file, i) => `'ui/${file}': file${i}`).join(', ')} };`,
  ];
  const bundle = await rolldown({
    input: ENTRY,
    cwd: root,
    treeshake: false,
    plugins: [
      {
        name: 'all views',
        resolveId: { filter: { id: /^all-views\.js$/ }, handler: (id) => path.join(root, id) },
        load: { filter: { id: /[\\/]all-views\.js$/ }, handler: () => entry.join('\n') },
      },
    ],
  });
  const { output } = await bundle.generate({ dir: root, format: 'cjs', codeSplitting: false, sourcemap: true });
  await bundle.close();
  return run(output[0]);
}

function run({ code, map }: OutputChunk): Record<string, ViewFile> {
  const module: { exports: { default?: Record<string, ViewFile> } } = { exports: {} };
  try {
    vm.runInThisContext(`(module, exports) => {${code}\n}`, { filename: ENTRY })(module, module.exports);
  } catch (error) {
    const places = [...((error as Error).stack ?? '').matchAll(new RegExp(`${ENTRY}:(\\d+):(\\d+)`, 'g'))].flatMap(
      ([, line, column]) => {
        const found = new SourceMap(map as never).findEntry(Number(line) - 1, Number(column) - 1);
        return 'originalSource' in found ? found : [];
      },
    );
    // What a block was given wrong stands in the view that uses it
    const source = places.find(({ originalSource }) => !/\bui\/(blocks|language)\//.test(originalSource)) ?? places[0];
    const where = source ? `${source.originalSource}:${source.originalLine + 1} ` : '';
    const missing = error instanceof ReferenceError && /^(\S+) is not defined$/.exec(error.message);
    const text = missing ? `"${missing[1]}" is neither defined nor imported here` : String(error);
    throw new Error(`${where}${text}`, { cause: error });
  }
  return module.exports.default ?? module.exports;
}

/** The English texts of all files, by their paths. */
export async function loadTexts(): Promise<Record<string, Record<string, string>>> {
  const folder = path.join(root, 'data/texts');
  const names = (await readdir(folder, { recursive: true })).filter((name) => name.endsWith('.json')).sort();
  const files = await Promise.all(
    names.map(async (name) => {
      const file = `data/texts/${name.replaceAll(path.sep, '/')}`;
      try {
        return [file, JSON.parse(await readFile(path.join(folder, name), 'utf8'))] as const;
      } catch (error) {
        throw new Error(`${file}: ${String(error)}`, { cause: error });
      }
    }),
  );
  return Object.fromEntries(files);
}
