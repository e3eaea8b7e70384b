import { explain } from '../build/faults';
import { buildClient, renewClient } from '../build/main';
import { CLIENT } from '../build/notes';
import { renew } from '../build/steps';

/**
 * Builds for the tests, in a process of its own: it takes memory that they need afterwards. Of parts that are named, it builds
 * what has changed.
 */
export async function main(parts: string[]): Promise<void> {
  await (!parts.length ? buildClient() : parts.includes(CLIENT) ? renewClient() : renew(parts)).catch((error: unknown) => {
    console.error(explain(error));
    process.exitCode = 1;
  });
}
