import { serveSite } from '../localserver/site';
import * as build from './build/main';

export async function main(): Promise<void> {
  await build.main();
  const { address } = await serveSite(build.site, 5173);
  console.log(`The client runs at ${address}`);
}
