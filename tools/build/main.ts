import { readdir, readFile, rm } from 'node:fs/promises';
import path from 'node:path';
import { editions, release, site } from '../paths';
import { alone } from './alone';
import { buildEditions } from './editions';
import { explain } from './faults';
import { findNewer } from './newer';
import { CLIENT, forget, isUpToDate, noted } from './notes';
import { buildRelease } from './release';
import { STEPS, run, succeed } from './steps';

/** Its release tells the version that the operator's documents have. */
const SOURCES = [...STEPS.flatMap((step) => step.of), 'localserver/documents.ts'];

/** Builds the whole client, as it is shipped. Fails with all that is wrong with it. */
export const buildClient = (): Promise<void> => alone(buildAll);

/** Unless nothing has changed. */
export const renewClient = (): Promise<void> => alone(async () => ((await isUpToDate(CLIENT)) ? undefined : buildAll()));

async function buildAll(): Promise<void> {
  // The release is removed before it is written anew
  await forget(CLIENT);
  await noted(CLIENT, SOURCES, async () => {
    succeed(await run(STEPS, true));
    await buildEditions(site, editions, await buildRelease(site, release), true);
    await checkAge();
  });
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
  await alone(async () => {
    // A release holds no files of former builds
    await rm(site, { recursive: true, force: true });
    await buildAll();
  }).catch((error: unknown) => {
    console.error(explain(error));
    process.exit(1);
  });
  console.log('The client stands in build/site, ready for a server in build/release, and for mini games in build/editions');
}
