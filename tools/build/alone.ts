import { mkdir, rm, stat, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { Worker } from 'node:worker_threads';
import { root } from '../paths';

const LOCK = path.join(root, 'build/lock');
const LOOK = 100;
/** Looks at an unchanged lock after which its holder is gone. Time would also pass while the machine sleeps. */
const SILENCE = 30;

/** Renews the time of the lock on a thread of its own: a build keeps the first one busy for up to 20 seconds. */
const SIGNS = `setInterval(() => {
  try {
    require('node:fs').utimesSync(${JSON.stringify(LOCK)}, new Date(), new Date());
  } catch {
    // Somebody has deleted the build, which ends without a lock
  }
}, 500)`;

/** Builds of several processes take turns: an older one would write over a newer one. */
export async function alone<T>(work: () => Promise<T>): Promise<T> {
  await mkdir(path.dirname(LOCK), { recursive: true });
  let sign: number | undefined;
  let silent = 0;
  for (let looks = 0; !(await takeLock()); looks++) {
    if (looks === 10) console.log('Waiting for another build ...');
    const file = await stat(LOCK).catch(() => undefined);
    silent = file?.mtimeMs === sign ? silent + 1 : 0;
    sign = file?.mtimeMs;
    if (silent === SILENCE) await rm(LOCK, { force: true });
    await sleep(LOOK);
  }
  const signs = new Worker(SIGNS, { eval: true });
  try {
    return await work();
  } finally {
    await signs.terminate();
    await rm(LOCK, { force: true });
  }
}

async function takeLock(): Promise<boolean> {
  try {
    await writeFile(LOCK, '', { flag: 'wx' });
    return true;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
    return false;
  }
}
