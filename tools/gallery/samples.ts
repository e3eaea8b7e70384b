import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';

const SAMPLES = path.join(root, 'ui/samples');
const LIST = path.join(root, 'build/generated/samples.ts');

/** Writes the module that brings the samples of all views together. */
export async function listSamples(): Promise<void> {
  const files = (await readdir(SAMPLES)).filter((file) => file.endsWith('.ts') && file !== 'index.ts').sort();
  const lines = [
    `import type { Samples } from '../../ui/samples';`,
    ...files.map((file, i) => `import file${i} from '../../ui/samples/${path.parse(file).name}';`),
    '',
    `export const samples: Samples = { ${files.map((_, i) => `...file${i}`).join(', ')} };`,
    '',
  ];
  const text = lines.join('\n');
  if (text === (await readFile(LIST, 'utf8').catch(() => ''))) return;
  await mkdir(path.dirname(LIST), { recursive: true });
  await writeFile(LIST, text);
}
