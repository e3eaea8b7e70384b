import '../missing';
import { logSink } from '../../src/framework/base/log';
import { boot, bootValue } from '../../src/framework/boot';
import type { BootGlobals } from '../../src/framework/boot';
import { loadUntilReady } from './poller';
import { timing } from './timing';

/** A file, the global by which it shows that it has run, and the milliseconds after which it is asked for again. */
type Script = readonly [file: string, sign: string, timeout?: number];

const MAIN_FLAG = 'main_LibReadyFlag';
/** For the largest ones: on a slow line a second request would only take its share of it. */
const LARGE = 30_000;

const loads = new Map<string, Promise<void>>();

/**
 * Starts the client in a language. Called by the index script, which is all that the page loads by itself, and which may
 * arrive twice.
 */
export function start(language: 'en-US' | 'zh-CN'): void {
  if (boot.require_main) return;
  const globals: BootGlobals = {
    _app_language_: language,
    _zqfn_version_index_: boot.publishedVersion ?? 'rv_0',
    _loginViewBgPathLocal_: 'loading/img_login_bg_1.jpg',
    _loginViewBgPath_: 'res/public/img_login_bg_1.jpg',
    ...timing,
    check_load_lib_module: loadUntilReady,
    require_main: requireMain,
    gShowStageLog: (text) => text && logSink.write('log', text),
  };
  Object.assign(boot, globals);
  void loadFirstScreen(language);
}

async function loadFirstScreen(language: string): Promise<void> {
  const { editionFolder: edition = '' } = boot;
  timing.setLoadTimeStart('lib_loadFirstLib');
  // On phones each wait for an answer is long, so what needs none of the others comes with them
  await loadAll([
    // These two share no switch
    [`${edition}firstConfig.js`, 'firstConfig_LibReadyFlag'],
    [`${edition}qudaoConfig.js`, 'qudaoConfig_LibReadyFlag'],
    [`${edition}versionFileInfo${language === 'en-US' ? '' : `_${language}`}.js`, 'fnVersionFileInfo'],
    ['libs/engine.js', 'ENGINE', LARGE],
    [`firstLanguage_${language}.js`, 'firstLanguage_LibReadyFlag'],
  ]);
  timing.setLoadTimeEnd('lib_loadFirstLib');

  offerLibraries();
  boot.loadLib_after_firstLoading = () => void loadGame(language);
  const scripts: Script[] = [['appVersionInfo.js', 'AppVersionInfo']];
  if (boot._obb_dowandler_ === 1) scripts.push(['firstDownloader.js', 'FirstDownloader']);
  await loadAll(scripts);
  await load(['firstLoading.js', 'firstLoading_LibReadyFlag']);
}

async function loadGame(language: string): Promise<void> {
  const scripts: Script[] = [
    ['libs/uikit.js', 'UIKIT'],
    ['libs/other/fflate.js', 'fflate'],
  ];
  // Code and views are written in Chinese
  if (language !== 'zh-CN') scripts.push([`texts_${language}.js`, 'texts_LibReadyFlag']);
  const isBare = !hasModules();
  if (isBare) scripts.push(['libs/other/myrequire.js', 'myrequireObj']);
  await loadAll(scripts);
  // They only name their modules, which run when they are needed
  if (isBare)
    await Promise.all([
      load(['libs/app/bundleframework.js', 'framework_LibReadyFlag']),
      load(['libs/app/bundle.js', MAIN_FLAG, LARGE], MAIN_FLAG),
    ]);
  requireMain();
}

/** Publishes how to load what the game needs later, and how to see that it is there. */
function offerLibraries(): void {
  const ciphers: Script[] = boot._crypto_net_ === 1 ? [['libs/other/ciphers.js', 'ciphers']] : [];
  const city: Script[] = hasModules() ? [] : [['libs/app/bundlecity.js', 'city_LibReadyFlag', LARGE]];
  const libraries: Record<string, Script[]> = {
    protobuf: [
      ['libs/other/protobuf.js', 'protobuf'],
      ['libs/other/fflate.js', 'fflate'],
    ],
    gcproto: [...ciphers, ['subproto/gcprotoCompiled.js', 'gcprotobufRoot']],
    subproto: [['subproto/protoCompiled.js', 'protobufRoot']],
    before_enter: [['libs/other/decimal.js', 'Decimal'], ['libs/other/pinyin.js', 'pinyinPro'], ...city],
    zip: [['libs/other/fflate.js', 'fflate']],
    signature: [['libs/other/signature.js', 'signature']],
    digests: [['libs/other/digests.js', 'digests']],
    matter: [['libs/other/matter.js', 'Matter']],
  };
  for (const [name, scripts] of Object.entries(libraries))
    Object.assign(boot, {
      [`load_lib_sub_${name}`]: () => void loadAll(scripts),
      [`is_load_lib_sub_${name}`]: () => scripts.every(hasRun),
    });
}

/** A development host has them already. */
const hasModules = (): boolean => boot._code_module_ === 0 && boot._is_vscode_ === 1;

function requireMain(id = 'Main'): void {
  const flag = `require_main: ${id}`;
  boot.gShowStageLog?.(flag);
  timing.setLoadTimeStart(flag);
  boot.myrequire?.([id]);
  timing.setLoadTimeEnd(flag);
}

const hasRun = ([, sign]: Script): boolean => !!bootValue(sign);

/** Asks for a script until it has run. Whoever wants it too waits for the same load. */
function load(script: Script, flag?: string): Promise<void> {
  const [file, , timeout] = script;
  const running = loads.get(file);
  if (running) return running;
  const address = boot.publishedScripts?.[file] ?? file;
  const load = new Promise<void>((resolve) => {
    const ask = (): void => boot.loadLib?.(address);
    loadUntilReady(ask, () => hasRun(script), resolve, timeout, flag);
  });
  loads.set(file, load);
  return load;
}

const loadAll = (scripts: readonly Script[]): Promise<unknown> => Promise.all(scripts.map((script) => load(script)));
