import { readdir, readFile, rm } from 'node:fs/promises';
import path from 'node:path';
import { editions, release, site } from '../paths';
import { buildEditions } from './editions';
import { explain } from './faults';
import { findNewer } from './newer';
import { buildRelease } from './release';
import { STEPS, build } from './steps';

/** Builds the whole client, as it is shipped. Answers what is wrong with it. */
export async function buildClient(): Promise<string[]> {
  const faults = [...(await build(STEPS, true))].map(([{ name }, fault]) => `The ${name} could not be built.\n${fault}`);
  if (!faults.length)
    await buildRelease(site, release)
      .then((published) => buildEditions(site, editions, published, true))
      .then(checkAge)
      .catch((error: unknown) => faults.push(explain(error)));
  return faults;
}

/** What the editions for hosts of mini games have of their own. */
const OWN = ['game.js', 'begin.js', 'libs/engine.js'].map((file) => path.join(editions, 'weiXin', file));

async function checkAge(): Promise<void> {
  const files = (await readdir(site, { recursive: true })).filter((file) => /\.(js|html)$/.test(file));
  const scripts = new Map<string, string>();
  for (const file of [...files.map((name) => path.join(site, name)), ...OWN]) {
    const text = await readFile(file, 'utf8');
    const codes = file.endsWith('.html') ? [...text.matchAll(/<script>(.*?)<\/script>/gs)].map(([, code]) => code) : [text];
    scripts.set(path.relative(path.dirname(site), file), codes.join('\n'));
  }
  const newer = findNewer(scripts);
  if (newer.length) throw new Error(`The oldest browsers in tools/build/browsers.ts don't know this:\n${newer.join('\n')}`);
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
