/*
 * Packs the built site into one folder for each edition, ready for hosts of mini games and quick
 * games. The scripts are read once, turned into modules and shared by all editions; each edition
 * then sorts them into a main package and subpackages, adds its own settings, version record,
 * fonts and descriptions, and writes the result. Packages are maps from places to contents until
 * the end, so the start script can list what they hold and the sizes can be checked without
 * reading anything back. The site has to be complete before this runs.
 */
import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';
import { EDITIONS } from '../../boot/editions';
import type { Edition } from '../../boot/editions';
import type { VersionRecord } from '../../src/framework/sdk/channelDocument';
import { root } from '../paths';
import { together } from './faults';
import { mapScript, named } from './fileMaps';
import type { Names } from './fileMaps';
import { buildScript } from './scripts';
import { unpackedFonts } from './shipped';

/** What an operator's server has for a language: names of files, and the version record that leads there. */
export interface Published {
  /**
   * Gives the map of documents that goes into the package, and the places under which copied files
   * are stored.
   */
  readonly names: Names;
  readonly record: Pick<VersionRecord, 'version_code' | 'version_name'>;
}

type Content = string | Buffer;
/** Files by their places in the folder. */
type Files = Map<string, Content>;

/** Scripts that run before the login, which the main package holds. */
const FIRST =
  /^((appVersionInfo|firstConfig|firstLanguage_[\w-]+|firstLoading|texts_[\w-]+)|libs\/(uikit|app\/bundle(framework)?|other\/(fflate|myrequire|protobuf))|subproto\/(gc)?protoCompiled)\.js$/;
/** Those that come when something needs them, with the names of their subpackages. */
const LATER = /^libs\/(?:app\/bundle(city|module\w+)|other\/(\w+))\.js$/;
/** Two scripts name their language. */
const OTHER_LANGUAGE = { 'en-US': /_zh-CN\.js$/, 'zh-CN': /_en-US\.js$/ };

/** Of the app, and its size in pixels. */
const ICON = path.join(root, 'assets/people/heads/adviser.svg');
const ICON_SIZE = 192;

const RECORD = 'versionInfo.json';
/** A picture that is asked for before the client knows its server, and the texts that licences want to go with the code. */
const COPIED = ['loading/img_first_loading_round.png', 'licences.txt'];

/** Makes the folders that operators upload to hosts of mini games and quick games. */
export async function buildEditions(
  site: string,
  folder: string,
  published: Readonly<Record<string, Published>>,
  minify = false,
): Promise<void> {
  // Files of an earlier build would otherwise stay in the packages.
  await rm(folder, { recursive: true, force: true });
  const shared = path.join(folder, 'shared');
  // `buildScript` writes to a file, so the result goes to a passing folder and is read back from
  // there. Answers the place in the package with the code.
  const build = async (name: string, global: string): Promise<[string, string]> => {
    const file = path.join(shared, `${name}.js`);
    await buildScript({ input: `boot/miniGame/${name}.ts`, global, reads: {} }, file, minify);
    return [name === 'engine' ? 'libs/engine.js' : `${name}.js`, asModule(await readFile(file, 'utf8'))];
  };
  // Both patterns end at `.js`, which keeps source maps out. Scripts that match neither, such as
  // the bundle of the tour, are left out as well.
  const scripts = (await readdir(site, { recursive: true }))
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => FIRST.test(file) || LATER.test(file))
    .sort();
  const read = async (file: string): Promise<[string, string]> => {
    // Modules keep their variables to themselves, so `if (!globalThis.A) var A = 1` becomes `if
    // (!globalThis.A) globalThis.A = 1`.
    const code = asModule(await readFile(path.join(site, file), 'utf8'));
    // Hosts have a `define` of their own
    return [file, file.startsWith('libs/app/') ? `const { define, myrequire } = globalThis.myrequireObj;\n${code}` : code];
  };
  const code = new Map(await together([build('engine', 'ENGINE'), build('begin', 'BEGIN'), ...scripts.map(read)]));
  // Only now has everything in it been read.
  await rm(shared, { recursive: true });
  const copied = await together(
    COPIED.map(async (file): Promise<[string, Buffer]> => [file, await readFile(path.join(site, file))]),
  );
  await together(
    Object.entries<Edition>(EDITIONS).map(([name, edition]) =>
      buildEdition(
        path.join(folder, name),
        edition,
        new Map<string, Content>([...code, ...copied]),
        published[edition.language]!,
        minify,
      ),
    ),
  );
}

