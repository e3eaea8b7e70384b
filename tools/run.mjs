// Runs a TypeScript program of this repository: node tools/run.mjs tools/build/main.ts [arguments]
import path from 'node:path';
import { root } from './prepare.mjs';

const { runnerImport } = await import('vite');

const [file, ...rest] = process.argv.slice(2);
const { module: program } = await runnerImport(path.join(root, file), { root, configFile: false, logLevel: 'error' });
await program.main(rest);
