/** A script that brings a package for all others. */
interface Library {
  /** Set by the script. */
  global: string;
  /** What modules import of it. */
  imports: readonly string[];
}

/** By the names of the scripts, which are made of `boot/libraries`. */
export const LIBRARIES: Readonly<Record<string, Library>> = {
  protobuf: { global: 'protobuf', imports: ['protobufjs/minimal.js'] },
  fflate: { global: 'fflate', imports: ['fflate'] },
  ciphers: { global: 'ciphers', imports: ['@noble/ciphers/aes.js', '@noble/ciphers/utils.js'] },
  decimal: { global: 'Decimal', imports: ['decimal.js'] },
  signature: { global: 'signature', imports: ['@noble/curves/ed25519.js', '@noble/curves/utils.js'] },
  digests: { global: 'digests', imports: ['@noble/hashes/legacy.js', '@noble/hashes/utils.js'] },
  matter: { global: 'Matter', imports: ['matter-js'] },
  pinyin: { global: 'pinyinPro', imports: ['pinyin-pro'] },
};

/** Everything that modules may import beside each other, with the global that holds it. */
export const GLOBALS: Readonly<Record<string, string>> = {
  'pixi.js': 'PIXI',
  engine: 'ENGINE',
  uikit: 'UIKIT',
  ...Object.fromEntries(Object.values(LIBRARIES).flatMap(({ global, imports }) => imports.map((id) => [id, global]))),
};

type Members = Record<string | symbol, unknown>;

declare const define: (id: string, needs: string[], factory: (exports: Members) => void) => void;

/** Runs in the page. Some libraries arrive only later, so each member is taken from its global when it is first used. */
function defineLibraries(globals: Readonly<Record<string, string>>): void {
  for (const [id, global] of Object.entries(globals))
    define(id, ['exports'], (exports) => {
      const get = (_: object, name: string | symbol): unknown =>
        (exports[name] = (globalThis as unknown as Record<string, Members>)[global]![name]);
      Object.setPrototypeOf(exports, new Proxy({}, { get }));
    });
}

/** Registers what modules import beside each other. */
export const LIBRARY_MODULES = `(${defineLibraries.toString()})(${JSON.stringify(GLOBALS)});\n`;
