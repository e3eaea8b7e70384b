import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { watch } from 'chokidar';
import { LivePages } from '../localserver/live';
import { READY } from '../localserver/ownAccounts';
import { serveSite } from '../localserver/site';
import { STEPS, build } from './build/steps';
import type { Step } from './build/steps';
import { root, site } from './paths';

/** Files of one saving, such as a rename, arrive within this many milliseconds. */
const SAVING = 20;

/** Builds the client, serves it on this machine, and builds again what changes. */
export async function main(): Promise<void> {
  const live = new LivePages(site);
  const faults = new Map<Step, string>();

  const rebuild = async (steps: readonly Step[]): Promise<void> => {
    const begun = performance.now();
    const found = await build(steps);
    for (const step of steps) {
      const fault = found.get(step);
      if (!fault) faults.delete(step);
      else if (fault === faults.get(step)) console.error(`The ${step.name} still can't be built.`);
      else {
        faults.set(step, fault);
        console.error(`\nThe ${step.name} could not be built.\n${fault}\n`);
      }
    }
    await live.tell(stripVTControlCharacters([...faults.values()].join('\n\n')));
    const names = steps.filter((step) => !found.has(step)).map(({ name }) => name);
    if (names.length) console.log(`Built ${names.join(', ')} in ${Math.round(performance.now() - begun)} ms`);
  };

  const waiting = new Set<Step>(STEPS);
  let building = false;
  const work = async (): Promise<void> => {
    if (building) return;
    building = true;
    while (waiting.size) {
      await new Promise((resolve) => setTimeout(resolve, SAVING));
      const steps = [...waiting];
      waiting.clear();
      await rebuild(steps);
    }
    building = false;
  };

  const folders = ['src', 'ui', 'boot', 'data', 'assets', 'subproto'];
  const watcher = watch(folders, { cwd: root, ignoreInitial: true, ignored: /\.test\.ts$/ });
  watcher.on('all', (_, name) => {
    const file = name.replaceAll(path.sep, '/');
    for (const step of STEPS) if (step.of.some((folder) => file.startsWith(`${folder}/`))) waiting.add(step);
    work().catch(console.error);
  });

  await work();
  const { address, close } = await serveSite(site, { port: 5173, first: live.handle });
  const accounts = `${[...READY.keys()].join(', ')} (with any password)`;
  console.log(
    `\n  The game:    ${address}\n  Accounts:    ${accounts}\n  The gallery: ${address}gallery.html\n  The console: ${address}console\n`,
  );
  process.once('SIGINT', () => void Promise.all([close(), watcher.close()]).then(() => process.exit()));
}
