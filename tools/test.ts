import { spawn } from 'node:child_process';
import { readFile, rm } from 'node:fs/promises';
import path from 'node:path';
import { text } from 'node:stream/consumers';
import { browserReady } from './browser';
import { buildClient } from './build/main';
import { root } from './paths';

interface Outcome {
  passed: number;
  failed: number;
  /** What there is to read when something failed. */
  output: string;
}

/** Runs every check, side by side where none needs another, and tells how it went. */
export async function main(): Promise<void> {
  const browser = browserReady();
  browser.catch(() => {}); // The browser tests tell
  const format = check('Format', () => run('oxfmt', '--check'));
  const outcomes = [await check('Build', buildAll)];
  if (!outcomes[0]!.failed)
    outcomes.push(
      // Types and packages come from the build
      ...(await Promise.all([
        check('Types', () => run('tsc')),
        check('Lint', () => run('oxlint', '--type-aware')),
        check('Unit tests', () => vitest('vitest.config.ts')),
        check('Browser tests', () => browser.then(() => vitest('tests/browser/vitest.config.ts'))),
      ])),
    );
  outcomes.push(await format);

  for (const { output } of outcomes) if (output) console.log(`\n${output}`);
  const sum = (key: 'passed' | 'failed'): number => outcomes.reduce((total, outcome) => total + outcome[key], 0);
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
  process.exit(sum('failed') ? 1 : 0);
}

/** Runs one check and prints a line about it. */
async function check(name: string, work: () => Promise<Outcome>): Promise<Outcome> {
  const begun = performance.now();
  const outcome = await work().catch((error: Error) => ({ passed: 0, failed: 1, output: error.message }));
  console.log(`${outcome.failed ? '✗' : '✓'} ${name}, ${((performance.now() - begun) / 1000).toFixed(1)} s`);
  return outcome.failed ? { ...outcome, output: `— ${name}\n${outcome.output}` } : outcome;
}

async function buildAll(): Promise<Outcome> {
  const faults = await buildClient();
  return { passed: faults.length ? 0 : 1, failed: faults.length, output: faults.join('\n\n') };
}

/** A program of the installed packages: passes when it ends with 0, and is only heard when it doesn't. */
async function run(command: string, ...args: string[]): Promise<Outcome> {
  const program = spawn(path.join(root, 'node_modules/.bin', command), args, {
    cwd: root,
    // It writes into a pipe, and wouldn't know
    env: { ...process.env, [process.stdout.isTTY ? 'FORCE_COLOR' : 'NO_COLOR']: '1' },
    shell: process.platform === 'win32',
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const ended = new Promise<number | null>((resolve, reject) => program.once('close', resolve).once('error', reject));
  const [code, ...output] = await Promise.all([ended, text(program.stdout), text(program.stderr)]);
  return code === 0 ? { passed: 1, failed: 0, output: '' } : { passed: 0, failed: 1, output: output.join('') };
}

/** Counts its tests one by one. */
async function vitest(config: string): Promise<Outcome> {
  const report = path.join(root, 'build/tests', `${config.replaceAll('/', '-')}.json`);
  await rm(report, { force: true });
  const reporters = ['--reporter=agent', '--reporter=json', `--outputFile.json=${report}`];
  const outcome = await run('vitest', 'run', '--config', config, '--root', '.', ...reporters);
  const counts = await readFile(report, 'utf8').then(
    (json) => JSON.parse(json) as { numPassedTests: number; numFailedTests: number },
    () => ({ numPassedTests: 0, numFailedTests: 0 }),
  );
  // A file that can't be loaded fails without a failed test
  const failed = Math.max(counts.numFailedTests, outcome.failed);
  return { passed: counts.numPassedTests, failed, output: outcome.output };
}
