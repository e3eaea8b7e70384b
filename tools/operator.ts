/*
 * Loads the local server's code through Vite and loads it again when `isFresh` no longer accepts
 * the last build. Each new operator receives the former one, and its routes replace the old ones
 * within one lasting object.
 */
import path from 'node:path';
import { runnerImport } from 'vite';
import type * as Operators from '../localserver/routes';
import type { Routes } from '../localserver/web';
import { isFresh } from './build/made';
import type { Made } from './build/made';
import type { Step } from './build/steps';
import { root } from './paths';

type Operator = ReturnType<typeof Operators.newOperator>;

const FILE = path.join(root, 'localserver/routes.ts');

/** The operator's side of `npm start`. Building it anew has its servers go on with changed code. */
export function changingOperator(port: number): { readonly routes: Routes; readonly step: Step } {
  const routes: Routes = { http: {}, sockets: {} };
  let made: (Made & { readonly operator: Operator }) | undefined;
  const run = async (): Promise<void> => {
    if (await isFresh(made)) return;
    // Taken before the import, so that a file saved while it runs is later than `at`.
    const at = Date.now();
    const options = { root, configFile: false, logLevel: 'error' } as const;
    const { module, dependencies } = await runnerImport<typeof Operators>(FILE, options);
    const operator = module.newOperator({ port, former: made?.operator });
    await operator.servers();
    const { http, sockets } = operator;
    // Filled in place, as callers hold this very object. An import or start that fails leaves the
    // former routes and `made` untouched.
    Object.assign(routes, { http, sockets });
    made = { operator, sources: dependencies, at };
  };
  return { routes, step: { name: 'local server', of: ['localserver', 'src', 'data/tables', 'subproto'], run } };
}
