import path from 'node:path';
import { BELOW_PAGES, buildScript } from '../../tools/build/scripts';
import { root } from '../../tools/paths';
import type * as Traces from '../kit/traces';

declare global {
  const TRACES: typeof Traces;
}

/** Builds the script by which a page with engine and kit counts what its views leave behind. */
export async function tracesScript(): Promise<string> {
  const file = path.join(root, 'build/tests/traces.js');
  await buildScript({ input: 'tests/kit/traces.ts', global: 'TRACES', reads: BELOW_PAGES }, file, true);
  return file;
}
