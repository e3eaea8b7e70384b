import { FW } from '../../framework/FW';

/** Runs a step and measures how long it takes. */
export async function timed<R>(flag: string, step: () => R): Promise<Awaited<R>> {
  FW.setLoadTimeStart(flag);
  try {
    return await step();
  } finally {
    FW.setLoadTimeEnd(flag);
  }
}