/** Scripts are modules there, whose variables nobody else sees. */
const asModule = (script: string): string =>
  script
    .replace(/\n\/\/# sourceMappingURL=\S*\s*$/, '\n')
    .replace(/(if ?\(!globalThis\.(\w+)\)\s*\{?\s*)(?:var|let|const) \2\b/, '$1globalThis.$2');

/**
 * Fills the maps first and writes them last. The order matters: the start script lists what the
 * maps hold at that moment, so scripts of the main package must be added before it.
 */
async function buildEdition(
  folder: string,
  edition: Edition,
  shared: ReadonlyMap<string, Content>,
  { names, record }: Published,
  minified: boolean,
): Promise<void> {
  const main: Files = new Map();
  const others = new Map<string, Files>();
  for (const [file, content] of shared) {
    if (OTHER_LANGUAGE[edition.language].test(file)) continue;
    // What is needed first wins, as `libs/other/fflate.js` matches both patterns. Of the two
    // groups in `LATER` one stays undefined and joins as nothing: `libs/app/bundlecity.js` gives
    // "city", `libs/other/decimal.js` gives "decimal". Files that match neither pattern get an
    // empty name and go to the main package.
    const name = FIRST.test(file) ? '' : (LATER.exec(file) ?? []).slice(1).join('');
    // Scripts keep their places, while other files move to where the language's names point, if
    // they are listed there.
    if (!name) main.set(file.endsWith('.js') ? file : (names[file] ?? file), content);
    else others.set(name, (others.get(name) ?? new Map<string, Content>()).set(file, content));
  }
  // The package has a record of its own
  const documents = Object.entries(names).filter(([file]) => !file.endsWith('.js') && file !== RECORD);
  // Called `versionFileInfo.js` for en-US and `versionFileInfo_zh-CN.js` for zh-CN.
  main.set(named('versionFileInfo.js', edition.language), mapScript(Object.fromEntries(documents)));
  main.set('qudaoConfig.js', 'globalThis.qudaoConfig_LibReadyFlag = 1;\n');
  for (const [file, font] of await unpackedFonts()) main.set(`fonts/${file}`, font);
  const { channel } = edition;
  // The channel is the edition's, whatever the published record says.
  main.set(RECORD, JSON.stringify({ ...record, channel, urlBasePath: '' }, undefined, 2));
  main.set('settings.js', settingsOf(edition));
  // The start script is made before it joins the map, so it doesn't list itself.
  main.set(edition.api === 'qg' ? 'main.js' : 'game.js', startOf(edition, main, others));
  for (const [file, text] of await describe(edition, [...others.keys()], record)) main.set(file, text);
  // Each subpackage starts by loading its scripts. This comes after `startOf`, which would
  // otherwise count these `game.js` files among the scripts to be found in subpackages.
  for (const files of others.values())
    files.set('game.js', [...files.keys()].map((file) => `require('./${path.posix.basename(file)}');\n`).join(''));

  await write(folder, main);
  // Subpackages are flat: `libs/app/bundlecity.js` becomes `city/bundlecity.js`, which fits the
  // `require` calls in its `game.js`.
  for (const [name, files] of others)
    await write(path.join(folder, name), new Map([...files].map(([file, content]) => [path.posix.basename(file), content])));
  // Plain builds may exceed the limits. The files are already written when this throws.
  if (minified) checkSizes(edition, main, others);
}

const settingsOf = ({ alike = [], sdkType }: Edition): string =>
  `// Switches of this edition. A publisher's script belongs here, too: require('./his.js')
module.exports = {
  __sdkType: ${JSON.stringify(sdkType)},${alike.length ? ` // or ${alike.join(', ')}` : ''}
  _mergeBackground_: 1,
};
`;

/** Names all files, so that hosts pack them. */
function startOf(edition: Edition, main: Files, others: ReadonlyMap<string, Files>): string {
  const { api, host, language } = edition;
  // These two are required directly by the start script. The rest are wrapped in functions, so
  // that none runs before it is called for.
  const files = [...main.keys()].filter((file) => file.endsWith('.js') && !['begin.js', 'settings.js'].includes(file));
  // Leads from a script's place in the site to its subpackage, such as `libs/app/bundlecity.js` to
  // `city`.
  const subpackages = [...others].flatMap(([name, scripts]) => [...scripts.keys()].map((file) => [file, name]));
  return `require('./begin.js');
BEGIN.begin({
  edition: ${JSON.stringify({ api, host, language })},
  settings: require('./settings.js'),
  files: {
${files.map((file) => `    '${file}': () => require('./${file}'),\n`).join('')}  },
  subpackages: ${JSON.stringify(Object.fromEntries(subpackages), undefined, 2)},
});
`;
}

/** What hosts want to know of the package. */
async function describe(
  { api, host }: Edition,
  names: readonly string[],
  version: Published['record'],
): Promise<[string, Content][]> {
  const json = (value: object): string => JSON.stringify(value, undefined, 2);
  // Hosts with another API than `qg` read `game.json`; only `weiXin` gets a project file too.
  if (api !== 'qg') {
    const subpackages = names.map((name) => ({ name, root: `${name}/` }));
    const game: [string, string] = ['game.json', json({ deviceOrientation: 'portrait', subpackages })];
    const project = { appid: '', projectname: 'client', compileType: 'game', setting: { es6: false, minified: false } };
    return host === 'weiXin' ? [game, ['project.config.json', json(project)]] : [game];
  }
  const manifest = {
    package: 'com.example.client',
    name: 'Client',
    icon: '/icon.png',
    versionName: version.version_name,
    versionCode: Number(version.version_code),
    minPlatformVersion: 1100,
    type: 'game',
    orientation: 'portrait',
    subpackages: names.map((name) => ({ name, resource: `${name}/` })),
  };
  return [
    ['manifest.json', json(manifest)],
    ['icon.png', await sharp(ICON).resize(ICON_SIZE, ICON_SIZE).png().toBuffer()],
  ];
}

async function write(folder: string, files: Files): Promise<void> {
  for (const [name, content] of files) {
    const file = path.join(folder, name);
    // Names may contain folders, as in `fonts/`, and folders that exist already do no harm.
    await mkdir(path.dirname(file), { recursive: true });
    await writeFile(file, content);
  }
}

/**
 * Counts bytes, not characters: "中" has a length of 1 but takes 3 bytes in UTF-8.
 */
const sizeOf = (files: Files): number => [...files.values()].reduce((sum, content) => sum + Buffer.byteLength(content), 0);

/**
 * Collects all excesses before it throws, so that one build shows them together. A size equal to
 * its limit passes.
 */
function checkSizes({ host, most }: Edition, main: Files, others: ReadonlyMap<string, Files>): void {
  const sizes = new Map([...others].map(([name, files]) => [name, sizeOf(files)]));
  // Starts from the main package: 3 bytes there and subpackages of 2 and 1 make 6.
  const all = [...sizes.values()].reduce((sum, size) => sum + size, sizeOf(main));
  // Without a limit for single subpackages, none is too large.
  const large = [...sizes].filter(([, size]) => size > (most.each ?? Infinity));
  const faults = [
    ...(sizeOf(main) > most.main ? [`the main package has ${sizeOf(main)} bytes, ${most.main} are allowed`] : []),
    ...(all > most.all ? [`all packages have ${all} bytes, ${most.all} are allowed`] : []),
    ...large.map(([name, size]) => `${name} has ${size} bytes, ${most.each} are allowed`),
  ];
  if (faults.length) throw new Error(`The edition for ${host} is too large: ${faults.join('; ')}`);
}
