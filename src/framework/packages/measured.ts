import { FW } from '../FW';

/** Tells the boot page how long something takes to load. */
export async function measured<T>(key: string, load: () => Promise<T>): Promise<T> {
  FW.setLoadTimeStart(key);
  const result = await load();
  FW.setLoadTimeEnd(key);
  return result;
}
