import { rm } from 'node:fs/promises';
import { editions, release, site } from '../paths';
import { buildEditions } from './editions';
import { explain } from './faults';
import { buildRelease } from './release';
import { STEPS, build } from './steps';

/** Builds the whole client, as it is shipped. Answers what is wrong with it. */
export async function buildClient(): Promise<string[]> {
  const faults = [...(await build(STEPS, true))].map(([{ name }, fault]) => `The ${name} could not be built.\n${fault}`);
  if (!faults.length)
    await buildRelease(site, release)
      .then((published) => buildEditions(site, editions, published, true))
      .catch((error: unknown) => faults.push(explain(error)));
  return faults;
}

export async function main(): Promise<void> {
  // A release holds no files of former builds
  await rm(site, { recursive: true, force: true });
  const faults = await buildClient();
  if (faults.length) {
    console.error(faults.join('\n\n'));
    process.exit(1);
  }
  console.log('The client stands in build/site, ready for a server in build/release, and for mini games in build/editions');
}
