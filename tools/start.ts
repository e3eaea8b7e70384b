/*
 * Builds every step once, serves the site, then builds again the steps that changed files belong
 * to. A set of waiting steps joins the two halves: it starts full for the first build, the file
 * watcher adds to it, and a single loop empties it round by round, so two rounds never run at
 * once. The outcome of each round goes to the console and to `live`. Faults outlive their round,
 * until their step is built without one.
 */
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { watch } from 'chokidar';
import { LivePages } from '../localserver/live';
import { serveSite } from '../localserver/site';
import { buildHostPage } from './buildHostPage';
import { explain } from './build/faults';
import { STEPS, build } from './build/steps';
import type { Step } from './build/steps';
import { changingOperator } from './operator';
import { root, site } from './paths';
import { buildShortcut } from './tour/buildShortcut';

/** Files of one saving, such as a rename, arrive within this many milliseconds. */
const SAVING = 20;

/** Builds the client, serves it on this machine, and builds again what changes. The local server goes on with new code, too. */
export async function main(): Promise<void> {
  const port = Number(process.env.PORT) || 5173;
  const { routes, step: server } = changingOperator(port);
  const live = new LivePages(site, await buildShortcut(), await buildHostPage());
  const faults = new Map<Step, string>();

  const rebuild = async (steps: readonly Step[]): Promise<void> => {
    const begun = performance.now();
    const found = await build(steps.filter((step) => step !== server));
    // It reads what the others have made
    if (steps.includes(server)) await server.run(false).catch((error: unknown) => found.set(server, explain(error)));
    // A step that isn't in this round keeps its former fault, so the text for `live` below still
    // holds it. The same fault again gets only the short line.
    for (const step of steps) {
      const fault = found.get(step);
      if (!fault) faults.delete(step);
      else if (fault === faults.get(step)) console.error(`The ${step.name} still can't be built.`);
      else {
        faults.set(step, fault);
        console.error(`\nThe ${step.name} could not be built.\n${fault}\n`);
      }
    }
    const isClient = steps.some((step) => step !== server);
    await live.tell(stripVTControlCharacters([...faults.values()].join('\n\n')), isClient);
    const names = steps.filter((step) => !found.has(step)).map(({ name }) => name);
    if (names.length) console.log(`Built ${names.join(', ')} in ${Math.round(performance.now() - begun)} ms`);
  };

  const all = [...STEPS, server];
  const waiting = new Set<Step>(all);
  let building = false;
  const work = async (): Promise<void> => {
    // A call during a round can return at once: its steps are already in `waiting`, and the loop
    // takes them next.
    if (building) return;
    building = true;
    while (waiting.size) {
      await new Promise((resolve) => setTimeout(resolve, SAVING));
      // Copied and cleared with no `await` between them, so a step added during the build stays
      // for another round.
      const steps = [...waiting];
      waiting.clear();
      await rebuild(steps);
    }
    building = false;
  };

  const folders = ['src', 'ui', 'boot', 'data', 'assets', 'subproto', 'localserver'];
  const watcher = watch(folders, { cwd: root, ignoreInitial: true, ignored: /\.test\.ts$/ });
  watcher.on('all', (_, name) => {
    const file = name.replaceAll(path.sep, '/');
    // One file can wake several steps. The slash keeps `src` from matching a folder such as
    // `srcs`.
    for (const step of all) if (step.of.some((folder) => file.startsWith(`${folder}/`))) waiting.add(step);
    work().catch(console.error);
  });

  await work();
  const { address, close } = await serveSite(site, { port, routes, first: live.handle });
  console.log(
    `\n  The game:    ${address}\n  Accounts:    beginner, veteran (with any password)\n  The gallery: ${address}gallery.html\n  The console: ${address}console\n`,
  );
  process.once('SIGINT', () => void Promise.all([close(), watcher.close()]).then(() => process.exit()));
}
