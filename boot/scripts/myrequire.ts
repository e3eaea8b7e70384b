import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';
import type { BootModule, ModuleLoader } from '../../src/framework/boot';

/** Without a prototype, so that a module may have any name. */
const modules = Object.create(null) as ModuleLoader['modules'];

/** What modules of later bundles will export. */
const expected = new Map<string, object>();

const missing: object = new Proxy(
  {},
  {
    get(_, name) {
      throw new Error(`${String(name)} was used before its bundle had come`);
    },
  },
);

const loader: ModuleLoader = {
  modules,

  define(name, deps, callback) {
    // A bundle that was slow may arrive twice; what has run keeps its state
    const held = expected.get(name);
    if (modules[name]?.isready && !held) return;
    if (held) Object.setPrototypeOf(held, Object.prototype);
    expected.delete(name);
    modules[name] = { name, deps, callback, exports: held ?? {}, isready: false };
  },

  expect(ids) {
    for (const name of ids) {
      if (modules[name]) continue;
      const exports = Object.create(missing) as object;
      expected.set(name, exports);
      modules[name] = { name, deps: [], callback() {}, exports, isready: true };
    }
  },

  myrequire(ids) {
    for (const id of ids) {
      const module = find(id);
      if (module) run(module);
    }
  },
};

/** Names that begin elsewhere than at the root are found without their beginning. */
const find = (id: string): BootModule | undefined =>
  modules[id] ?? modules[id.startsWith('./') ? id.slice(2) : id.replace(/(\.\.\/)+/, '')];

function run(module: BootModule): void {
  // Before anything else, so that modules which need each other come to an end
  module.isready = true;
  const needs = module.deps.map((id) => {
    if (id === 'require') return loader.myrequire;
    if (id === 'exports') return module.exports;
    const needed = find(id);
    if (!needed) {
      logSink.write('error', `isready null:${id}`);
      throw new Error(`${module.name} needs ${id}, which no bundle has`);
    }
    if (!needed.isready) run(needed);
    return needed.exports;
  });
  module.callback(...needs);
}

if (!boot.myrequireObj) {
  boot.myrequireObj = loader;
  // Hosts of mini games have one of their own
  boot.define ??= loader.define;
  boot.myrequire = loader.myrequire;
}
