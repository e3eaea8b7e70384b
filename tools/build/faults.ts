import { root } from '../paths';

/** Plain errors say what is wrong with the sources; all others are slips in code, whose place helps. */
export function explain(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  if (error.name === 'Error') return error.message;
  const places = (error.stack ?? '').split('\n').filter((line) => line.includes(root) && !line.includes('node_modules'));
  return [`${error.name}: ${error.message}`, ...places].join('\n');
}

/** Waits for all, even if one fails, and then tells all that went wrong. */
export async function together<T>(works: readonly Promise<T>[]): Promise<T[]> {
  const results = await Promise.allSettled(works);
  const faults = results.flatMap((result) => (result.status === 'rejected' ? [explain(result.reason)] : []));
  if (faults.length) throw new Error([...new Set(faults)].join('\n\n'));
  return results.map((result) => (result as PromiseFulfilledResult<T>).value);
}
