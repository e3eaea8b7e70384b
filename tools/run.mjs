// Runs a TypeScript program of this repository: node tools/run.mjs tools/build/main.ts [arguments]
import path from 'node:path';
import { root } from './prepare.mjs';

const { runnerImport } = await import('vite');

async function load(file) {
  const { module } = await runnerImport(path.join(root, file), { root, configFile: false, logLevel: 'error' });
  return module;
}

// No program has to care for what the build makes of other sources: a fresh clone lacks it, and after a pull it may be old
const { buildModules } = await load('tools/build/modules.ts');
await buildModules();

const [file, ...rest] = process.argv.slice(2);
const program = await load(file);
await program.main(rest);
