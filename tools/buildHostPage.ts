import path from 'node:path';
import { buildScript } from './build/scripts';
import { root } from './paths';

/** Builds the script that lets a page play a host, such as the native shell, and answers its file. No release has it. */
export async function buildHostPage(): Promise<string> {
  const file = path.join(root, 'build/tests/host.js');
  await buildScript({ input: 'localserver/hosts/page.ts', reads: {} }, file);
  return file;
}
