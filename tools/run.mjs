// Runs a TypeScript program of this repository: node tools/run.mjs tools/build/main.ts [arguments]
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { root } from './prepare.mjs';

const { runnerImport } = await import('vite');

/** Loads a module of this repository with all it imports, anew each time. */
export const load = async (name) =>
  (await runnerImport(path.join(root, name), { root, configFile: false, logLevel: 'error' })).module;

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [file, ...rest] = process.argv.slice(2);
  const program = await load(file);
  await program.main(rest);
}
