// Builds the client, serves it on this machine and prints the address.
import { load } from './run.mjs';

await load('tools/serve.ts').then((module) => module.main());
