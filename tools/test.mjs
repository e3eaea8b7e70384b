// Runs every check, on a fresh clone too: types, lint, format, unit tests, then the built client in a browser.
import { spawnSync } from 'node:child_process';
import { load } from './run.mjs';

const { browserReady } = await load('tools/browser.ts');

const run = (title, command, ...args) => {
  console.log(`\n— ${title}`);
  const { status } = spawnSync('npx', ['--no-install', command, ...args], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
};

await load('tools/build/main.ts').then((build) => build.main());
run('Types', 'tsc');
run('Lint', 'oxlint', '--type-aware');
run('Format', 'oxfmt', '--check');
run('Unit tests', 'vitest', 'run');
browserReady();
run('Browser tests', 'vitest', 'run', '--config', 'tests/browser/vitest.config.ts', '--root', '.');
