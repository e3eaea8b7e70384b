import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { mkdir, readFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { root } from '../paths';

/** How an SVG file becomes a picture. */
export interface Drawing {
  /** From the root of the repository. A PNG file is a picture already. */
  file: string;
  /** Pixels to a design pixel. */
  scale: number;
  /** Radius to which the corners are cut, in design pixels. */
  corner?: number;
  /** 1 to 100, for kinds of files that lose colours; without it WebP loses nothing. */
  quality?: number;
}

export type PictureKind = 'png' | 'webp' | 'jpg';

const cache = path.join(root, 'build/cache/pictures');
/** Raised when the worker draws otherwise than before. */
const EDITION = 1;

/** Draws on all cores what the cache lacks, and answers where each picture lies. */
export async function drawn(drawings: readonly Drawing[], kind: PictureKind = 'png'): Promise<string[]> {
  await mkdir(cache, { recursive: true });
  const missing = new Map<string, Drawing>();
  const targets = await Promise.all(
    drawings.map(async (drawing) => {
      const { file, scale, corner, quality } = drawing;
      if (file.endsWith('.png')) return path.join(root, file);
      const digest = createHash('sha256')
        .update(JSON.stringify([EDITION, scale, corner, kind !== 'png' && quality]))
        .update(await readFile(path.join(root, file)))
        .digest('hex')
        .slice(0, 32);
      const target = path.join(cache, `${digest}.${kind}`);
      if (!existsSync(target)) missing.set(target, drawing);
      return target;
    }),
  );
  if (missing.size) await drawAll([...missing]);
  return targets;
}

async function drawAll(todo: [target: string, drawing: Drawing][]): Promise<void> {
  const work = async (): Promise<void> => {
    // Processes and not threads, since the renderer crashes on some shapes and takes its process along
    const worker = fork(path.join(root, 'tools/pictures/draw.mjs'), { stdio: ['ignore', 'ignore', 'ignore', 'ipc'] });
    const crashed = once(worker, 'exit').then(() => ['the renderer crashes on it']);
    try {
      for (let next = todo.pop(); next; next = todo.pop()) {
        const [target, drawing] = next;
        worker.send({ ...drawing, file: path.join(root, drawing.file), target });
        const [fault] = (await Promise.race([once(worker, 'message'), crashed])) as [string | null];
        if (fault) throw new Error(`${drawing.file}: ${fault}`);
      }
    } finally {
      worker.kill();
    }
  };
  await Promise.all(Array.from({ length: Math.min(availableParallelism(), todo.length) }, work));
}
