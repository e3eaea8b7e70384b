import path from 'node:path';
import { BELOW_PAGES, buildScript } from '../build/scripts';
import { root } from '../paths';

/** Builds the script that leads a page straight to a screen of the tour, and answers its file. No release has it. */
export async function buildShortcut(): Promise<string> {
  const file = path.join(root, 'build/tests/shortcut.js');
  await buildScript({ input: 'tools/tour/shortcut.ts', reads: BELOW_PAGES }, file);
  return file;
}
