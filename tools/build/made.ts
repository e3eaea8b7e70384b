import { copyFile, mkdir, readFile, stat, utimes, writeFile } from 'node:fs/promises';
import path from 'node:path';

/** Something made of files that this process has read. */
export interface Made {
  sources: readonly string[];
  /** When it began to read them. */
  at: number;
}

/** File systems stamp changes up to a few milliseconds early. */
const COARSE = 10;

/** Whether all that it was made of is still the same. */
export async function isFresh(made: Made | undefined): Promise<boolean> {
  if (!made) return false;
  const changes = await Promise.all(made.sources.map((source) => stat(source).catch(() => undefined)));
  return changes.every((change) => change && change.ctimeMs < made.at - COARSE);
}

/** What hasn't changed keeps its time, so that nobody loads or checks it anew. */
export async function write(file: string, content: string | Buffer): Promise<void> {
  const bytes = typeof content === 'string' ? Buffer.from(content) : content;
  const former = await readFile(file).catch(() => undefined);
  if (former?.equals(bytes)) return;
  await mkdir(path.dirname(file), { recursive: true });
  await writeFile(file, bytes);
}

/** What has the size and time of its source stays. */
export async function copy(source: string, target: string): Promise<void> {
  const [from, to] = await Promise.all([stat(source), stat(target).catch(() => undefined)]);
  if (to?.size === from.size && to.mtime.getTime() === from.mtime.getTime()) return;
  await mkdir(path.dirname(target), { recursive: true });
  await copyFile(source, target);
  await utimes(target, from.atime, from.mtime);
}
