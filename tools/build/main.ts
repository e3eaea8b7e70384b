import { STEPS, build } from './steps';

/** Builds the whole client, as it is shipped. Answers what is wrong with it. */
export const buildClient = async (): Promise<string[]> =>
  [...(await build(STEPS, true))].map(([{ name }, fault]) => `The ${name} could not be built.\n${fault}`);

export async function main(): Promise<void> {
  const faults = await buildClient();
  if (faults.length) {
    console.error(faults.join('\n\n'));
    process.exit(1);
  }
  console.log('The client stands in build/site');
}
