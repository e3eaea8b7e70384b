import { buildClient } from '../build/main';

/** Builds for the tests, in a process of its own: it takes memory that they need afterwards. */
export async function main(): Promise<void> {
  const faults = await buildClient();
  if (!faults.length) return;
  console.error(faults.join('\n\n'));
  process.exitCode = 1;
}
