import { spawn } from 'node:child_process';
import { text } from 'node:stream/consumers';
import { browserReady } from '../browser';
import { root } from '../paths';
import { Board } from './Board';
import type { Progress } from './reporter';

interface Outcome {
  passed: number;
  failed: number;
  /** What there is to read when something failed. */
  output: string;
}

const board = new Board();

/**
 * Runs every check, quick ones first, and tells how it goes. Side by side they would end no earlier, and take more memory than
 * many a machine has. "quick" leaves those in the browser out, and "tutorial" plays only that, under all kinds of trouble.
 */
export async function main([kind]: string[]): Promise<void> {
  const isQuick = kind === 'quick';
  if (!isQuick)
    await browserReady().catch(({ message }: Error) => {
      console.error(message);
      process.exit(1);
    });
  if (kind === 'tutorial') {
    const built = await check('Build', build);
    return finish([built.failed ? built : await check('Tutorial', (name) => vitest(name, 'tests/tutorial/vitest.config.ts'))]);
  }
  const format = await check('Format', () => run(['node_modules/oxfmt/bin/oxfmt', '--check']));
  const outcomes = [format, await check('Build', build)];
  // All others need what the build makes
  if (!outcomes[1]!.failed)
    outcomes.push(
      await check('Types', () => run(['node_modules/typescript/bin/tsc'])),
      await check('Lint', () => run(['node_modules/oxlint/bin/oxlint', '--type-aware'])),
      await check('Unit tests', (name) => vitest(name, 'vitest.config.ts')),
      ...(isQuick ? [] : [await check('Browser tests', (name) => vitest(name, 'tests/browser/vitest.config.ts'))]),
    );
  finish(outcomes);
}

/** Ends with 1 if anything has failed. */
function finish(outcomes: readonly Outcome[]): never {
  board.close();
  const sum = (key: 'passed' | 'failed'): number => outcomes.reduce((total, outcome) => total + outcome[key], 0);
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
  process.exit(sum('failed') ? 1 : 0);
}

/** Runs one check and prints a line about it, and at once what there is to read when it has failed. */
async function check(name: string, work: (name: string) => Promise<Outcome>): Promise<Outcome> {
  const begun = performance.now();
  board.start(name);
  const outcome = await work(name).catch((error: Error) => ({ passed: 0, failed: 1, output: error.message }));
  board.end(name);
  board.print(`${outcome.failed ? '✗' : '✓'} ${name}, ${((performance.now() - begun) / 1000).toFixed(1)} s`);
  if (outcome.failed) board.print(`${outcome.output.trim()}\n`);
  return outcome;
}

/** A program of the installed packages: passes when it ends with 0, and is only heard when it doesn't. */
async function run(args: readonly string[], hear?: (progress: Progress) => void): Promise<Outcome> {
  const program = spawn(process.execPath, args, {
    cwd: root,
    // It writes into a pipe, and wouldn't know
    env: { ...process.env, [process.stdout.isTTY ? 'FORCE_COLOR' : 'NO_COLOR']: '1' },
    stdio: ['ignore', 'pipe', 'pipe', ...(hear ? (['ipc'] as const) : [])],
  });
  if (hear) program.on('message', (progress) => hear(progress as Progress));
  const ended = new Promise<number | null>((resolve, reject) => program.once('close', resolve).once('error', reject));
  const [code, ...output] = await Promise.all([ended, text(program.stdout!), text(program.stderr!)]);
  return code === 0 ? { passed: 1, failed: 0, output: '' } : { passed: 0, failed: 1, output: output.join('') };
}

const build = (): Promise<Outcome> => run(['tools/run.mjs', 'tools/test/build.ts']);

/** Counts its tests one by one. */
async function vitest(name: string, config: string): Promise<Outcome> {
  const counts = { passed: 0, failed: 0 };
  const hear = ({ failed, failures, files, filesDone, passed }: Progress): void => {
    Object.assign(counts, { passed, failed });
    board.reach(name, `${filesDone} of ${files} files, ${passed} tests`);
    for (const failure of failures) board.print(`✗ ${failure}`);
  };
  const reporters = ['--reporter=minimal', '--reporter=./tools/test/reporter.ts'];
  const args = ['node_modules/vitest/vitest.mjs', 'run', '--config', config, '--root', '.', ...reporters];
  const outcome = await run(args, hear);
  // A file that can't be loaded fails without a failed test
  return { ...outcome, passed: counts.passed, failed: Math.max(counts.failed, outcome.failed) };
}
