// Does what a newcomer does first, on a clone that has neither packages nor anything built: starts the client and opens it.
import { spawn } from 'node:child_process';
import { once } from 'node:events';

// A group of its own, so that all of it ends as by Ctrl+C
const client = spawn('npm', ['start'], { detached: true, stdio: ['ignore', 'pipe', 'inherit'] });
const ended = once(client, 'close');

const address = await new Promise((found) => {
  let told = '';
  client.stdout.on('data', (text) => {
    process.stdout.write(text);
    told += text;
    const [, game] = /The game:\s+(\S+)/.exec(told) ?? [];
    if (game) found(game);
  });
  void ended.then(() => found(undefined));
});
if (!address) throw new Error('npm start has ended without an address');

const visit = spawn('node', ['tools/run.mjs', 'tests/browser/firstVisit.ts', address], { stdio: 'inherit' });
const [code] = await once(visit, 'close');
if (client.pid) process.kill(-client.pid, 'SIGINT');
await ended;
process.exitCode = code;
