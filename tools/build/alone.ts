import { mkdir, readFile, rm, stat, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { root } from '../paths';

const LOCK = path.join(root, 'build/lock');
/** Milliseconds that no build takes. Another process has the number of its holder by then. */
const LONGEST = 600_000;
const LOOK = 100;

/** Builds of several processes take turns: an older one would write over a newer one. */
export async function alone<T>(work: () => Promise<T>): Promise<T> {
  await mkdir(path.dirname(LOCK), { recursive: true });
  for (let looks = 0; !(await takeLock()); looks++) {
    if (looks === 10) console.log('Waiting for another build ...');
    await sleep(LOOK);
  }
  try {
    return await work();
  } finally {
    await rm(LOCK, { force: true });
  }
}

async function takeLock(): Promise<boolean> {
  try {
    await writeFile(LOCK, String(process.pid), { flag: 'wx' });
    return true;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
  }
  const [holder, file] = await Promise.all([readFile(LOCK, 'utf8'), stat(LOCK)]).catch(() => []);
  if (file && (!runs(Number(holder)) || Date.now() - file.mtimeMs > LONGEST)) await rm(LOCK, { force: true });
  return false;
}

function runs(id: number): boolean {
  try {
    return process.kill(id, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
